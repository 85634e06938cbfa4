import { LumacrestStyle } from '@/common/components/LumacrestStyle';
import { texts } from '@/common/components/theme/texts';

export const trayStyles = new LumacrestStyle({
  pictures: { gap: 10, paddingTop: 12, paddingHorizontal: 16 },
  /** Large enough to be pressed beside its cross. */
  picture: { width: 80, height: 80 },
  add: { width: 80, height: 80, alignItems: 'center', justifyContent: 'center', borderWidth: 1, borderColor: '$hairlineColor', borderRadius: 10 },
  addGlyph: { color: '$accentColor' },

  files: { maxHeight: 190 },
  fileList: { gap: 8, paddingTop: 12, paddingHorizontal: 16 },
  file: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 56,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderColor: '$hairlineColor',
    borderRadius: '$cardCorner',
  },
  fileGlyph: { color: '$accentColor' },
  fileText: { flex: 1 },
  fileName: texts.name,
  fileSize: texts.caption,
  fileRemove: { color: '$secondaryColor' },

  options: { flexDirection: 'row', alignItems: 'center', height: 44, overflow: 'hidden' },
  option: { width: 38, height: 44, alignItems: 'center', justifyContent: 'center' },
  optionGlyph: { color: '$secondaryColor' },
  miniApps: { backgroundColor: '$receivedMessageBackground' },
  miniAppRow: { flexDirection: 'row', paddingVertical: 8, paddingHorizontal: 10 },

  voice: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingVertical: 8, paddingHorizontal: 12 },
  voiceBar: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    height: 44,
    paddingLeft: 16,
    paddingRight: 6,
    borderRadius: 22,
    backgroundColor: '$accentColor',
  },
  voiceTime: { minWidth: 42, fontFamily: '$mediumFont', fontSize: 16, fontVariant: ['tabular-nums'], color: 'white' },
  voiceDot: { width: 10, height: 10, borderRadius: 5, backgroundColor: 'white' },
  voiceTrack: { flex: 1, height: 4, overflow: 'hidden', borderRadius: 2, backgroundColor: 'rgba(255, 255, 255, 0.35)' },
  voiceFill: { height: 4, borderRadius: 2, backgroundColor: 'white' },
  voiceNote: { flex: 1, fontFamily: '$regularFont', fontSize: 13, lineHeight: 16, color: 'white' },
  voiceSend: { width: 34, height: 34, borderRadius: 17, alignItems: 'center', justifyContent: 'center', backgroundColor: 'white' },
  voiceSendGlyph: { color: '$accentColor' },
  voiceDiscard: { width: 44, height: 44, borderRadius: 22, alignItems: 'center', justifyContent: 'center', backgroundColor: '$receivedMessageBackground' },
  voiceDiscardGlyph: { color: '$iconColor' },
});
