import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { QUIET } from '@/common/components/theme/quiet';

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
  nothing: { marginTop: '3rem', textAlign: 'center', fontFamily: '$regularFont', fontSize: '1.8rem', color: QUIET },
  continue: { marginTop: '1rem' },
  selected: { color: '$accentColor' },
  unselected: { color: QUIET },
});
