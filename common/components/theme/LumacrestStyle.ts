import type { ImageStyle, TextStyle, ViewStyle } from 'react-native';
import type { BRAND_STYLE } from './brand';
import type { DEFAULT_STYLE } from './defaults';
import { styleFactory } from './styleFactory';

/** A name such as "$accentColor". */
export type ThemeVariable = keyof typeof DEFAULT_STYLE | keyof typeof BRAND_STYLE;

type AnyStyle = ViewStyle & TextStyle & ImageStyle;
/** A colour of the theme, more or less see-through: "$accentColor 10%". */
type FaintColor = `${ThemeVariable} ${number}%`;
/** What a sheet may say beside the plain value: a theme variable, a size in rem, or a share of the window less some points. */
type ThemedValue = ThemeVariable | FaintColor | `${number}rem` | `${number}%${string}-${string}${number}`;

export type StyleEntry = { readonly [K in keyof AnyStyle]?: AnyStyle[K] | ThemedValue };

/** Refuses property names that no style has, and texts that begin with "$" but name no theme variable. */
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

/**
 * The style sheet of one screen or component, shared by all its instances. Its values may name theme variables, so it is
 * resolved at its first use and never while modules load: read `style` inside components only.
 */
export class LumacrestStyle<const Sheet extends Readonly<Record<string, StyleEntry>>> {
  styleConfig: Sheet;
  private compiledStyle?: Resolved<Sheet>;

  constructor(styleConfig: Sheet & Checked<Sheet>) {
    this.styleConfig = styleConfig;
  }

  /** Changes the description; without effect on a sheet that is already in use. */
  override(transform: (styleConfig: Sheet) => { readonly [Name in keyof Sheet]: StyleEntry }) {
    this.styleConfig = transform(this.styleConfig) as Sheet;
  }

  get style(): Resolved<Sheet> {
    this.compiledStyle ??= styleFactory.create(this.styleConfig) as unknown as Resolved<Sheet>;
    return this.compiledStyle;
  }
}
