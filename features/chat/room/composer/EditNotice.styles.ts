import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { MUTED_TEXT_COLOR } from '@/common/components/theme/mutedTextColor';

export const editNoticeStyles = new LumacrestStyle({
  /** Laid out like the reply preview. */
  notice: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingTop: 14,
    paddingBottom: 12,
    paddingLeft: 16,
    paddingRight: 24,
  },
  glyph: { color: '$sentMessageBackground' },
  text: { flex: 1 },
  title: { fontFamily: '$mediumFont', fontSize: 14, color: '$sentMessageBackground' },
  preview: { fontFamily: '$regularFont', fontSize: 14, lineHeight: 18, color: MUTED_TEXT_COLOR },
  cancel: { color: MUTED_TEXT_COLOR },
});
