import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { texts } from '@/common/components/theme/texts';

export const pickerStyles = new LumacrestStyle({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 20,
    backgroundColor: 'white',
  },
  back: { height: 60, marginHorizontal: 0 },
  title: { ...texts.title, flex: 1, marginHorizontal: 12 },

  screen: { flex: 1, backgroundColor: 'white' },
  head: {
    ...texts.note,
    paddingVertical: 8,
    paddingHorizontal: 20,
    fontFamily: '$boldFont',
    color: '$textColor',
    backgroundColor: '$groupsBackgroundColor',
  },
  empty: { ...texts.body, padding: 32, textAlign: 'center' },
  more: { alignSelf: 'center', marginVertical: 16, paddingHorizontal: 24 },
  row: {
    minHeight: 64,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 6,
    paddingHorizontal: 20,
  },
  content: { flex: 1 },
  picture: { width: 40, height: 40, borderRadius: 20, marginRight: 14 },
  person: texts.name,
  role: texts.note,
  conversation: { flexDirection: 'row', alignItems: 'center', gap: 14 },
  faces: { width: 40, height: 40 },
  name: { ...texts.name, flexShrink: 1 },

  chosen: { flexDirection: 'row', paddingHorizontal: 8 },
  item: { width: 84, height: 90, paddingTop: 8, alignItems: 'center', gap: 6 },
  itemFaces: { width: 50, height: 50 },
  itemName: { ...texts.caption, maxWidth: 76, textAlign: 'center', color: '$textColor' },
  remove: {
    position: 'absolute',
    top: 6,
    right: 14,
    width: 18,
    height: 18,
    borderRadius: 9,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'white',
    boxShadow: '0px 1px 4px rgba(42, 42, 42, 0.35)',
  },
  removeGlyph: { color: '$textColor' },

  sheet: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 20, paddingHorizontal: 24, paddingBottom: 24 },
  question: { ...texts.title, textAlign: 'center' },
  answer: { alignSelf: 'stretch' },
});
