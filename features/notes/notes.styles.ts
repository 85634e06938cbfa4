import { LumacrestStyle } from '@/common/components/LumacrestStyle';
import { texts } from '@/common/components/theme/texts';

export const notesStyles = new LumacrestStyle({
  fill: { flex: 1, backgroundColor: 'white' },
  cover: { height: 200, backgroundColor: '$pageBackground' },
  coverPicture: { width: '100%', height: '100%' },
  coverFoot: { position: 'absolute', right: 15, bottom: 15 },
  coverAction: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 40,
    paddingHorizontal: 15,
    borderRadius: 20,
    backgroundColor: 'white',
    boxShadow: '$softShadow',
  },
  coverGlyph: { color: '$accentColor' },
  coverLabel: { ...texts.note, fontFamily: '$mediumFont', color: '$accentColor' },
});
