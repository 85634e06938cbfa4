import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { texts } from '@/common/components/theme/texts';

export const fieldStyles = new LumacrestStyle({
  /** Several in one have the same room between them as those of the page. */
  several: { gap: 10 },
  line: { alignSelf: 'flex-start', minHeight: 36, justifyContent: 'center' },
  /** A finger finds it between its neighbours. */
  switch: { minHeight: 36 },
  text: texts.body,
  link: { ...texts.body, color: '$accentColor' },
  /** Laid over the layout's own style. */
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
