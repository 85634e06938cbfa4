import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { MUTED_TEXT_COLOR } from '@/common/components/theme/mutedTextColor';

export const styles = new LumacrestStyle({
  search: { marginHorizontal: 0, marginVertical: '1.6rem', backgroundColor: 'white' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 48,
    paddingVertical: '1rem',
  },
  title: { flex: 1, marginRight: '1rem', fontFamily: '$regularFont', fontSize: '1.8rem' },
  nothing: {
    marginTop: '3rem',
    textAlign: 'center',
    fontFamily: '$regularFont',
    fontSize: '1.8rem',
    color: MUTED_TEXT_COLOR,
  },
  continue: { marginTop: '1rem' },
  selected: { color: '$accentColor' },
  unselected: { color: MUTED_TEXT_COLOR },
});
