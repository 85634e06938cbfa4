import { LumacrestStyle } from './LumacrestStyle';
import { QUIET } from './theme/quiet';

export const userCardStyles = new LumacrestStyle({
  card: { flexDirection: 'row', alignItems: 'center' },
  picture: { width: 32, height: 32, borderRadius: 16, overflow: 'hidden', backgroundColor: '$placeholderMainColor' },
  image: { width: '100%', height: '100%' },
  presence: { position: 'absolute', top: -3, right: -5 },
  texts: { flexShrink: 1, flexGrow: 1, justifyContent: 'center', marginLeft: 12 },
  name: { fontFamily: '$boldFont', fontSize: 16, color: '$accentColor' },
  line: { fontFamily: '$regularFont', fontSize: 12, color: QUIET },
});
