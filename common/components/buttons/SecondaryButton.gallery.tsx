import { SecondaryButton } from './SecondaryButton';

export const states = {
  Enabled: () => <SecondaryButton label="Reset" />,
  'Enabled, secondary': () => <SecondaryButton label="Reset" level="secondary" />,
  Disabled: () => <SecondaryButton label="Reset" enabled={false} />,
  'Disabled, secondary': () => <SecondaryButton label="Reset" level="secondary" enabled={false} />,
  Loading: () => <SecondaryButton label="Reset" loading />,
  'With a glyph': () => <SecondaryButton label="Share" icon="share" />,
  'Long label': () => (
    <SecondaryButton label="Start the degree “Skin care and consultation” with your team" icon="learn" />
  ),
};
