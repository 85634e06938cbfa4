import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { MUTED_TEXT_COLOR } from '@/common/components/theme/mutedTextColor';
import { texts } from '@/common/components/theme/texts';

const over = { position: 'absolute', top: 0, bottom: 0, left: 0, right: 0 } as const;
const coverGlyph = {
  width: 40,
  height: 40,
  marginBottom: 8,
  borderRadius: 10,
  alignItems: 'center',
  justifyContent: 'center',
} as const;

export const profilePageStyles = new LumacrestStyle({
  page: { flex: 1, backgroundColor: '$pageBackground' },
  cover: over,
  shade: over,
  content: { flexGrow: 1 },
  coverButton: { alignSelf: 'center', alignItems: 'center', marginTop: 16, paddingHorizontal: 16 },
  coverGlyph: { ...coverGlyph, backgroundColor: 'rgba(0, 0, 0, 0.24)' },
  coverGlyphOnCover: { backgroundColor: 'rgba(0, 0, 0, 0.4)' },
  coverLabel: { ...texts.body, color: MUTED_TEXT_COLOR },
  white: { color: 'white' },
});
