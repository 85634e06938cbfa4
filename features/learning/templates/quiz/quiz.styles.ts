import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { ON_PICTURE, texts } from '@/common/components/theme/texts';

const GREEN = 'rgb(0, 209, 137)';

export const quizStyles = new LumacrestStyle({
  page: { flex: 1, overflow: 'hidden', backgroundColor: 'white' },
  white: { color: 'white' },
  onPicture: ON_PICTURE,

  cover: { flex: 1, justifyContent: 'space-between', paddingHorizontal: 24 },
  activity: { alignSelf: 'flex-start', paddingVertical: 8, paddingHorizontal: 14, borderRadius: 10, backgroundColor: 'rgba(255, 255, 255, 0.85)' },
  activityName: { ...texts.name, fontFamily: '$boldFont', color: '$accentColor', textTransform: 'uppercase' },
  activityText: texts.note,
  coverFoot: { gap: 24 },
  coverTitle: { ...texts.headline, ...ON_PICTURE, textTransform: 'uppercase' },
  coverText: { ...texts.body, ...ON_PICTURE },
  coverButtons: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  play: { minWidth: '12rem' },

  band: { width: '100%', height: '22rem' },
  ground: { position: 'absolute', top: 0, right: 0, left: 0 },
  veil: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, backgroundColor: 'rgba(30, 30, 30, 0.5)' },
  lightVeil: { backgroundColor: 'rgba(42, 42, 42, 0.3)' },
  room: { flex: 1 },
  question: { paddingTop: 20, paddingHorizontal: 20, paddingBottom: 20 },
  questionText: { fontFamily: '$boldFont', fontSize: 20, lineHeight: 27, textAlign: 'center', color: '$textColor', marginBottom: 10 },
  answer: { marginTop: 15, borderRadius: 10, borderWidth: 1, borderColor: 'rgb(235, 235, 235)', overflow: 'hidden' },
  answerFill: { minHeight: 50, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 10, paddingVertical: 10, paddingHorizontal: 16 },
  answerText: { flexShrink: 1, fontFamily: '$regularFont', fontSize: 16, lineHeight: 22, textAlign: 'center', color: '$textColor' },
  answerMark: { color: '$textColor' },

  feedback: { flex: 1, justifyContent: 'space-evenly', alignItems: 'center', padding: 24, gap: 24 },
  feedbackTexts: { gap: 16 },
  message: { fontFamily: '$boldFont', fontSize: 20, lineHeight: 27, textAlign: 'center', color: '$accentColor' },
  endText: { ...texts.body, textAlign: 'center' },

  filmPage: { flex: 1, overflow: 'hidden', backgroundColor: 'black' },
  filmBand: { width: '100%', aspectRatio: 16 / 9, marginTop: 80 },
  onFilm: { position: 'absolute', top: '30%', right: 0, bottom: '10%', left: 0, justifyContent: 'center' },
  belowFilm: { flex: 1, justifyContent: 'center' },
  pill: {
    alignSelf: 'center',
    minWidth: 100,
    minHeight: 44,
    justifyContent: 'center',
    marginTop: 15,
    paddingVertical: 8,
    paddingHorizontal: 22,
    borderRadius: 22,
    borderWidth: 1,
    borderColor: '$textColor',
  },
  pillOnFilm: { borderColor: 'white', backgroundColor: 'rgba(42, 42, 42, 0.35)' },
  pillRight: { borderColor: GREEN, backgroundColor: GREEN },
  pillWrong: { borderColor: '$errorColor', backgroundColor: '$errorColor' },
});
