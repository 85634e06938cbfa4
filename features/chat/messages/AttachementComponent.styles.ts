import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { MUTED_TEXT_COLOR } from '@/common/components/theme/mutedTextColor';

export const attachementStyles = new LumacrestStyle({
  quote: {
    flexDirection: 'row',
    alignItems: 'center',
    minWidth: 150,
    gap: 8,
    marginBottom: 6,
    paddingVertical: 6,
    paddingHorizontal: 8,
    borderLeftWidth: 3,
    borderLeftColor: '$sentMessageBackground',
    borderRadius: 5,
    backgroundColor: 'white',
  },
  own: { borderLeftColor: 'white', backgroundColor: 'rgba(255, 255, 255, 0.2)' },
  words: { flexShrink: 1, flexGrow: 1 },
  author: { fontFamily: '$mediumFont', fontSize: 14, color: '$sentMessageBackground' },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  text: { flexShrink: 1, fontFamily: '$regularFont', fontSize: 14, lineHeight: 18, color: MUTED_TEXT_COLOR },
  icon: { color: MUTED_TEXT_COLOR },
  white: { color: 'white' },
  picture: { width: 30, height: 42, borderRadius: 3 },
  cancel: { color: MUTED_TEXT_COLOR },
});
