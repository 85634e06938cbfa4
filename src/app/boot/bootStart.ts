import * as auth from '@/features/auth/data/auth';
import * as onboarding from '@/features/auth/data/onboarding';
import * as chatSubscription from '@/features/chat/data/chatSubscription';
import * as notifications from '@/features/notifications/data/notifications';
import * as pushNotifications from '@/features/notifications/data/pushNotifications';
import * as grants from '@/features/people/data/grants';
import * as me from '@/features/people/data/me';
import * as meTags from '@/features/people/data/meTags';
import { device } from '@/platform/system/device';
import { environment } from '@/src/core/environment';
import { deviceLanguage } from '@/src/core/deviceLanguage';
import type { Action } from '@/src/core/slice';
import { all, call, delay, fork, join, put, race, select, take } from '@/src/core/sagas/effects';
import { ask } from '@/src/core/sagas/requests';
import type { Saga } from '@/src/core/sagas/watch';
import { router } from '@/src/services/navigation/router';
import { uncoverStartPage } from '@/src/services/navigation/uncoverApp';
import { fetchAhead } from '@/src/services/staticAssets';
import * as app from '@/src/state/app';
import * as appCache from '@/src/state/appCache';
import * as appConfig from '@/src/state/appConfig';
import * as i18nState from '@/src/state/i18nState';
import * as navigation from '@/src/state/navigation';
import * as stats from '@/src/state/stats';
import * as translation from '@/src/state/translation';
import { loadUser } from './loadUser';
import { persistently, succeed, tell } from './persistently';
import { Redirects } from './Redirects';

/** What begins for a user who has arrived in the app, in this order. A feature that keeps something live joins here. */
const beginnings: readonly (() => Action)[] = [
  notifications.actions.initNotificationsSubscription,
  chatSubscription.actions.initChatSubscription,
];
/** Milliseconds after which they begin in any case. */
const LIVE_WAIT = 3000;

const HOME = '//home';

/** One start-up. Whatever goes wrong unforeseen, the user is told and can begin again. */
export function* bootStart(): Saga {
  try {
    yield* call(bootStart2);
  } catch (error) {
    console.error(error);
    yield* put(app.actions.popError(String(error)));
    yield* tell('failed');
  }
}

/**
 * From a restored store to the first screen. What the device still holds is used at once and renewed beside; only
 * what it lacks is waited for.
 */
export function* bootStart2(): Saga {
  yield* put(app.actions.popInfo('Start app'));
  yield* put(app.actions.requestStartApp());
  yield* put(stats.actions.init(environment.ENV ?? ''));
  // First of all, so that a push that has started the app is known before its first page opens.
  yield* put(pushNotifications.actions.initializeNotificationsPush(environment.ONE_SIGNAL_APP_ID ?? ''));
  const wasSignedIn = yield* select(auth.selectors.logged);
  if (wasSignedIn) yield* put(auth.actions.forceExpire());
  yield* put(auth.actions.init(environment.AUTH0_DOMAIN!, environment.AUTH0_CLIENT_ID!, environment.AUTH0_REALM!));

  const opening = yield* fork(Redirects.openingLink);
  yield* loadTexts();
  let isSignedIn = wasSignedIn;
  // Signing in with a link may take its time: then the user is told.
  yield* persistently(function* () {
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
  // Whoever closed the app between the first steps is signed in when it opens again, and still new.
  const hasSeenSteps = (yield* select(onboarding.selectors.stepName)) !== null;
  if (!wasSignedIn || hasSeenSteps) yield* welcome();
  yield* openStartPage();
  yield* put(grants.actions.requestLoadGrants());
  yield* put(pushNotifications.actions.completeRegistration());
  yield* put(app.actions.startApp());
  yield* beginLive(uncoverStartPage());
}

/**
 * What is live begins behind the first picture. Each start renews the token, and a new token takes a new connection: so it
 * waits for that as well, and connects once.
 */
function* beginLive(firstPicture: Promise<void>): Saga {
  const { checkToken, checkTokenSuccess, refreshTokenSuccess } = auth.actions;
  const token = call(() => ask(checkToken(), [[checkTokenSuccess, refreshTokenSuccess]]));
  yield* race({ isReady: all([token, call(() => firstPicture)]), isLate: delay(LIVE_WAIT) });
  for (const begin of beginnings) yield* put(begin());
}

/**
 * The configuration names the languages there are, so it comes first. The device's own is most likely one of them: its
 * texts and first steps are asked for meanwhile, because a phone on a slow line waits half a second for each answer.
 */
function* loadTexts(): Saga {
  const { requestLoadDefaultLanguage, loadDefaultLanguageSuccess, loadLanguagesFail } = translation.actions;
  if (yield* select(i18nState.selectors.currentTranslation)) {
    yield* put(appConfig.actions.requestLoadAppConfig());
    yield* put(requestLoadDefaultLanguage());
    return;
  }
  yield* put(i18nState.actions.useLanguage(deviceLanguage()));
  for (const name of ['translation', 'onboarding']) fetchAhead(name, device.locale().slice(0, 2));
  yield* persistently(function* () {
    yield* ask(appConfig.actions.requestLoadAppConfig(), [appConfig.actions.requestLoadAppConfigSuccess]);
    return yield* succeed([requestLoadDefaultLanguage(), loadDefaultLanguageSuccess, loadLanguagesFail]);
  });
}

/** An app that must be updated stays here. A policy that arrives later is checked as well. */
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

/** Ends at once for a user who has been through the steps; for any other when they have. */
function* onboard(): Saga {
  const { startOnboarding, onboardingComplete, startFlowSuccess, loadFlowFail } = onboarding.actions;
  const completion = yield* fork(function* () {
    yield* take(onboardingComplete);
  });
  yield* persistently(function* () {
    const [outcome] = yield* ask(startOnboarding(), [[onboardingComplete, startFlowSuccess, loadFlowFail]]);
    return !loadFlowFail.match(outcome);
  });
  yield* join(completion);
}

/** The configuration can differ for a user who has just signed in, and onboarding has given them tags. */
function* welcome(): Saga {
  yield* put(appConfig.actions.requestLoadAppConfig());
  yield* put(meTags.actions.requestLoadTags());
  if ((yield* select(me.selectors.userId)) !== null) return;
  yield* persistently(() =>
    succeed([me.actions.requestloadUserId(), me.actions.loadUserIdSuccess, me.actions.loadUserIdFail]),
  );
}

/** The link that brought the user, else the page of the last run, else the configured one. */
function* openStartPage(): Saga {
  const link = Redirects.arrive(yield* select(me.selectors.userId));
  const lastPage = yield* select(appCache.selectors.keyValue<string>, appCache.START_PAGE_KEY);
  const { defaultHome } = yield* select(appConfig.selectors.appConfig);
  const pages = [link, lastPage, defaultHome, HOME].filter((page) => typeof page === 'string');
  const page = pages.find((candidate) => router.execute(candidate));
  yield* put(app.actions.setStartPage(page ?? HOME));
  yield* put((page && router.execute(page)) || navigation.actions.navigate('appStack'));
}
