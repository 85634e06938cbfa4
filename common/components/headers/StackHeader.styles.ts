import { LumacrestStyle } from '../LumacrestStyle';

export const stackHeaderStyles = new LumacrestStyle({
  header: { flexDirection: 'row', alignItems: 'center', paddingRight: 20, gap: 12, backgroundColor: '$headerBackground' },
  back: { marginLeft: '1.6rem', marginRight: 4 },
  title: { flex: 1, fontFamily: '$boldFont', fontSize: 26, color: '$iconColor' },
  smallTitle: { flex: 1, fontFamily: '$boldFont', fontSize: 20, color: '$iconColor' },
});
