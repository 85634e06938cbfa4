import { PrimaryButton } from './PrimaryButton';

const LONG = 'Start the degree “Skin care and consultation” with your team';

export const states = {
  Enabled: () => <PrimaryButton label="Continue" />,
  'Enabled, secondary': () => <PrimaryButton label="Continue" level="secondary" />,
  Disabled: () => <PrimaryButton label="Continue" enabled={false} />,
  'Disabled, secondary': () => <PrimaryButton label="Continue" level="secondary" enabled={false} />,
  Loading: () => <PrimaryButton label="Continue" loading />,
  'Loading, secondary': () => <PrimaryButton label="Continue" level="secondary" loading />,
  'With a glyph': () => <PrimaryButton label="Play" icon="play" />,
  'With a glyph after the label, secondary': () => (
    <PrimaryButton label="Next" icon="right-open" iconRight level="secondary" />
  ),
  'Long label': () => <PrimaryButton label={LONG} icon="learn" />,
  'Own colours': () => (
    <PrimaryButton
      label="Delete"
      icon="trash"
      color={{ color: 'white', backgroundColor: 'black', borderColor: 'black' }}
    />
  ),
};
