import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { MUTED_TEXT_COLOR } from '@/common/components/theme/mutedTextColor';

const disc = { width: 20, height: 20, borderRadius: 10 } as const;

export const readMarksStyles = new LumacrestStyle({
  marks: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', gap: 2, marginTop: 4 },
  coming: { height: disc.height },
  more: { marginRight: 2, fontFamily: '$mediumFont', fontSize: 12, lineHeight: 20, color: MUTED_TEXT_COLOR },
  avatar: { ...disc, backgroundColor: '$placeholderMainColor' },
  delivered: {
    ...disc,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: '$sentMessageBackground',
  },
  received: { backgroundColor: '$sentMessageBackground' },
  glyph: { color: '$sentMessageBackground' },
  receivedGlyph: { color: 'white' },
});
