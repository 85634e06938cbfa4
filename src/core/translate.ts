import { isRecord } from './objects';

/** One language's translations by key. Parameters are written in braces: "Hello {name}". */
export type Dictionary = Readonly<Record<string, string>>;
export type TextParams = Readonly<Record<string, string | number>>;
/** The `t` function that screens receive: translates a key into the current language. */
export type Translate = (key: string, params?: TextParams) => string;

/** Keeps only the string values of a fetched translations file. Returns undefined if there are none. */
export function toDictionary(served: unknown): Dictionary | undefined {
  if (!isRecord(served)) return undefined;
  const isText = (value: unknown) => typeof value === 'string';
  const values = Object.values(served);
  if (!values.some(isText)) return undefined;
  const texts = values.every(isText)
    ? served
    : Object.fromEntries(Object.entries(served).filter(([, value]) => isText(value)));
  return texts as Dictionary;
}

/** Translates a key. Returns an unknown key as is, and leaves a placeholder without a parameter unchanged. */
export function translate(dictionary: Dictionary | undefined, key: string, params: TextParams = {}): string {
  if (!dictionary || !Object.hasOwn(dictionary, key)) return key;
  return dictionary[key]!.replace(/\{(\w+)\}/g, (placeholder, name: string) =>
    Object.hasOwn(params, name) ? String(params[name]) : placeholder,
  );
}

/** A special translation key: its value is not a text but the locale for dates, e.g. "en-gb". */
export const LOCALE_KEY = 'moment_locale';

/** For the translation debug mode: the text's key, prefixed with ✅ if a translation exists, else with 🚫. */
export const markKey = (dictionary: Dictionary, key: string) => `${Object.hasOwn(dictionary, key) ? '✅' : '🚫'}${key}`;
export const isMarkedKey = (text: string) => /^[✅🚫]/u.test(text);
