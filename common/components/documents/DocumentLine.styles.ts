import { LumacrestStyle } from '../theme/LumacrestStyle';
import { texts } from '../theme/texts';

export const documentLineStyles = new LumacrestStyle({
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 12,
    paddingHorizontal: '$screenPadding',
  },
  reversed: { flexDirection: 'row-reverse' },
  texts: { flex: 1, gap: 2 },
  title: texts.name,
  note: texts.note,
  accent: { color: '$accentColor' },
  date: texts.caption,
  picture: { width: '6rem', height: '6rem', borderRadius: '$smallCorner' },
});
