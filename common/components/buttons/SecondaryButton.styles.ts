import { buttonLooks } from './FramedButton.styles';

export const secondaryButtonLooks = buttonLooks({
  minHeight: '$PBMinHeight',
  fontSize: { primary: '$PBMinFontSize', secondary: '$PBMinFontSize' },
  container: {
    primary: { paddingHorizontal: '2rem', alignSelf: 'center' },
    primaryDisabled: { paddingHorizontal: '1rem', alignSelf: 'center' },
    secondary: { paddingHorizontal: '1rem' },
    secondaryDisabled: { paddingHorizontal: '2rem' },
  },
});
