import * as auth from '@/features/auth/data/auth';
import * as browserAuth from '@/features/auth/data/browserAuth';
import * as onboarding from '@/features/auth/data/onboarding';
import { PushNotificationEvent } from '@/features/notifications/data/PushNotificationEvent';
import * as me from '@/features/people/data/me';
import { onLink, openingLink } from '@/platform/system/links';
import { push } from '@/platform/system/push';
import type { PushData } from '@/platform/system/push.types';
import { NavigationService } from '@/src/core/NavigationService';
import { call, put, select, spawn, take } from '@/src/core/sagas/effects';
import { ask } from '@/src/core/sagas/requests';
import { eventsOf, type Saga, watch } from '@/src/core/sagas/watch';
import { isCurrentScreenPath } from '@/src/services/navigation/pathTo';
import { router } from '@/src/services/navigation/router';
import * as app from '@/src/state/app';
import { partnerLogin } from './parseQueryString';

/** A deep link to open later. `userId` is the user it is meant for; null means any user. */
type PendingLink = { link: string; userId: string | null };

/** Opens deep links and pressed push notifications. Before start-up has finished, the latest link has to wait. */
export class Redirects {
  private static waiting: PendingLink | undefined;
  private static hasUserArrived = false;
  private static userId: string | null = null;
  private static opened: string | undefined;
  private static isOpeningLinkUsed = false;

  /** Handles the link that launched the app, once per process. Returns true if the link signed a user in. */
  static *openingLink(): Saga<boolean> {
    if (Redirects.isOpeningLinkUsed) return false;
    Redirects.isOpeningLinkUsed = true;
    const link = yield* call(openingLink);
    if (!link) return false;
    const login = (yield* select(auth.selectors.logged)) ? undefined : partnerLogin(link);
    if (!login) {
      yield* Redirects.follow(link);
      return false;
    }
    const { loginSuccess, loginFail } = auth.actions;
    const [outcome] = yield* ask(browserAuth.actions.requestDirectLogin(login), [[loginSuccess, loginFail]]);
    if (loginSuccess.match(outcome)) return true;
    yield* spawn(Redirects.explainFailedLogin);
    return false;
  }

  /** Shows a banner on the welcome screen, because only the sign-in screen shows the error itself. */
  private static *explainFailedLogin(): Saga {
    yield* take(onboarding.actions.startFlowSuccess);
    yield* put(app.actions.requestSetBannerConfig({ type: 'normal', text: 'link_login_failed' }));
  }

  static *follow(link: string): Saga {
    const login = (yield* select(auth.selectors.logged)) ? undefined : partnerLogin(link);
    if (login) return void (yield* put(browserAuth.actions.requestDirectLogin(login)));
    yield* Redirects.open(link, yield* select(me.selectors.userId));
  }

  private static *open(link: string, userId: string | null): Saga {
    const action = router.execute(link);
    if (!action) return;
    // One question is enough for modals inside each other. A link to the screen below them leaves everything open.
    const [mayClose] = NavigationService.modalQuestions;
    if (mayClose && (isCurrentScreenPath(link) || !(yield* call(mayClose)))) return;
    if (Redirects.hasUserArrived) {
      Redirects.opened = link;
      return void (yield* put(action));
    }
    Redirects.waiting = { link, userId };
    yield* put(app.actions.setStartPage(link));
  }

  /** Ignores push notifications for another user. A notification for a signed-out user waits for the sign-in. */
  static *followPush(data: PushData): Saga {
    const userId = yield* select(me.selectors.userId);
    const recipient = data.recipientId === undefined ? userId : String(data.recipientId);
    const path = PushNotificationEvent.pathOf(data);
    if (path && recipient !== null && (userId === null || userId === recipient)) yield* Redirects.open(path, recipient);
  }

  /** Call this with the user's id when start-up has finished. Returns the deep link to open now, if any. */
  static arrive(arrived: string | null): string | undefined {
    Redirects.hasUserArrived = true;
    Redirects.userId = arrived;
    const { link, userId = null } = Redirects.waiting ?? {};
    Redirects.waiting = undefined;
    Redirects.opened = userId === null || userId === arrived ? link : undefined;
    return Redirects.opened;
  }

  static leave() {
    Redirects.hasUserArrived = false;
  }

  /** Call this when the user must sign in again, to return to the current screen afterwards. */
  static rememberCurrentScreen() {
    if (!Redirects.hasUserArrived) return;
    const route = NavigationService.getCurrentRoute();
    const link = route
      ? router.getPathByScreenName(route.name, route.params as Record<string, unknown> | undefined)
      : Redirects.opened;
    if (link) Redirects.waiting = { link, userId: Redirects.userId };
  }

  static *watchRedirect(): Saga {
    yield* watch(eventsOf(onLink, Redirects.follow), eventsOf(push.onOpened, Redirects.followPush));
  }
}
