import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { MUTED_TEXT_COLOR } from '@/common/components/theme/mutedTextColor';

export const messageListStyles = new LumacrestStyle({
  list: { flex: 1 },
  content: { paddingTop: 8, paddingBottom: 12 },
  initialMessages: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    left: 0,
    justifyContent: 'flex-end',
    overflow: 'hidden',
    paddingBottom: 12,
  },
  loader: { height: 44 },
  waiting: { alignItems: 'center', justifyContent: 'center', paddingHorizontal: 16 },
  hint: { fontFamily: '$regularFont', fontSize: 14, color: MUTED_TEXT_COLOR },
});
