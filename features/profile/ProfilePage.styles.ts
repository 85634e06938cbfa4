import { LumacrestStyle } from '@/common/components/LumacrestStyle';
import { QUIET } from '@/common/components/theme/quiet';

const over = { position: 'absolute', top: 0, bottom: 0, left: 0, right: 0 } as const;

export const profilePageStyles = new LumacrestStyle({
  page: { flex: 1, backgroundColor: '$pageBackground' },
  cover: over,
  shade: over,
  content: { flexGrow: 1 },
  coverButton: { alignSelf: 'center', alignItems: 'center', marginTop: 16, paddingHorizontal: 16 },
  coverGlyph: {
    width: 40,
    height: 40,
    marginBottom: 8,
    borderRadius: 10,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.24)',
  },
  coverGlyphOnCover: { backgroundColor: 'rgba(0, 0, 0, 0.4)' },
  coverLabel: { fontFamily: '$regularFont', fontSize: 16, color: QUIET },
  white: { color: 'white' },
});
