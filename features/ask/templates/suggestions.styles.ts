import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { MUTED_TEXT_COLOR } from '@/common/components/theme/mutedTextColor';
import { texts } from '@/common/components/theme/texts';

const fill = { flex: 1 } as const;

export const suggestionStyles = new LumacrestStyle({
  rule: { height: 1, backgroundColor: '$hairlineColor' },
  question: { gap: 4 },
  texts: { gap: 4 },
  asked: texts.name,
  text: { fontFamily: '$regularFont', fontSize: 15, lineHeight: 21, color: '$textColor' },
  person: { flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 4 },
  smallFace: { width: 24, height: 24, borderRadius: 12, overflow: 'hidden', backgroundColor: '$placeholderMainColor' },
  smallName: { ...texts.note, flex: 1 },
  badge: {
    paddingVertical: 2,
    paddingHorizontal: 8,
    borderRadius: '$smallCorner',
    overflow: 'hidden',
    fontFamily: '$mediumFont',
    fontSize: 12,
    lineHeight: 16,
    color: MUTED_TEXT_COLOR,
    backgroundColor: '$chatTagBackground',
  },
  answered: { color: 'rgb(20, 105, 55)', backgroundColor: 'rgb(225, 244, 231)' },

  strip: { flexGrow: 0, marginHorizontal: -12 },
  stripContent: { gap: 10, paddingHorizontal: 12 },
  card: {
    width: 180,
    height: 245,
    borderRadius: '$cardCorner',
    overflow: 'hidden',
    backgroundColor: '$placeholderMainColor',
  },
  cardPicture: fill,
  cardFoot: { ...fill, justifyContent: 'flex-end', padding: 15 },
  cardTitle: { fontFamily: '$mediumFont', fontSize: 18, lineHeight: 23, color: 'white' },

  /** On narrow screens the button wraps to the next line, so that the name stays readable. */
  expert: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'flex-end',
    alignItems: 'center',
    columnGap: 10,
    rowGap: 4,
  },
  expertCard: { flexGrow: 1, flexShrink: 1, flexBasis: 150 },
  /** A disabled button has wider padding by default. Override it, so that a press doesn't change the width. */
  contact: { paddingHorizontal: '1rem' },

  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
});
