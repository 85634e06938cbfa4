/*
 * Styles the loading card: the texts and the button have fixed heights and the picture flexes, so
 * a card of another height only gets a taller or shorter picture.
 */
import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

export const cardSkeletonStyles = new LumacrestStyle({
  card: {
    width: '38rem',
    height: 544,
    marginTop: 20,
    alignSelf: 'center',
    borderRadius: 10,
    overflow: 'hidden',
    backgroundColor: 'white',
  },
  shape: { backgroundColor: '$placeholderMainColor', borderRadius: 4 },
  picture: { flex: 1, borderRadius: 0 },
  texts: { padding: 20, gap: 12 },
  title: { height: 24, width: '60%', marginBottom: 8 },
  line: { height: 12 },
  button: { height: 34, width: 80, marginTop: 12, alignSelf: 'center', borderRadius: 17 },
});
