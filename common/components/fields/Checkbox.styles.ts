/*
 * Styles the checkbox row and the links below it; `boxChecked` is laid over `box` and recolours
 * only its background and border.
 */
import { LumacrestStyle } from '../theme/LumacrestStyle';

/**
 * Links lie outside `row`, so their left margin has to match the box width plus the gap for them
 * to line up with the label: 3.2rem fits a 2rem box.
 */
export const checkboxStyles = new LumacrestStyle({
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: '1.2rem' },
  box: {
    width: '$checkboxSize',
    height: '$checkboxSize',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '$inputEnabledBackgroundColor',
    borderColor: '$inputEnabledBorderColor',
    borderRadius: '$checkboxRadius',
    borderWidth: '$inputBorderWidth',
  },
  boxChecked: { backgroundColor: '$checkboxEnabledCheckedColor', borderColor: '$checkboxEnabledCheckedColor' },
  icon: { color: '$checkboxEnabledIconColor' },
  label: {
    flex: 1,
    color: '$textColor',
    fontFamily: '$inputFontFamily',
    fontSize: '$formSignupCheckboxFontSize',
    lineHeight: '2rem',
  },
  link: { alignSelf: 'flex-start', marginLeft: '3.2rem', paddingVertical: 6 },
  linkText: {
    color: '$accentColor',
    fontFamily: '$inputFontFamily',
    fontSize: '1.5rem',
    textDecorationLine: 'underline',
  },
});
