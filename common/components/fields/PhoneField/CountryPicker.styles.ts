/*
 * Styles the country list page: its header, its rows and the text for a search without results.
 * Rows have a minimum height instead of a fixed one, so that a name wrapped onto a second line
 * still fits.
 */
import { LumacrestStyle } from '../../theme/LumacrestStyle';
import { MUTED_TEXT_COLOR } from '../../theme/mutedTextColor';

export const styles = new LumacrestStyle({
  page: { flex: 1, backgroundColor: 'white' },
  header: {
    height: 60,
    paddingHorizontal: 20,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  title: { flex: 1, color: '$textColor', fontFamily: '$mediumFont', fontSize: 18 },
  row: {
    minHeight: 50,
    paddingHorizontal: 30,
    paddingVertical: 15,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
  },
  nothing: { padding: 30, textAlign: 'center', color: MUTED_TEXT_COLOR, fontFamily: '$regularFont', fontSize: 16 },
  country: { flex: 1, color: '$textColor', fontFamily: '$regularFont', fontSize: 18 },
});
