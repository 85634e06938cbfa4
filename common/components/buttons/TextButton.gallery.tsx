import { TextButton } from './TextButton';

export const states = {
  Enabled: () => <TextButton label="I already have an account" />,
  Secondary: () => <TextButton label="Skip" level="secondary" />,
  'With a glyph': () => <TextButton label="Share" icon="share" />,
  'With a glyph after the label': () => <TextButton label="Skip" icon="right-open" iconRight />,
  'Glyph alone': () => <TextButton icon="share" accessibilityLabel="Share" />,
};
