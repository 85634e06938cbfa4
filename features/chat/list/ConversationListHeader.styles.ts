import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

export const conversationListHeaderStyles = new LumacrestStyle({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 20,
    paddingHorizontal: 20,
  },
  filter: { height: 60, flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { flexShrink: 1, fontFamily: '$boldFont', fontSize: 24, color: '$iconColor' },
  back: { marginHorizontal: 0 },
  archiveTitle: { flex: 1, fontFamily: '$boldFont', fontSize: 20, lineHeight: 60, color: '$iconColor' },
  glyph: { color: '$iconColor' },
  cancel: { fontFamily: '$mediumFont', fontSize: 16, lineHeight: 60, color: '$accentColor' },
  choices: { backgroundColor: 'rgba(255, 255, 255, 0.97)' },
  choice: { color: 'rgb(55, 55, 55)', opacity: 0.75 },
  chosen: { color: '$textColor' },
  close: { backgroundColor: 'black' },
  closeGlyph: { color: 'white' },
});
