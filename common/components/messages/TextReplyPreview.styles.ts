import { LumacrestStyle } from '../theme/LumacrestStyle';
import { MUTED_TEXT_COLOR } from '../theme/mutedTextColor';

export const textReplyPreviewStyles = new LumacrestStyle({
  quote: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    marginTop: 8,
    paddingVertical: 6,
    paddingHorizontal: 8,
    borderLeftWidth: 3,
    borderLeftColor: '$sentMessageBackground',
    borderRadius: 5,
    backgroundColor: '$receivedMessageBackground',
  },
  words: { flex: 1 },
  author: { fontFamily: '$mediumFont', fontSize: 14, color: '$sentMessageBackground' },
  text: { fontFamily: '$regularFont', fontSize: 14, lineHeight: 18, color: MUTED_TEXT_COLOR },
  cancel: { color: MUTED_TEXT_COLOR },
});
