import { createSelector } from 'reselect';
import { bundledTexts } from '@/src/core/bundledTexts';
import { action, createReducer } from '@/src/core/slice';
import { type Dictionary, LOCALE_KEY, markKey, translate, type Translate } from '@/src/core/translate';

/** The translations and the current language. Persisted, so that texts are available before any request finishes. */
export type I18nState = {
  /** The current language, as a two-letter code. */
  lang: string;
  translations: Readonly<Record<string, Dictionary>>;
};

export const initialState: I18nState = { lang: 'en', translations: {} };

export const actions = {
  useLanguage: action('use language', (lang: string) => ({ lang })),
  keepDictionary: action('keep dictionary', (lang: string, dictionary: Dictionary) => ({ lang, dictionary })),
};

export const reducer = createReducer(initialState, (on) => {
  on(actions.useLanguage, (state, { lang }) => ({ ...state, lang }));
  on(actions.keepDictionary, (state, { lang, dictionary }) => ({
    ...state,
    translations: { ...state.translations, [lang]: dictionary },
  }));
});

type Root = { i18nState: I18nState };
type TranslatorRoot = Root & { translation: { debugKeys: boolean } };

const lang = (state: Root) => state.i18nState.lang;
const translations = (state: Root) => state.i18nState.translations;
const currentTranslation = createSelector([translations, lang], (all, code): Dictionary | undefined =>
  Object.hasOwn(all, code) ? all[code] : undefined,
);
/** The server's translations merged over the bundled ones. */
const dictionary = createSelector([currentTranslation, lang], (served, code): Dictionary => ({
  ...bundledTexts(code),
  ...served,
}));

export const selectors = {
  lang,
  translations,
  currentTranslation,
  dictionary,
  /** The locale for formatting dates: the one that the server's translations specify, else the current language. */
  dateLocale: (state: Root) => currentTranslation(state)?.[LOCALE_KEY] ?? lang(state),
  /** The `t` function. Its identity changes only when the translations or the debug mode change. */
  translator: createSelector(
    [dictionary, (state: TranslatorRoot) => state.translation.debugKeys],
    (texts, showsKeys): Translate =>
      (key, params) =>
        showsKeys && key !== LOCALE_KEY ? markKey(texts, key) : translate(texts, key, params),
  ),
};
