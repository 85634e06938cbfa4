import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { texts } from '@/common/components/theme/texts';

export const COVER_HEIGHT = 200;

export const eventScreenStyles = new LumacrestStyle({
  screen: { flex: 1, backgroundColor: 'white' },
  cover: { width: '100%', height: COVER_HEIGHT },
  onCover: { position: 'absolute', right: 0, bottom: 0, left: 0 },
  content: { gap: 20, padding: '$screenPadding', paddingBottom: 40 },
  head: { gap: 10 },
  type: { alignSelf: 'flex-start', paddingHorizontal: 10, paddingVertical: 3, borderRadius: '$cardCorner' },
  typeText: { ...texts.caption, fontFamily: '$mediumFont', color: 'white' },
  title: texts.headline,
  dates: { gap: 6 },
  dateRow: { flexDirection: 'row', gap: 12 },
  dateLabel: { ...texts.note, minWidth: 48, lineHeight: 24 },
  date: { ...texts.body, flex: 1 },
  description: texts.body,
  delete: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingVertical: 16,
    borderTopWidth: 1,
    borderTopColor: '$hairlineColor',
  },
  deleteText: { ...texts.body, color: '$errorColor' },
  deleteGlyph: { color: '$errorColor' },
});
