import { LumacrestStyle } from '@/common/components/LumacrestStyle';
import { texts } from '@/common/components/theme/texts';

export const documentsStyles = new LumacrestStyle({
  screen: { flex: 1, backgroundColor: 'white' },
  dot: { position: 'absolute', top: 8, right: 6, width: 8, height: 8, borderRadius: 4, backgroundColor: '$accentColor' },

  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 12,
    paddingHorizontal: '$screenPadding',
    borderBottomWidth: 1,
    borderBottomColor: '$hairlineColor',
  },
  texts: { flex: 1, gap: 2 },
  title: texts.name,
  type: texts.note,
  answered: { ...texts.note, color: '$accentColor' },
  date: texts.caption,
  picture: { width: '5rem', height: '5rem', borderRadius: 5 },

  overList: { flex: 1, justifyContent: 'center', backgroundColor: 'rgba(0, 0, 0, 0.5)' },
  card: { alignSelf: 'center', width: '38rem', borderRadius: 10, backgroundColor: 'white', boxShadow: '0px 6px 7.49px rgba(0, 0, 0, 0.2)' },

  cardScreen: { flex: 1, backgroundColor: 'rgb(251,251,251)' },
  centred: { flexGrow: 1, justifyContent: 'center', paddingVertical: 20 },
  back: { position: 'absolute', left: 12, width: '4rem', height: '4rem', alignItems: 'center', justifyContent: 'center' },
});
