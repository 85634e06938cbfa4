import { LumacrestStyle } from '../theme/LumacrestStyle';

export const stackHeaderStyles = new LumacrestStyle({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingRight: 20,
    gap: 12,
    backgroundColor: '$headerBackground',
  },
  back: { marginLeft: '1.6rem', marginRight: 4 },
  titleBox: { flex: 1, paddingVertical: 4 },
  title: { fontFamily: '$boldFont', fontSize: 26, color: '$iconColor' },
  smallTitle: { fontFamily: '$boldFont', fontSize: 20, color: '$iconColor' },
});
