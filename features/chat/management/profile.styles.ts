import { LumacrestStyle } from '@/common/components/LumacrestStyle';
import { texts } from '@/common/components/theme/texts';

const centre = { alignItems: 'center', justifyContent: 'center' } as const;

export const profileStyles = new LumacrestStyle({
  fill: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0 },
  cover: { height: 200, ...centre, gap: 16, overflow: 'hidden', backgroundColor: '$pageBackground' },
  faces: { width: 88, height: 88 },
  addCover: { flexDirection: 'row', alignItems: 'center', gap: 8, height: 36, paddingHorizontal: 16, borderRadius: 18, backgroundColor: '$accentColor' },
  changeCover: { position: 'absolute', right: 16, bottom: 16, width: 40, height: 40, borderRadius: 20, ...centre, backgroundColor: '$accentColor' },
  coverGlyph: { color: 'white' },
  coverText: { ...texts.note, color: 'white' },

  fields: { paddingHorizontal: 20, paddingTop: 12 },
  field: { marginTop: 8 },
  title: { ...texts.headline, paddingVertical: 6, includeFontPadding: false },
  description: { ...texts.body, paddingVertical: 6, includeFontPadding: false },
  measure: { opacity: 0 },
  input: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, textAlignVertical: 'top', outlineStyle: 'solid', outlineWidth: 0 },

  heading: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingHorizontal: 20, paddingTop: 24, paddingBottom: 12 },
  headingText: texts.title,
  link: { ...texts.name, color: '$accentColor' },
  tiles: { flexWrap: 'wrap' },

  member: { paddingVertical: 10 },
  memberPicture: { width: 44, height: 44, borderRadius: 22 },
  memberName: { color: '$textColor' },
  action: { width: 110, height: '100%', ...centre, backgroundColor: '$groupsBackgroundColor' },
  remove: { backgroundColor: '$accentColor' },
  actionText: { ...texts.note, color: '$accentColor' },
  removeText: { ...texts.note, color: 'white' },

  leave: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 20, height: 52 },
  leaveGlyph: { color: '$errorColor' },
  leaveText: { ...texts.name, color: '$errorColor' },
});
