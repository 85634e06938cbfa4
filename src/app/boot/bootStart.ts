import * as auth from '@/features/auth/data/auth';
import * as onboarding from '@/features/auth/data/onboarding';
import * as chatSubscription from '@/features/chat/data/chatSubscription';
import * as notifications from '@/features/notifications/data/notifications';
import * as pushNotifications from '@/features/notifications/data/pushNotifications';
import * as grants from '@/features/people/data/grants';
import * as me from '@/features/people/data/me';
import * as meTags from '@/features/people/data/meTags';
import { userLoads } from '@/features/people/data/userLoads';
import { device } from '@/platform/system/device';
import { environment } from '@/src/core/environment';
import { NavigationService } from '@/src/core/NavigationService';
import { deviceLanguage } from '@/src/core/deviceLanguage';
import type { Action } from '@/src/core/slice';
import { all, call, delay, fork, join, put, race, select, take } from '@/src/core/sagas/effects';
import { allSucceed, ask } from '@/src/core/sagas/requests';
import type { Saga } from '@/src/core/sagas/watch';
import { router } from '@/src/services/navigation/router';
import { revealStartScreen } from '@/src/services/navigation/splashScreen';
import { prefetchStaticAsset } from '@/src/services/staticAssets';
import * as app from '@/src/state/app';
import * as appCache from '@/src/state/appCache';
import * as appConfig from '@/src/state/appConfig';
import * as i18nState from '@/src/state/i18nState';
import * as navigation from '@/src/state/navigation';
import * as stats from '@/src/state/stats';
import * as translation from '@/src/state/translation';
import { loadUser } from './loadUser';
import { retryUntilDone, showStartTrouble } from './retryUntilDone';
import { Redirects } from './Redirects';
import { returnInput } from './unsentFiles';

/** These actions start the GraphQL subscriptions after start-up. Add a feature's subscription here. */
const subscriptionStarters: readonly (() => Action)[] = [
  notifications.actions.initNotificationsSubscription,
  chatSubscription.actions.initChatSubscription,
];
/** After this time, the GraphQL subscriptions start even if the token refresh or the first screen is not done. */
const SUBSCRIPTIONS_TIMEOUT_MS = 3000;

const HOME = '//home';

/** Runs start-up once. On an unexpected error it shows the failure screen, from which the user can restart. */
export function* bootStart(): Saga {
  try {
    yield* call(bootStart2);
  } catch (error) {
    console.error(error);
    yield* put(app.actions.popError(String(error)));
    yield* showStartTrouble('failed');
  }
}

/** All steps from the rehydrated store to the first screen. Waits only for data that is not cached. */
export function* bootStart2(): Saga {
  yield* put(app.actions.popInfo('Start app'));
  yield* put(app.actions.requestStartApp());
  yield* put(stats.actions.init(environment.ENV ?? ''));
  // This comes first, so that a push notification that launched the app can decide which screen opens.
  yield* put(pushNotifications.actions.initializeNotificationsPush(environment.ONE_SIGNAL_APP_ID ?? ''));
  const wasSignedIn = yield* select(auth.selectors.logged);
  if (wasSignedIn) yield* put(auth.actions.forceExpire());
  yield* put(auth.actions.init(environment.AUTH0_DOMAIN!, environment.AUTH0_CLIENT_ID!, environment.AUTH0_REALM!));

  const opening = yield* fork(Redirects.openingLink);
  yield* loadTexts();
  let isSignedIn = wasSignedIn;
  // Wait until the deep link that launched the app is handled, because the link may sign a user in.
  yield* retryUntilDone(function* () {
    isSignedIn = (yield* join(opening)) || wasSignedIn;
    return true;
  });
  yield* put(app.actions.popInfo('initial url done'));
  yield* put(app.actions.popInfo('app config done'));
  yield* checkUpdates();
  yield* put(app.actions.popInfo('update policy done'));
  if (isSignedIn) yield* loadUser();
  yield* put(app.actions.popInfo('app config done'));

  yield* onboard();
  yield* put(app.actions.popInfo('onboarding done'));
  const hasSeenSteps = (yield* select(onboarding.selectors.stepName)) !== null;
  // After a sign-in or onboarding, reload the remote config and the user's tags, which may have changed.
  if (!wasSignedIn || hasSeenSteps) yield* reloadConfigAndTags();
  // `startApp` sends what is unsent, and deletes the files that nothing unsent mentions.
  yield* returnInput();
  yield* openStartPage();
  yield* put(grants.actions.requestLoadGrants());
  yield* put(pushNotifications.actions.completeRegistration());
  yield* put(app.actions.startApp());
  yield* startSubscriptions(revealStartScreen());
}

/** Starts the GraphQL subscriptions once the first screen is visible and the auth token is up to date. */
function* startSubscriptions(firstPaint: Promise<void>): Saga {
  const { checkToken, checkTokenSuccess, refreshTokenSuccess } = auth.actions;
  const token = call(() => ask(checkToken(), [[checkTokenSuccess, refreshTokenSuccess]]));
  yield* race({ isReady: all([token, call(() => firstPaint)]), isLate: delay(SUBSCRIPTIONS_TIMEOUT_MS) });
  for (const begin of subscriptionStarters) yield* put(begin());
}

/** Loads the remote config, then the translations in a language that the config supports. */
function* loadTexts(): Saga {
  const { requestLoadDefaultLanguage, loadDefaultLanguageSuccess, loadLanguagesFail } = translation.actions;
  if (yield* select(i18nState.selectors.currentTranslation)) {
    yield* put(appConfig.actions.requestLoadAppConfig());
    yield* put(requestLoadDefaultLanguage());
    return;
  }
  yield* put(i18nState.actions.useLanguage(deviceLanguage()));
  // Fetch the texts in the device's language at once. The config, which is still loading, probably supports it.
  for (const name of ['translation', 'onboarding']) prefetchStaticAsset(name, device.locale().slice(0, 2));
  yield* retryUntilDone(function* () {
    yield* ask(appConfig.actions.requestLoadAppConfig(), [appConfig.actions.requestLoadAppConfigSuccess]);
    return yield* allSucceed([requestLoadDefaultLanguage(), loadDefaultLanguageSuccess, loadLanguagesFail]);
  });
}

/** Blocks start-up while an app update is mandatory. Checks again if a new remote config changes the update policy. */
function* checkUpdates(): Saga {
  const { checkAppUpdatePolicy, appUpdatePolicyContinue, requestLoadAppConfigSuccess } = appConfig.actions;
  const checked = JSON.stringify(yield* select(appConfig.selectors.appUpdatePolicy));
  yield* fork(function* () {
    yield* take(requestLoadAppConfigSuccess);
    if (JSON.stringify(yield* select(appConfig.selectors.appUpdatePolicy)) !== checked)
      yield* put(checkAppUpdatePolicy());
  });
  yield* ask(checkAppUpdatePolicy(), [appUpdatePolicyContinue]);
}

/** Waits until onboarding is complete. Returns immediately for a user who has already finished it. */
function* onboard(): Saga {
  const { startOnboarding, onboardingComplete, startFlowSuccess, loadFlowFail } = onboarding.actions;
  const completion = yield* fork(function* () {
    yield* take(onboardingComplete);
  });
  yield* retryUntilDone(function* () {
    const [outcome] = yield* ask(startOnboarding(), [[onboardingComplete, startFlowSuccess, loadFlowFail]]);
    return !loadFlowFail.match(outcome);
  });
  yield* join(completion);
}

/** Reloads what a sign-in or onboarding may have changed: the remote config and the user's tags. */
function* reloadConfigAndTags(): Saga {
  yield* put(appConfig.actions.requestLoadAppConfig());
  yield* put(meTags.actions.requestLoadTags());
  if ((yield* select(me.selectors.userId)) !== null) return;
  yield* retryUntilDone(() => allSucceed(userLoads.userId));
}

/** Opens the pending deep link, else the last session's screen, else the configured home screen. */
function* openStartPage(): Saga {
  const link = Redirects.arrive(yield* select(me.selectors.userId));
  const lastPage = yield* select(appCache.selectors.keyValue<string>, appCache.START_PAGE_KEY);
  const { defaultHome } = yield* select(appConfig.selectors.appConfig);
  const pages = [link, lastPage, defaultHome, HOME].filter((page) => typeof page === 'string');
  // A link may lead to a screen that does not exist, because its feature is switched off.
  const page = pages.find((candidate) => NavigationService.hasRoute(router.screenOf(candidate) ?? ''));
  yield* put(app.actions.setStartPage(page ?? HOME));
  yield* put((page && router.execute(page)) || navigation.actions.navigate('appStack'));
}
