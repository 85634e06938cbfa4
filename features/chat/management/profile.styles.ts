import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { texts } from '@/common/components/theme/texts';

const centre = { alignItems: 'center', justifyContent: 'center' } as const;

export const profileStyles = new LumacrestStyle({
  saveError: { marginHorizontal: 20, marginTop: 10, marginBottom: 10 },
  fill: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0 },
  cover: { height: 180, ...centre, overflow: 'hidden', backgroundColor: '$groupsBackgroundColor' },
  faces: { width: 88, height: 88 },
  addCover: { alignItems: 'center', paddingTop: 35, gap: 10 },
  addDisc: { width: 80, height: 80, borderRadius: 40, ...centre, backgroundColor: '$accentColor' },
  changeCover: {
    position: 'absolute',
    right: 20,
    bottom: 20,
    width: 35,
    height: 35,
    borderRadius: 17.5,
    ...centre,
    backgroundColor: '$accentColor',
  },
  coverGlyph: { color: 'white' },
  coverText: texts.note,

  fields: { paddingHorizontal: 20, paddingTop: 12 },
  field: { marginTop: 8 },
  title: { ...texts.title, fontFamily: '$boldFont', paddingVertical: 6, includeFontPadding: false },
  description: { ...texts.title, fontFamily: '$regularFont', paddingVertical: 6, includeFontPadding: false },

  heading: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 20,
    paddingTop: 24,
    paddingBottom: 12,
  },
  headingText: texts.title,
  link: { ...texts.name, color: '$accentColor' },
  // The member list above ends with 72 empty points for a loading spinner. Move the media section up over them.
  media: { marginTop: -72 },
  tiles: { flexWrap: 'wrap' },

  // The gap between picture and name aligns the name with the start of the row's bottom border.
  member: { paddingVertical: 8, paddingRight: 12, gap: 2 },
  memberPicture: { width: 48, height: 48, borderRadius: 24 },
  memberName: { color: '$textColor' },
  action: { width: 110, height: '100%', ...centre, backgroundColor: 'white' },
  remove: { backgroundColor: '$accentColor' },
  actionText: { ...texts.note, color: '$accentColor' },
  removeText: { ...texts.note, color: 'white' },

  leave: { marginTop: 12, flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 20, height: 52 },
  leaveGlyph: { color: '$errorColor' },
  leaveText: { ...texts.name, color: '$errorColor' },
});
