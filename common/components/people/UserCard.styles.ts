import { LumacrestStyle } from '../theme/LumacrestStyle';
import { texts } from '../theme/texts';

export const userCardStyles = new LumacrestStyle({
  card: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center' },
  picture: { width: 32, height: 32, borderRadius: 16, overflow: 'hidden', backgroundColor: '$placeholderMainColor' },
  image: { width: '100%', height: '100%' },
  presence: { position: 'absolute', top: -3, right: -5 },
  texts: { flexShrink: 1, flexGrow: 1, justifyContent: 'center', marginLeft: 12 },
  name: { ...texts.name, fontFamily: '$boldFont', color: '$accentColor' },
  line: texts.note,
});
