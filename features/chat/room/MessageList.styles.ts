import { LumacrestStyle } from '@/common/components/LumacrestStyle';

export const messageListStyles = new LumacrestStyle({
  list: { flex: 1 },
  content: { paddingTop: 8, paddingBottom: 12 },
  firstLook: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, justifyContent: 'flex-end', overflow: 'hidden', paddingBottom: 12 },
  loader: { height: 44 },
});
