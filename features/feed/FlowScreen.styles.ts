/*
 * Lays out the feed screen; the new-content strip is positioned absolutely, so it floats over the
 * list without pushing it down.
 */
import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

export const flowStyles = new LumacrestStyle({
  screen: { flex: 1, backgroundColor: 'rgb(251,251,251)' },
  list: { flex: 1, backgroundColor: 'rgb(251,251,251)' },
  content: { paddingVertical: 5 },
  newContent: { position: 'absolute', top: 5, left: 0, right: 0, alignItems: 'center' },
  newContentButton: { boxShadow: '0px 2px 8px rgba(0, 0, 0, 0.25)' },
});
