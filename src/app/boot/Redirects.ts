import * as auth from '@/features/auth/data/auth';
import * as browserAuth from '@/features/auth/data/browserAuth';
import { PushNotificationEvent } from '@/features/notifications/data/PushNotificationEvent';
import * as me from '@/features/people/data/me';
import { onLink, openingLink } from '@/platform/system/links';
import { push } from '@/platform/system/push';
import type { PushData } from '@/platform/system/push.types';
import { NavigationService } from '@/src/core/NavigationService';
import { call, put, select } from '@/src/core/sagas/effects';
import { ask } from '@/src/core/sagas/requests';
import { eventsOf, type Saga, watch } from '@/src/core/sagas/watch';
import { router } from '@/src/services/navigation/router';
import * as app from '@/src/state/app';
import { partnerLogin } from './parseQueryString';

/** `userId`: whom it is for; anybody who signs in without a value. */
type Waiting = { link: string; userId: string | null };

/** Links lead into the app once a user has arrived there; until then the newest one waits, also while that user signs in again. */
export class Redirects {
  private static waiting: Waiting | undefined;
  private static hasUserArrived = false;
  private static userId: string | null = null;
  private static opened: string | undefined;
  private static isOpeningLinkUsed = false;

  /** Deals with the link that opened the app, once in its life. True when that link has signed a user in. */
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
    return loginSuccess.match(outcome);
  }

  static *follow(link: string): Saga {
    const login = (yield* select(auth.selectors.logged)) ? undefined : partnerLogin(link);
    if (login) return void (yield* put(browserAuth.actions.requestDirectLogin(login)));
    yield* Redirects.open(link, yield* select(me.selectors.userId));
  }

  private static *open(link: string, userId: string | null): Saga {
    const action = router.execute(link);
    if (!action) return;
    if (Redirects.hasUserArrived) {
      Redirects.opened = link;
      return void (yield* put(action));
    }
    Redirects.waiting = { link, userId };
    yield* put(app.actions.setStartPage(link));
  }

  /** A push with a `recipientId` opens nothing for other users, and waits while nobody is signed in. */
  static *followPush(data: PushData): Saga {
    const userId = yield* select(me.selectors.userId);
    const recipient = data.recipientId === undefined ? userId : String(data.recipientId);
    const path = PushNotificationEvent.pathOf(data);
    if (path && recipient !== null && (userId === null || userId === recipient)) yield* Redirects.open(path, recipient);
  }

  /** From here on links open at once. Gives the one that waited for this user. */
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

  /** Whoever has to sign in again comes back to the page that is in front, or to the one that is just opening. */
  static comeBack() {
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
