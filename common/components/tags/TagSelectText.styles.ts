import { LumacrestStyle } from '../theme/LumacrestStyle';
import { MUTED_TEXT_COLOR } from '../theme/mutedTextColor';

export const tagSelectTextStyles = new LumacrestStyle({
  chip: {
    width: '100%',
    minHeight: 50,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginBottom: 10,
    paddingVertical: 8,
    paddingHorizontal: 20,
    backgroundColor: 'white',
    borderRadius: 5,
    boxShadow: '0px 2px 5px rgba(162, 162, 162, 0.2)',
  },
  title: { flex: 1, paddingRight: 20, fontFamily: '$regularFont', fontSize: 20 },
  plain: { color: MUTED_TEXT_COLOR },
  selected: { color: '$accentColor' },
});
