import { LumacrestStyle } from '../theme/LumacrestStyle';
import { texts } from '../theme/texts';

export const pageStyles = new LumacrestStyle({
  page: { flex: 1, backgroundColor: 'white' },
  title: { ...texts.title, textAlign: 'center' },
});
