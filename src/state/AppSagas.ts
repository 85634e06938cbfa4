import { askUser } from '@/platform/system/alert';
import { onAppState } from '@/platform/system/appState';
import { keyValue } from '@/platform/storage/keyValue';
import { clearCacheFolders } from '@/platform/files/cacheFolders';
import * as pushNotifications from '@/features/notifications/data/pushNotifications';
import * as meTags from '@/features/people/data/meTags';
import { userLoads } from '@/features/people/data/userLoads';
import { call, delay, put, select } from '@/src/core/sagas/effects';
import { allSucceed } from '@/src/core/sagas/requests';
import { eventsOf, latest, type Saga, watch } from '@/src/core/sagas/watch';
import { Tracker } from '@/src/services/telemetry/Tracker';
import * as app from './app';
import * as appConfig from './appConfig';
import * as i18nState from './i18nState';

const BANNER_DURATION_MS = 2500;
/** A short pause for work that is still in progress, e.g. before a logout clears the storage. */
const GRACE_PERIOD_MS = 500;

/** App-wide sagas: foreground and background changes, transient banners, tracking consent and logout. */
export class AppSagas {
  private static lastState = 'inactive';

  /** The app counts as paused only in the background, not while e.g. a system panel covers it ("inactive"). */
  static *appStateChanged(state: string): Saga {
    const wasAway = AppSagas.lastState !== 'active';
    AppSagas.lastState = state;
    if (state === 'active' && wasAway) yield* put(app.actions.appResume());
    if (state === 'background') yield* put(app.actions.appPause());
  }

  static *requestSetBannerConfig({ payload: { config } }: ReturnType<typeof app.actions.requestSetBannerConfig>): Saga {
    const shown: app.BannerConfig = { ...config, isTransient: true };
    yield* put(app.actions.setBannerConfig(shown));
    try {
      yield* delay(BANNER_DURATION_MS);
    } finally {
      // Hides the toast, unless another banner has replaced it. Also runs if a logout cancels this saga.
      if ((yield* select(app.selectors.bannerConfig)) === shown) yield* put(app.actions.setBannerConfig());
    }
  }

  /** Asks a user who has opted out of tracking whether they still want to opt out. */
  static *requestAppPermissions(): Saga {
    const { userDenyTracking } = yield* select(appConfig.selectors.appConfig);
    if (!userDenyTracking) return;
    if ((yield* select(meTags.selectors.tagIds)).length === 0) {
      if (!(yield* allSucceed(userLoads.tags))) return;
    }
    const tagId = String(userDenyTracking);
    if (!(yield* select(meTags.selectors.tagIds)).includes(tagId)) return;

    const texts = (yield* select(i18nState.selectors.currentTranslation)) ?? {};
    const question = {
      title: texts.app_tracking_title ?? 'Tracking Title',
      message: texts.app_tracking_description ?? 'Tracking Description',
    };
    const answer = yield* call(() =>
      askUser(question, [
        { answer: 'refuse', label: texts.app_tracking_cancel ?? 'Cancel', isCancel: true },
        { answer: 'accept', label: texts.app_tracking_accept ?? 'Accept' },
      ]),
    );
    if (answer === 'accept') yield* put(meTags.actions.requestSwitchTag(tagId, false));
  }

  static *logout({ payload: { reason } }: ReturnType<typeof app.actions.logout>): Saga {
    console.info('LOGOUT with reason:', reason);
    Tracker.settings.click('log out');
    clearCacheFolders();
    yield* put(pushNotifications.actions.tagAfterUnauthentificated());
    yield* delay(GRACE_PERIOD_MS);
    yield* call(() => keyValue.clear());
  }

  static *loop(): Saga {
    yield* watch(
      eventsOf(onAppState, AppSagas.appStateChanged),
      latest(app.actions.logout, AppSagas.logout),
      latest(app.actions.requestSetBannerConfig, AppSagas.requestSetBannerConfig),
      latest(app.actions.requestAppPermissions, AppSagas.requestAppPermissions),
    );
  }
}
