import * as auth from '@/features/auth/data/auth';
import { askUser } from '@/platform/system/alert';
import { device } from '@/platform/system/device';
import { openUrl } from '@/platform/system/links';
import type { CallResult } from '@/src/core/callResult';
import { BUNDLED_LANGUAGES } from '@/src/core/bundledTexts';
import { parseJson } from '@/src/core/parseJson';
import type { Dictionary } from '@/src/core/translate';
import { all, call, put, select, spawn, take } from '@/src/core/sagas/effects';
import { withRequest } from '@/src/core/sagas/requests';
import { latest, type Saga, watch } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import { hideSplashWhenReady } from '@/src/services/navigation/splashScreen';
import { fetchStaticAsset, type StaticAssetResponse } from '@/src/services/staticAssets';
import * as app from './app';
import * as appConfig from './appConfig';
import { LOAD_APP_CONFIG } from './appConfig.graphql';
import { toAppConfig } from './appConfigEntries';
import * as i18nState from './i18nState';
import { isOlder } from './isOlder';

type VersionDocument = { changeLog?: readonly appConfig.ReleaseChange[] } & appConfig.AppUpdatePolicy;

const LOAD_REQUEST = 'load appConfig';
const FALLBACK_LANGUAGE = 'en';

/** The app update policy (latest version, whether it is mandatory) for this platform, iOS or Android. */
const ownPolicy = ({ ios, android }: appConfig.AppUpdatePolicy) => (device.platform === 'android' ? android : ios);

/** This platform's app update policy, or undefined if the installed version is up to date. */
function dueUpdate(state: Parameters<typeof appConfig.selectors.appUpdatePolicy>[0]) {
  const policy = appConfig.selectors.appUpdatePolicy(state);
  const own = policy?.ios && policy.android ? ownPolicy(policy) : undefined;
  return own && isOlder(device.version, own.latestVersion) ? own : undefined;
}

const isLoading = (state: Parameters<typeof app.selectors.request>[0]) =>
  app.selectors.request(state, LOAD_REQUEST).started &&
  app.selectors.listState(state, LOAD_REQUEST, true) === 'loading';

const parseDocument = <T>({ status, text }: StaticAssetResponse) =>
  status >= 200 && status < 300 ? parseJson<T | undefined>(text, undefined) : undefined;

const isOpened = (url: string) =>
  openUrl(url).then(
    () => true,
    () => false,
  );

/** Loads the remote config, and prompts the user to update an outdated app. */
export class AppConfigSagas {
  private static wasCheckedOnResume = false;
  private static isAlertOpen = false;
  /** The language of the release notes that are loaded or loading. */
  private static notesLanguage = '';

  /** Loads the remote config. Always dispatches the success action: after a failure, with the old values. */
  static *requestLoadAppConfig(): Saga<CallResult> {
    const known = yield* select(appConfig.selectors.appConfig);
    const { entries, appUpdatePolicy } = yield* all({
      entries: call(() => AuthService.getService().query(LOAD_APP_CONFIG)),
      appUpdatePolicy: call(AppConfigSagas.loadVersion),
    });
    const loaded = entries.ok
      ? toAppConfig(entries.data.appConfig, known)
      : { supportedLanguages: BUNDLED_LANGUAGES, ...known };
    yield* put(
      appConfig.actions.requestLoadAppConfigSuccess({
        ...loaded,
        appUpdatePolicy: appUpdatePolicy ?? known.appUpdatePolicy,
      }),
    );
    return entries;
  }

  /** Loads the static "version" JSON file: stores its release notes and returns its app update policy. */
  private static *loadVersion(): Saga<appConfig.AppUpdatePolicy | undefined> {
    const lang = yield* select(i18nState.selectors.lang);
    AppConfigSagas.notesLanguage = lang;
    const document = yield* AppConfigSagas.loadVersionDocument(lang);
    // Ignore these release notes if the user has switched to another language meanwhile.
    const isWanted = lang === AppConfigSagas.notesLanguage;
    if (!document) {
      if (isWanted) AppConfigSagas.notesLanguage = '';
      return undefined;
    }
    const { changeLog, ios, android } = document;
    if (changeLog?.length && isWanted)
      yield* put(appConfig.actions.setChangeLog(ownPolicy(document)?.latestVersion ?? '', changeLog));
    return { ios, android };
  }

  /** Loads the release notes and update policy. Returns `{}` if there are none, and undefined after a failure. */
  private static *loadVersionDocument(lang: string): Saga<VersionDocument | undefined> {
    const answer = yield* call(fetchStaticAsset, 'version', lang);
    const document = parseDocument<VersionDocument>(answer);
    if (document) return document;
    if (lang !== FALLBACK_LANGUAGE) return yield* AppConfigSagas.loadVersionDocument(FALLBACK_LANGUAGE);
    return answer.status === 404 ? {} : undefined;
  }

  /** Reloads the release notes when the language changes. Signed-out users get theirs after signing in. */
  static *followLanguage({ payload: { lang } }: ReturnType<typeof i18nState.actions.useLanguage>): Saga {
    if (lang !== AppConfigSagas.notesLanguage && (yield* select(auth.selectors.logged)))
      yield* AppConfigSagas.loadVersion();
  }

  /** Asks the user to update an outdated app. Start-up waits only for a mandatory update. */
  static *checkAppUpdatePolicy(): Saga {
    if (yield* select(isLoading)) {
      // Let start-up continue, unless the saved config already contains a mandatory app update.
      if (!(yield* select(dueUpdate))?.isMandatory) yield* put(appConfig.actions.appUpdatePolicyContinue());
      while (yield* select(isLoading)) yield* take([app.actions.setRequestSuccess, app.actions.setRequestFail]);
    }
    const own = yield* select(dueUpdate);
    if (!own) return void (yield* put(appConfig.actions.appUpdatePolicyContinue()));

    const lang = (yield* select(i18nState.selectors.lang)) || FALLBACK_LANGUAGE;
    const texts =
      (yield* select(i18nState.selectors.currentTranslation)) ??
      parseDocument<Dictionary>(yield* call(fetchStaticAsset, 'translation', lang));
    if (texts) yield* spawn(AppConfigSagas.askToUpdate, own, texts);
    if (!texts || !own.isMandatory) yield* put(appConfig.actions.appUpdatePolicyContinue());
  }

  private static *askToUpdate({ isMandatory, storeUrl }: appConfig.PlatformPolicy, texts: Dictionary): Saga {
    if (AppConfigSagas.isAlertOpen) return;
    AppConfigSagas.isAlertOpen = true;
    const text = (key: string) => texts[key] ?? key;
    const later = { answer: 'later', label: text('app_update_alert_cancel_label'), isCancel: true };
    const update = { answer: 'update', label: text('app_update_alert_action_label') };
    hideSplashWhenReady();
    const answer = yield* call(() =>
      askUser(
        { title: text('app_update_alert_title'), message: text('app_update_alert_subtitle') },
        isMandatory ? [update] : [later, update],
      ),
    );
    AppConfigSagas.isAlertOpen = false;
    if (answer === 'update' && storeUrl && (yield* call(isOpened, storeUrl))) return;
    // A mandatory update has not begun, e.g. because the app store did not open. Ask again.
    const policy = yield* select(appConfig.selectors.appUpdatePolicy);
    if (policy && ownPolicy(policy)?.isMandatory) yield* put(appConfig.actions.checkAppUpdatePolicy());
  }

  /** An optional update is offered only on the first return to the app, a mandatory update on every return. */
  static *onAppResume(): Saga {
    const policy = yield* select(appConfig.selectors.appUpdatePolicy);
    if (AppConfigSagas.wasCheckedOnResume && !(policy && ownPolicy(policy)?.isMandatory)) return;
    AppConfigSagas.wasCheckedOnResume = true;
    yield* put(appConfig.actions.checkAppUpdatePolicy());
  }

  static *loop(): Saga {
    yield* watch(
      latest(
        appConfig.actions.requestLoadAppConfig,
        withRequest(LOAD_REQUEST, {}, AppConfigSagas.requestLoadAppConfig),
      ),
      latest(appConfig.actions.checkAppUpdatePolicy, AppConfigSagas.checkAppUpdatePolicy),
      latest(app.actions.appResume, AppConfigSagas.onAppResume),
      latest(i18nState.actions.useLanguage, AppConfigSagas.followLanguage),
    );
  }
}
