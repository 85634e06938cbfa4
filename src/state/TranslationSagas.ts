import * as meProfile from '@/features/people/data/meProfile';
import { device } from '@/platform/device';
import type { CallResult } from '@/src/core/callResult';
import type { PayloadOf } from '@/src/core/slice';
import type { Dictionary } from '@/src/core/translate';
import { put, select } from '@/src/core/tasks/effects';
import { ask, withRequest } from '@/src/core/tasks/requests';
import { latest, type Steps, watch } from '@/src/core/tasks/watch';
import { AuthService } from '@/src/services/AuthService';
import * as appConfig from './appConfig';
import * as i18nState from './i18nState';
import * as translation from './translation';

type Command<Name extends keyof typeof translation.actions> = { payload: PayloadOf<(typeof translation.actions)[Name]> };

const FALLBACK = 'en';

/** Fetches the app's texts and switches between languages. */
export class TranslationSagas {
  /** Fetched in this run. Texts of an earlier run show at once and are fetched again. */
  private static readonly loadedLanguages = new Set<string>();
  /** Asked for last: a load that ends later must not switch back. */
  private static wantedLanguage = '';

  /** The language of the user's profile, else of the device, else the given one. */
  static *requestLoadDefaultLanguage({ payload: { defaultLanguage } }: Command<'requestLoadDefaultLanguage'>): Steps {
    const { lang } = yield* select(meProfile.selectors.profile);
    const language = lang || device.locale().slice(0, 2) || defaultLanguage;
    const { requestLoadLanguages, loadLanguagesSuccess, loadLanguagesFail, loadDefaultLanguageSuccess } = translation.actions;
    const [outcome] = yield* ask(requestLoadLanguages(language), [[loadLanguagesSuccess, loadLanguagesFail]]);
    if (loadLanguagesFail.match(outcome)) return;
    yield* put(loadDefaultLanguageSuccess());
  }

  static *requestLoadLanguage({ payload: { lang } }: Command<'requestLoadLanguages'>): Steps {
    TranslationSagas.wantedLanguage = lang;
    if (TranslationSagas.loadedLanguages.has(lang)) {
      yield* put(i18nState.actions.useLanguage(lang));
      yield* put(translation.actions.loadLanguagesSuccess());
    }

    const offered = (yield* select(appConfig.selectors.appConfig)).supportedLanguages ?? [FALLBACK];
    yield* put(translation.actions.setAvailableLanguages(offered));
    const language = offered.includes(lang) ? lang : FALLBACK;
    const isHeld = Object.hasOwn(yield* select(i18nState.selectors.translations), language);

    const load = withRequest<void>('load language', { lockUI: !isHeld }, () => TranslationSagas.fetchDictionary(language));
    const result = (yield* load()) as CallResult<Dictionary>;
    if (!result.ok) return void (yield* put(translation.actions.loadLanguagesFail(result.error)));
    if (TranslationSagas.wantedLanguage === lang) yield* put(i18nState.actions.useLanguage(language));
    yield* put(translation.actions.loadLanguagesSuccess());
  }

  private static *fetchDictionary(language: string): Steps<CallResult<Dictionary>> {
    const result = yield* AuthService.getService().localizedStaticAsset<Dictionary>('translation', language);
    if (result.ok) {
      TranslationSagas.loadedLanguages.add(language);
      yield* put(i18nState.actions.keepDictionary(language, result.data));
    }
    return result;
  }

  static *setLanguage({ payload: { lang } }: Command<'setLanguage'>): Steps {
    TranslationSagas.wantedLanguage = lang;
    if (Object.hasOwn(yield* select(i18nState.selectors.translations), lang)) yield* put(i18nState.actions.useLanguage(lang));
    if (!TranslationSagas.loadedLanguages.has(lang)) yield* put(translation.actions.requestLoadLanguages(lang));
  }

  static *loop(): Steps {
    yield* watch(
      latest(translation.actions.requestLoadDefaultLanguage, TranslationSagas.requestLoadDefaultLanguage),
      latest(translation.actions.requestLoadLanguages, TranslationSagas.requestLoadLanguage),
      latest(translation.actions.setLanguage, TranslationSagas.setLanguage),
    );
  }
}
