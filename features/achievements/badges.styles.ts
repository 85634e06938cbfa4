import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { texts } from '@/common/components/theme/texts';

export const badgesStyles = new LumacrestStyle({
  page: { paddingBottom: 40 },
  points: {
    flexDirection: 'row',
    justifyContent: 'center',
    gap: 40,
    paddingTop: 24,
    paddingHorizontal: '$screenPadding',
  },
  pointsColumn: { alignItems: 'center', gap: 6 },
  pointsBox: {
    minWidth: 96,
    alignItems: 'center',
    paddingVertical: 4,
    paddingHorizontal: 16,
    borderRadius: '$cardCorner',
    backgroundColor: '$accentColor 8%',
  },
  pointsNumber: { fontFamily: '$boldFont', fontSize: 32, lineHeight: 40, color: '$accentColor' },
  pointsLabel: texts.note,
  description: { ...texts.note, textAlign: 'center', paddingTop: 8, paddingHorizontal: '$screenPadding' },

  group: { gap: 16, paddingTop: 28 },
  groupTitle: { ...texts.title, paddingHorizontal: '$screenPadding' },
  row: { gap: 15, paddingHorizontal: '$screenPadding', paddingTop: 4 },
  nextGrid: { marginTop: 28, borderTopWidth: 1, borderTopColor: '$hairlineColor' },
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 20, paddingHorizontal: '$screenPadding' },
  cell: { width: '33.33%' },

  badge: { alignItems: 'center', gap: 8 },
  ring: { alignItems: 'center', justifyContent: 'center' },
  face: { position: 'absolute', overflow: 'hidden', backgroundColor: '$hairlineColor' },
  ownedFace: { backgroundColor: '$accentColor' },
  picture: { width: '100%', height: '100%' },
  notOwned: { opacity: 0.5 },
  mark: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: 35,
    height: 35,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 17.5,
    backgroundColor: 'white',
    boxShadow: '0px 1px 4px rgba(0, 0, 0, 0.2)',
  },
  markGlyph: { color: 'rgb(44, 138, 78)' },
  title: { ...texts.name, lineHeight: 20, textAlign: 'center' },
  smallTitle: { ...texts.caption, color: '$textColor', textAlign: 'center' },

  head: { flexDirection: 'row', alignItems: 'center', gap: 16, padding: '$screenPadding' },
  headPicture: { width: 70, height: 70, borderRadius: 35 },
  headTexts: { flex: 1, gap: 4 },
  headTitle: texts.headline,
  headNote: texts.note,
  more: {
    ...texts.note,
    marginHorizontal: '$screenPadding',
    padding: 14,
    borderRadius: '$cardCorner',
    backgroundColor: '$accentColor 8%',
  },
  /** The padding is small because the accordion inside has its own margins. */
  program: { marginTop: 8, paddingHorizontal: 4 },
});
