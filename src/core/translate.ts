import { isRecord } from './objects';

/** A language's texts by key. Texts name their parameters in braces: "Hello {name}". */
export type Dictionary = Readonly<Record<string, string>>;
export type TextParams = Readonly<Record<string, string | number>>;
/** The translate function that screens get: the text of a key in the current language. */
export type Translate = (key: string, params?: TextParams) => string;

/** The texts of what has been served as a dictionary; nothing when there are none. */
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

/** An unknown key returns itself; an unknown parameter stays as it is written. */
export function translate(dictionary: Dictionary | undefined, key: string, params: TextParams = {}): string {
  if (!dictionary || !Object.hasOwn(dictionary, key)) return key;
  return dictionary[key]!.replace(/\{(\w+)\}/g, (placeholder, name: string) =>
    Object.hasOwn(params, name) ? String(params[name]) : placeholder,
  );
}

/** Its value is a locale name, not a text. */
export const LOCALE_KEY = 'moment_locale';

/** What the debug mode shows in place of a text: the key, and whether the dictionary has it. */
export const markKey = (dictionary: Dictionary, key: string) => `${Object.hasOwn(dictionary, key) ? '✅' : '🚫'}${key}`;
export const isMarkedKey = (text: string) => /^[✅🚫]/u.test(text);
