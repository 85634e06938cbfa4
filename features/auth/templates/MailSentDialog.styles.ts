import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

export const styles = new LumacrestStyle({
  backdrop: { flex: 1, justifyContent: 'center', padding: '$screenPadding', backgroundColor: '$dimmingColor' },
  card: { gap: '2rem', padding: '2.4rem', borderRadius: '1.2rem', backgroundColor: 'white' },
  close: { alignSelf: 'flex-end' },
  text: {
    fontFamily: '$regularFont',
    fontSize: '1.8rem',
    lineHeight: '2.5rem',
    color: '$textColor',
    textAlign: 'center',
  },
});
