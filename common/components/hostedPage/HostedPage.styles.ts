import { LumacrestStyle } from '../theme/LumacrestStyle';
import { texts } from '../theme/texts';

export const hostedPageStyles = new LumacrestStyle({
  header: { flexDirection: 'row', alignItems: 'center', minHeight: 48, backgroundColor: 'white' },
  headerTitle: { ...texts.name, flex: 1, marginLeft: 20 },
  frame: { flex: 1, backgroundColor: 'white' },
  dark: { backgroundColor: 'black' },
  page: { flex: 1 },
  cover: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, backgroundColor: 'white' },
  head: { minHeight: 60, paddingHorizontal: 20, alignItems: 'flex-start', justifyContent: 'center' },
  glyph: { color: '$iconColor' },
  loader: { flex: 1, paddingBottom: 60 },
  lightGlyph: { color: 'white' },
});
