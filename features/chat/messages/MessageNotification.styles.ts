import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { MUTED_TEXT_COLOR } from '@/common/components/theme/mutedTextColor';
import { DRAG_HANDLE } from '@/common/components/theme/indicators';

export const messageNotificationStyles = new LumacrestStyle({
  line: {
    marginHorizontal: '3.6rem',
    marginBottom: '0.4rem',
    textAlign: 'center',
    fontFamily: '$regularFont',
    fontSize: '1.2rem',
    lineHeight: 18,
    color: MUTED_TEXT_COLOR,
  },
  users: { color: '$accentColor' },
  header: {
    paddingTop: 12,
    paddingHorizontal: '1.6rem',
    backgroundColor: 'white',
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
  },
  handle: { ...DRAG_HANDLE, marginBottom: 16 },
  title: { fontFamily: '$regularFont', fontSize: '1.6rem', color: MUTED_TEXT_COLOR },
  separator: { height: 1, marginTop: '1.4rem', backgroundColor: '$chatSecondaryColor' },
  user: { paddingHorizontal: '1.6rem', paddingVertical: '0.8rem' },
  picture: { width: '4rem', height: '4rem', borderRadius: '2rem' },
  name: { fontFamily: '$mediumFont', fontSize: '1.6rem', color: 'black' },
});
