/*
 * Styles the button rows of an onboarding step. The component looks up `left`, `center` and
 * `right` by its `bottomSide` value, so the names must match.
 */
import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

export const styles = new LumacrestStyle({
  group: {
    width: '100%',
    minHeight: '15rem',
    paddingTop: '5rem',
    paddingBottom: '1rem',
    justifyContent: 'space-between',
    gap: 10,
  },
  row: { flexDirection: 'row', justifyContent: 'center', gap: 10 },
  wide: { flex: 1 },
  left: { alignItems: 'flex-start' },
  center: { alignItems: 'center' },
  right: { alignItems: 'flex-end' },
});
