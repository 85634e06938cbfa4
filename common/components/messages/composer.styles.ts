import { LumacrestStyle } from '../theme/LumacrestStyle';

export const composerStyles = new LumacrestStyle({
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
