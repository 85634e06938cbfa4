/*
 * Keeps the list of available languages and a debug switch, and defines the actions around loading
 * and changing languages. The reducer here responds to `setAvailableLanguages` and `setDebugKeys`;
 * the other actions leave this state as it is. The current language and its translations live in
 * the `i18nState` slice, so the selectors read from both slices and give callers a single place to
 * ask.
 */
import { action, createReducer } from '@/src/core/slice';
import { type I18nState, selectors as i18n } from './i18nState';

/** The available languages, and the debug mode that shows translation keys instead of texts. Not persisted. */
export type TranslationState = { availableLanguages: readonly string[]; debugKeys: boolean };

export const initialState: TranslationState = { availableLanguages: [], debugKeys: false };

export const actions = {
  requestLoadDefaultLanguage: action('request load default language', (defaultLanguage: string = 'en') => ({
    defaultLanguage,
  })),
  loadDefaultLanguageSuccess: action('load default language success'),
  requestLoadLanguages: action('request load languages', (lang: string) => ({ lang })),
  loadLanguagesSuccess: action('loadLanguagesSuccess'),
  /** Dispatched when a language's translations could not be loaded; the current translations are kept. */
  loadLanguagesFail: action('loadLanguagesFail', (message: string) => ({ message })),
  setAvailableLanguages: action('setAvailableLanguages', (availableLanguages: readonly string[]) => ({
    availableLanguages,
  })),
  setLanguage: action('set language', (lang: string) => ({ lang })),
  setDebugKeys: action('setDebugKeys'),
};

export const reducer = createReducer(initialState, (on) => {
  on(actions.setAvailableLanguages, (state, { availableLanguages }) => ({ ...state, availableLanguages }));
  // The action carries no value, so each dispatch flips the flag: two in a row turn false into
  // true and back into false.
  on(actions.setDebugKeys, (state) => ({ ...state, debugKeys: !state.debugKeys }));
});

/**
 * The part of the store that the selectors need. Both slices have to be mounted under exactly
 * these keys.
 */
type Root = { translation: TranslationState; i18nState: I18nState };

export const selectors = {
  lang: (state: Root) => i18n.lang(state),
  translations: (state: Root) => i18n.translations(state),
  currentTranslation: (state: Root) => i18n.currentTranslation(state),
  availableLanguages: (state: Root) => state.translation.availableLanguages,
  debugKeys: (state: Root) => state.translation.debugKeys,
};
