/*
 * Centres its content on the whole screen, with 24 points between the parts.
 */
import { LumacrestStyle } from '@/common/components/LumacrestStyle';

export const screenFailureStyles = new LumacrestStyle({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 40, gap: 24 },
  text: { textAlign: 'center', fontFamily: '$regularFont', fontSize: 16, lineHeight: 24, color: '$textColor' },
});
