import type { ImageStyle, TextStyle, ViewStyle } from 'react-native';
import type { BRAND_STYLE } from './brand';
import type { DEFAULT_STYLE } from './defaults';
import { styleFactory } from './styleFactory';

/** The name of a theme variable, such as "$accentColor". */
export type ThemeVariable = keyof typeof DEFAULT_STYLE | keyof typeof BRAND_STYLE;

type AnyStyle = ViewStyle & TextStyle & ImageStyle;
/** A theme colour with an opacity, such as "$accentColor 10%". */
type FaintColor = `${ThemeVariable} ${number}%`;
/** Values that only our style sheets accept: "$textColor", "2rem", or "100% - 40" (the window size minus 40 points). */
type ThemedValue = ThemeVariable | FaintColor | `${number}rem` | `${number}%${string}-${string}${number}`;

export type StyleEntry = { readonly [K in keyof AnyStyle]?: AnyStyle[K] | ThemedValue };

/** Makes unknown style properties and unknown "$" theme variables a type error. */
type Checked<Sheet> = {
  [Name in keyof Sheet]: {
    [K in keyof Sheet[Name]]: K extends keyof AnyStyle
      ? Sheet[Name][K] extends `$${string}`
        ? ThemeVariable | FaintColor
        : unknown
      : never;
  };
};

type Resolved<Sheet> = { readonly [Name in keyof Sheet]: Readonly<Pick<AnyStyle, keyof Sheet[Name] & keyof AnyStyle>> };

/** A style sheet with theme variables. Read `style` only inside components, when the theme has been built. */
export class LumacrestStyle<const Sheet extends Readonly<Record<string, StyleEntry>>> {
  styleConfig: Sheet;
  private compiledStyle?: Resolved<Sheet>;

  constructor(styleConfig: Sheet & Checked<Sheet>) {
    this.styleConfig = styleConfig;
  }

  /** Transforms the style definitions. Has no effect once `style` has been read. */
  override(transform: (styleConfig: Sheet) => { readonly [Name in keyof Sheet]: StyleEntry }) {
    this.styleConfig = transform(this.styleConfig) as Sheet;
  }

  get style(): Resolved<Sheet> {
    this.compiledStyle ??= styleFactory.create(this.styleConfig) as unknown as Resolved<Sheet>;
    return this.compiledStyle;
  }
}
