import { LumacrestStyle } from '../theme/LumacrestStyle';
import { MUTED_TEXT_COLOR } from '../theme/mutedTextColor';

const look = (color: '$accentColor' | typeof MUTED_TEXT_COLOR) =>
  new LumacrestStyle({
    container: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 10 },
    containerIconRight: { flexDirection: 'row-reverse' },
    icon: { color },
    label: { flexShrink: 1, color, fontFamily: '$regularFont', fontSize: 18, textTransform: 'none' },
  });

export const textButtonLooks = { primary: look('$accentColor'), secondary: look(MUTED_TEXT_COLOR) };
