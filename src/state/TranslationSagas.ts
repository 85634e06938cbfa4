import * as meProfile from '@/features/people/data/meProfile';
import { device } from '@/platform/system/device';
import { type CallResult, fail, success } from '@/src/core/callResult';
import { toDictionary } from '@/src/core/translate';
import { put, select } from '@/src/core/sagas/effects';
import { ask, withRequest } from '@/src/core/sagas/requests';
import { latest, type Saga, watch } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import * as app from './app';
import * as appConfig from './appConfig';
import * as i18nState from './i18nState';
import * as network from './network';
import * as translation from './translation';

type Request<Name extends keyof typeof translation.actions> = ReturnType<(typeof translation.actions)[Name]>;

const FALLBACK = 'en';

/** Fetches the translations and switches between languages. */
export class TranslationSagas {
  /** The languages fetched since launch. Translations cached from earlier are shown immediately and refetched. */
  private static readonly loadedLanguages = new Set<string>();
  /** The most recently requested language. A slower, older request must not switch the language back. */
  private static wantedLanguage = '';

  /** Loads the language of the user's profile, else of the device, else `defaultLanguage`. */
  static *requestLoadDefaultLanguage({ payload: { defaultLanguage } }: Request<'requestLoadDefaultLanguage'>): Saga {
    const { lang } = yield* select(meProfile.selectors.profile);
    const language = lang || device.locale().slice(0, 2) || defaultLanguage;
    const { requestLoadLanguages, loadLanguagesSuccess, loadLanguagesFail, loadDefaultLanguageSuccess } =
      translation.actions;
    const [outcome] = yield* ask(requestLoadLanguages(language), [[loadLanguagesSuccess, loadLanguagesFail]]);
    if (loadLanguagesFail.match(outcome)) return;
    yield* put(loadDefaultLanguageSuccess());
  }

  static *requestLoadLanguage({ payload: { lang } }: Request<'requestLoadLanguages'>): Saga {
    TranslationSagas.wantedLanguage = lang;
    const language = yield* TranslationSagas.toSupportedLanguage(lang);
    const isCached = Object.hasOwn(yield* select(i18nState.selectors.translations), language);
    if (isCached) yield* put(i18nState.actions.useLanguage(language));
    if (TranslationSagas.loadedLanguages.has(language)) yield* put(translation.actions.loadLanguagesSuccess());

    const isBlocking = !isCached && (yield* select(network.selectors.isConnected));

    const load = withRequest<void>('load language', { lockUI: isBlocking, loader: isBlocking }, () =>
      TranslationSagas.fetchDictionary(language),
    );
    const result = (yield* load()) as CallResult<string>;
    if (!result.ok) {
      // Show an error only if the user is waiting for this language. While offline, the offline banner is enough.
      if (isBlocking)
        yield* put(app.actions.requestSetBannerConfig({ type: 'info', text: 'oops! something went wrong' }));
      return void (yield* put(translation.actions.loadLanguagesFail(result.error)));
    }
    if (TranslationSagas.wantedLanguage === lang) yield* put(i18nState.actions.useLanguage(result.data));
    yield* put(translation.actions.loadLanguagesSuccess());
  }

  /** Returns `lang` if the remote config supports it, else English. Also stores the list of supported languages. */
  private static *toSupportedLanguage(lang: string): Saga<string> {
    const supported = (yield* select(appConfig.selectors.appConfig)).supportedLanguages ?? [FALLBACK];
    yield* put(translation.actions.setAvailableLanguages(supported));
    return supported.includes(lang) ? lang : FALLBACK;
  }

  /** If a new remote config adds support for the language that the user wants, switches to that language. */
  static *switchWhenSupported(): Saga {
    const { wantedLanguage } = TranslationSagas;
    const couldHave = (yield* select(translation.selectors.availableLanguages)).includes(wantedLanguage);
    const canHave = (yield* TranslationSagas.toSupportedLanguage(wantedLanguage)) === wantedLanguage;
    if (canHave && !couldHave) yield* put(translation.actions.requestLoadLanguages(wantedLanguage));
  }

  /** Loads a language that was chosen while offline, once the network returns. */
  static *catchUp(): Saga {
    const { wantedLanguage, loadedLanguages } = TranslationSagas;
    if (wantedLanguage === '' || loadedLanguages.has(yield* TranslationSagas.toSupportedLanguage(wantedLanguage)))
      return;
    yield* put(translation.actions.requestLoadLanguages(wantedLanguage));
  }

  /** Loads translations and returns their language. If that fails and there are no texts yet, loads English instead. */
  private static *fetchDictionary(language: string): Saga<CallResult<string>> {
    const result = yield* AuthService.getService().localizedStaticAsset('translation', language);
    const dictionary = result.ok ? toDictionary(result.data) : undefined;
    if (dictionary) {
      TranslationSagas.loadedLanguages.add(language);
      yield* put(i18nState.actions.keepDictionary(language, dictionary));
      return success(language);
    }
    const hasTexts = (yield* select(i18nState.selectors.currentTranslation)) !== undefined;
    if (!hasTexts && language !== FALLBACK) return yield* TranslationSagas.fetchDictionary(FALLBACK);
    return result.ok ? fail('a dictionary without texts') : result;
  }

  static *setLanguage({ payload: { lang } }: Request<'setLanguage'>): Saga {
    TranslationSagas.wantedLanguage = lang;
    if (Object.hasOwn(yield* select(i18nState.selectors.translations), lang))
      yield* put(i18nState.actions.useLanguage(lang));
    if (!TranslationSagas.loadedLanguages.has(lang)) yield* put(translation.actions.requestLoadLanguages(lang));
  }

  static *loop(): Saga {
    yield* watch(
      latest(translation.actions.requestLoadDefaultLanguage, TranslationSagas.requestLoadDefaultLanguage),
      latest(translation.actions.requestLoadLanguages, TranslationSagas.requestLoadLanguage),
      latest(translation.actions.setLanguage, TranslationSagas.setLanguage),
      latest(appConfig.actions.requestLoadAppConfigSuccess, TranslationSagas.switchWhenSupported),
      latest(network.actions.networkIsOnline, TranslationSagas.catchUp),
    );
  }
}
