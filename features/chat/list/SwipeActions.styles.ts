import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

export const swipeActionsStyles = new LumacrestStyle({
  button: { alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgb(240, 240, 240)' },
  emphasised: { backgroundColor: '$accentColorSecondary' },
  glyph: { color: '$accentColorSecondary' },
  emphasisedGlyph: { color: 'white' },
});
