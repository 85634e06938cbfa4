import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { texts } from '@/common/components/theme/texts';

export const notesStyles = new LumacrestStyle({
  fill: { flex: 1, backgroundColor: 'white' },
  paper: { paddingHorizontal: 20, paddingTop: 15, paddingBottom: 60 },
  line: { marginBottom: 12 },
  title: { fontFamily: '$titleFont', fontSize: 30, lineHeight: 36, color: '$textColor' },
  subTitle: { fontFamily: '$titleFont', fontSize: 22, lineHeight: 28, color: '$textColor' },
  regular: { fontFamily: '$regularFont', fontSize: 18, lineHeight: 27, color: '$textColor' },
  picture: { width: '72%', aspectRatio: 4 / 3, alignSelf: 'center', marginVertical: 14, borderRadius: 14 },
  tools: { alignItems: 'flex-start', marginTop: 10 },
  cover: { height: 200, alignItems: 'center', justifyContent: 'center', backgroundColor: '$pageBackground' },
  coverPicture: { width: '100%', height: '100%' },
  coverFoot: { position: 'absolute', right: 15, bottom: 15 },
  coverAction: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 40,
    paddingHorizontal: 15,
    borderRadius: 20,
    backgroundColor: 'white',
    boxShadow: '$softShadow',
  },
  coverGlyph: { color: '$accentColor' },
  lastStep: { ...texts.note, paddingHorizontal: 20, paddingVertical: 12, textAlign: 'center' },
  coverLabel: { ...texts.note, fontFamily: '$mediumFont', color: '$accentColor' },
});
