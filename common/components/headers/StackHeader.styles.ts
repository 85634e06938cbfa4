import { LumacrestStyle } from '../LumacrestStyle';

export const stackHeaderStyles = new LumacrestStyle({
  header: { flexDirection: 'row', alignItems: 'center', backgroundColor: '$headerBackground' },
  back: { marginLeft: '1.6rem', marginRight: 16 },
  title: { flex: 1, fontFamily: '$boldFont', fontSize: 26, color: '$iconColor' },
  smallTitle: { flex: 1, marginRight: 20, fontFamily: '$boldFont', fontSize: 20, color: '$iconColor' },
});
