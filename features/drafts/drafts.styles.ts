/*
 * Holds the styles of the drafts screen: its filter area, rows, failure box and bar of filter
 * chips.
 */
import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

/**
 * The chip bar neither grows nor shrinks. In a chip, which is at most 240 wide, the text gives way
 * first. Its radius of 17 is half its height, which rounds the ends fully.
 */
export const draftsStyles = new LumacrestStyle({
  screen: { flex: 1, backgroundColor: 'white' },
  filter: { flex: 1 },
  row: { borderBottomWidth: 1, borderBottomColor: '$hairlineColor' },
  failure: { alignSelf: 'center', width: '38rem', paddingVertical: 40, borderRadius: 10, backgroundColor: 'white' },

  chips: { flexGrow: 0, flexShrink: 0, borderBottomWidth: 1, borderBottomColor: '$hairlineColor' },
  chipsContent: { gap: 8, paddingVertical: 8, paddingHorizontal: '$screenPadding' },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    height: 34,
    maxWidth: 240,
    paddingHorizontal: 12,
    borderRadius: 17,
    backgroundColor: '$accentColor 10%',
  },
  chipText: { flexShrink: 1, fontFamily: '$mediumFont', fontSize: 14, color: '$accentColor' },
  chipGlyph: { color: '$accentColor' },
});
