import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { MUTED_TEXT_COLOR } from '@/common/components/theme/mutedTextColor';

export const emptyRoomStyles = new LumacrestStyle({
  place: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 40 },
  picture: { width: 88, height: 88 },
  title: { marginTop: 16, fontFamily: '$boldFont', fontSize: 20, textAlign: 'center', color: '$textColor' },
  text: { marginTop: 6, fontFamily: '$regularFont', fontSize: 16, textAlign: 'center', color: MUTED_TEXT_COLOR },
});
