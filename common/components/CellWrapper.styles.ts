/*
 * Styles a list row whose white `container` and `content` cover the actions behind it; `border` is
 * positioned absolutely, so it adds no height.
 */
import { LumacrestStyle } from './LumacrestStyle';

export const cellWrapperStyles = new LumacrestStyle({
  row: { width: '100%' },
  container: { backgroundColor: 'white' },
  content: { flexDirection: 'row', paddingLeft: 20, paddingRight: 8, backgroundColor: 'white' },
  children: { flex: 1 },
  border: { position: 'absolute', left: 70, right: 8, bottom: 0, height: 1, backgroundColor: 'rgba(42, 42, 42, 0.1)' },
});
