import { Dimensions, processColor, StyleSheet } from 'react-native';

type Variables = Readonly<Record<string, string | number>>;
type Entry = Readonly<Record<string, unknown>>;

const REM = /^(-?\d*\.?\d+)rem$/;
const PERCENT_LESS_POINTS = /^(\d*\.?\d+)%\s*-\s*(\d*\.?\d+)$/;
const FAINT_COLOR = /^(\$\w+) (\d+)%$/;
const VERTICAL = /height|top|bottom|vertical|row/i;

let variables: Variables = {};

/** The window size in portrait orientation, so that sizes are the same when the app starts in landscape. */
export function portraitWindow() {
  const { width, height } = Dimensions.get('window');
  return { width: Math.min(width, height), height: Math.max(width, height) };
}

function fade(color: unknown, percent: number): string {
  const argb = Number(processColor(color as string));
  return `rgba(${(argb >> 16) & 255}, ${(argb >> 8) & 255}, ${argb & 255}, ${percent / 100})`;
}

function resolve(value: unknown, property = ''): unknown {
  if (Array.isArray(value)) return value.map((item) => resolve(item, property));
  if (typeof value === 'object' && value !== null) return resolveEntry(value as Entry);
  if (typeof value !== 'string') return value;
  const faint = FAINT_COLOR.exec(value);
  if (faint) return fade(resolve(faint[1]), Number(faint[2]));
  if (value.startsWith('$')) return resolve(variables[value], property);

  const rem = REM.exec(value);
  if (rem) return Number(rem[1]) * Number(variables.$rem);
  const percent = PERCENT_LESS_POINTS.exec(value);
  if (!percent) return value;
  const { width, height } = portraitWindow();
  return (Number(percent[1]) / 100) * (VERTICAL.test(property) ? height : width) - Number(percent[2]);
}

/** Drops properties whose theme variable is undefined, so that the platform's default applies. */
const resolveEntry = (entry: Entry): Entry =>
  Object.fromEntries(
    Object.entries(entry)
      .map(([property, value]) => [property, resolve(value, property)])
      .filter(([, value]) => value !== undefined),
  );

/** Turns styles that use theme variables into React Native styles. Components use it through `LumacrestStyle`. */
export const styleFactory = {
  build(theme: Variables) {
    variables = theme;
  },
  create: (description: Readonly<Record<string, Entry>>) => StyleSheet.create(resolveEntry(description) as never),
  value: (name: string) => resolve(name) as string | number | undefined,
};
