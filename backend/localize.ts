import { preventBadBreaks } from '../src/core/typography.ts';

/** The languages that the back end supports. The first is the fallback. */
export const LANGUAGES = ['en', 'fr'] as const;
export type Language = (typeof LANGUAGES)[number];
/** The numeric language ids used in documents and profiles. */
export const LANGUAGE_IDS: Readonly<Record<Language, number>> = { en: 2, fr: 1 };
export type Text = { readonly [language in Language]: string };

/** Uses the same string for every language, for names and user-written text. */
export const inEveryLanguage = (text: string): Text => ({ en: text, fr: text });

/**
 * Replaces a text that a user has edited. A translated text changes only in the user's language. An untranslated one is
 * the same text for all users, so it changes for all of them.
 */
export const editText = (before: Text | undefined, language: Language, text: string): Text =>
  before && before.en !== before.fr ? { ...before, [language]: text } : inEveryLanguage(text);

export const isLanguage = (text: string): text is Language => (LANGUAGES as readonly string[]).includes(text);

/** Recursively replaces every `{ "en": …, "fr": … }` in a JSON value with the text in the given language. */
export function localize(value: unknown, language: Language): unknown {
  if (Array.isArray(value)) return value.map((item) => localize(item, language));
  if (typeof value !== 'object' || value === null) return value;
  const record = value as Record<string, unknown>;
  if ('en' in record && 'fr' in record)
    return typeof record[language] === 'string' ? preventBadBreaks(record[language]) : record[language];
  return Object.fromEntries(Object.entries(record).map(([key, item]) => [key, localize(item, language)]));
}
