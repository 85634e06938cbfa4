import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';

export const articleStyles = new LumacrestStyle({
  page: { flex: 1, backgroundColor: 'white' },
  film: { width: '100%', backgroundColor: 'black' },
  filmBox: { width: '100%', aspectRatio: 16 / 9 },
  // A line of text that is longer than this is hard to follow.
  column: { width: '100%', maxWidth: 680, alignSelf: 'center', paddingTop: 20 },

  rubric: { marginHorizontal: 20, marginBottom: 2, fontFamily: '$mediumFont', fontSize: 14, lineHeight: 20, color: 'rgb(110, 110, 110)' },
  byline: { marginHorizontal: 20, marginTop: 2, marginBottom: 20 },
  title: {
    marginHorizontal: 20,
    marginTop: 6,
    marginBottom: 12,
    fontFamily: '$titleFont',
    fontSize: 30,
    lineHeight: 35,
    letterSpacing: -0.4,
    color: '$accentColor',
  },
  subtitle: { marginHorizontal: 20, marginTop: 16, marginBottom: 8, fontFamily: '$titleFont', fontSize: 22, lineHeight: 28, color: 'rgb(42, 42, 42)' },
  regular: { marginHorizontal: 20, marginBottom: 16, fontFamily: '$regularFont', fontSize: 18, lineHeight: 24, color: '$textColor' },
  plain: { marginHorizontal: 20, marginBottom: 16, fontFamily: '$regularFont', fontSize: 16, lineHeight: 23, color: 'rgb(110, 110, 110)' },

  image: { marginHorizontal: 20, marginTop: 4, marginBottom: 25, borderRadius: 6, overflow: 'hidden' },
  boxed: { marginBottom: 45 },
  fullwidth: { marginBottom: 20 },
  video: { marginHorizontal: 20, marginTop: 4, marginBottom: 25, aspectRatio: 16 / 9, borderRadius: 6, overflow: 'hidden', backgroundColor: 'black' },
  videoFullwidth: { marginBottom: 20, aspectRatio: 16 / 9, backgroundColor: 'black' },

  link: { flexDirection: 'row', alignItems: 'center', gap: 12, marginHorizontal: 20, marginBottom: 16, paddingVertical: 10 },
  linkGlyph: { color: '$accentColor' },
  linkText: { flex: 1, fontFamily: '$mediumFont', fontSize: 18, lineHeight: 24, color: '$accentColor' },

  answer: { marginHorizontal: 20, marginBottom: 24, gap: 10 },
  answerHead: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 10 },
  answerAuthor: { flex: 1 },
  answerText: { fontFamily: '$regularFont', fontSize: 18, lineHeight: 27, color: '$textColor' },
  answerSending: { opacity: 0.6 },
  answerField: { minHeight: 120, padding: 12, borderWidth: 1, borderColor: '$thirdColor', borderRadius: 6, textAlignVertical: 'top' },
});
