import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { TEXT_ON_IMAGE } from '@/common/components/theme/texts';

export const quizStyles = new LumacrestStyle({
  picture: { height: 220, borderTopLeftRadius: 10, borderTopRightRadius: 10, overflow: 'hidden' },
  legendAlone: {
    borderTopLeftRadius: 10,
    borderTopRightRadius: 10,
    overflow: 'hidden',
    backgroundColor: 'rgb(110, 110, 110)',
  },
  shade: { flexGrow: 1, justifyContent: 'flex-end', paddingVertical: 16, paddingHorizontal: 20 },
  legend: { ...TEXT_ON_IMAGE, fontFamily: '$mediumFont', fontSize: 14, textTransform: 'uppercase' },

  question: { padding: 20, gap: 16 },
  title: { fontFamily: '$boldFont', fontSize: 20, lineHeight: 26, color: '$textColor' },
  answer: { flexDirection: 'row', alignItems: 'center', gap: 14, minHeight: 48, paddingVertical: 6 },
  answerText: { flex: 1, fontFamily: '$regularFont', fontSize: 16, lineHeight: 22, color: '$textColor' },
  mark: {
    width: 22,
    height: 22,
    borderRadius: 11,
    borderWidth: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '$radioBackgroundColor',
    borderColor: '$radioBorderColor',
  },
  right: { backgroundColor: 'rgb(0, 218, 147)', borderColor: 'rgb(0, 218, 147)' },
  wrong: { backgroundColor: '$errorColor', borderColor: '$errorColor' },
  pressed: { backgroundColor: '$accentColor', borderColor: '$accentColor' },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: 'white' },

  end: { padding: 20, alignItems: 'center', justifyContent: 'center', gap: 14 },
  emoji: { fontSize: 44, lineHeight: 54 },
  message: { fontFamily: '$mediumFont', fontSize: 18, lineHeight: 25, textAlign: 'center', color: '$accentColor' },
  closing: { fontFamily: '$regularFont', fontSize: 16, lineHeight: 22, textAlign: 'center', color: '$textColor' },
  button: { marginTop: 'auto' },
});
