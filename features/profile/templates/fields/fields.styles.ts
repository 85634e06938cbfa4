import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { texts } from '@/common/components/theme/texts';

export const fieldStyles = new LumacrestStyle({
  /** For a settings field that has several inputs: spaces them like separate fields. */
  several: { gap: 10 },
  line: { alignSelf: 'flex-start', minHeight: 36, justifyContent: 'center' },
  /** A large enough touch target between neighbouring switches. */
  switch: { minHeight: 36 },
  text: texts.body,
  link: { ...texts.body, color: '$accentColor' },
  /** The accent text colour, applied over the text style from the server's layout. */
  accent: { color: '$accentColor' },
  underlined: { color: '$accentColor', textDecorationLine: 'underline' },
  faded: { opacity: 0.3 },
  heading: { ...texts.title, marginTop: 12 },
  end: { alignItems: 'flex-end' },
  release: { gap: 16 },
  releaseHead: { alignItems: 'center', gap: 4 },
  releaseTitle: texts.title,
  quiet: texts.note,
});
