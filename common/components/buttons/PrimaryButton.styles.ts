import { buttonLooks } from './FramedButton.styles';

const padding = { paddingHorizontal: '3rem' } as const;

export const primaryButtonLooks = buttonLooks({
  minHeight: '$PBHeight',
  fontSize: { primary: '$PBFontSize', secondary: '$SBFontSize' },
  container: { primary: padding, primaryDisabled: padding, secondary: padding, secondaryDisabled: padding },
});
