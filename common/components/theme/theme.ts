import { comboBoxStyles } from '../fields/ComboBox.styles';
import { BRAND_STYLE } from './brand';
import { DEFAULT_STYLE } from './defaults';
import { portraitWindow, styleFactory } from './styleFactory';

/** The window width, in points, at which one rem is 10 points. */
const DESIGN_WIDTH = 414;

/** Every theme variable with its value; empty until `buildTheme` has run. */
export const APP_STYLE: Readonly<Partial<typeof DEFAULT_STYLE & typeof BRAND_STYLE>> = {};

/** Computes the theme variables. Call this function once, before the first render, because style sheets need them. */
export function buildTheme() {
  comboBoxStyles.override((sheet) => ({
    ...sheet,
    value: { ...sheet.value, color: 'black' },
    textItem: { ...sheet.textItem, color: 'black' },
  }));
  const theme = { ...DEFAULT_STYLE, ...BRAND_STYLE, $rem: (portraitWindow().width / DESIGN_WIDTH) * 10 };
  Object.assign(APP_STYLE, theme);
  styleFactory.build(theme);
}
