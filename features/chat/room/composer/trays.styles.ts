import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { texts } from '@/common/components/theme/texts';

export const trayStyles = new LumacrestStyle({
  pictures: { gap: 10, paddingTop: 12, paddingHorizontal: 16 },
  /** Large enough to press without hitting the remove button. */
  picture: { width: 80, height: 80 },
  add: {
    width: 80,
    height: 80,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: '$hairlineColor',
    borderRadius: 10,
  },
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
});
