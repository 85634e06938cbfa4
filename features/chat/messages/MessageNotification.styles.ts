import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { QUIET } from '@/common/components/theme/quiet';
import { GRIP } from '@/common/components/theme/signs';

export const messageNotificationStyles = new LumacrestStyle({
  line: {
    marginHorizontal: '3.6rem',
    marginBottom: '0.4rem',
    textAlign: 'center',
    fontFamily: '$regularFont',
    fontSize: '1.2rem',
    lineHeight: 18,
    color: QUIET,
  },
  users: { color: '$accentColor' },
  header: {
    paddingTop: 12,
    paddingHorizontal: '1.6rem',
    backgroundColor: 'white',
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
  },
  handle: { ...GRIP, marginBottom: 16 },
  title: { fontFamily: '$regularFont', fontSize: '1.6rem', color: QUIET },
  separator: { height: 1, marginTop: '1.4rem', backgroundColor: '$chatSecondaryColor' },
  user: { paddingHorizontal: '1.6rem', paddingVertical: '0.8rem' },
  picture: { width: '4rem', height: '4rem', borderRadius: '2rem' },
  name: { fontFamily: '$mediumFont', fontSize: '1.6rem', color: 'black' },
});
