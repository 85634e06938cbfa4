import * as auth from '@/features/auth/data/auth';
import * as browserAuth from '@/features/auth/data/browserAuth';
import { PushNotificationEvent } from '@/features/notifications/data/PushNotificationEvent';
import * as me from '@/features/people/data/me';
import { onLink, openingLink } from '@/platform/links';
import { push } from '@/platform/push';
import type { PushData } from '@/platform/push.types';
import { call, put, select } from '@/src/core/tasks/effects';
import { ask } from '@/src/core/tasks/requests';
import { eventsOf, type Steps, watch } from '@/src/core/tasks/watch';
import { router } from '@/src/services/navigation/router';
import * as app from '@/src/state/app';
import { partnerLogin } from './parseQueryString';

/** Links lead into the app once a user has arrived there; until then the newest one waits. */
export class Redirects {
  private static waitingLink: string | undefined;
  private static hasUserArrived = false;
  private static isOpeningLinkUsed = false;

  /** Deals with the link that opened the app, once in its life. True when that link has signed a user in. */
  static *openingLink(): Steps<boolean> {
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

  static *follow(link: string): Steps {
    const login = (yield* select(auth.selectors.logged)) ? undefined : partnerLogin(link);
    if (login) return void (yield* put(browserAuth.actions.requestDirectLogin(login)));
    const action = router.execute(link);
    if (!action) return;
    if (Redirects.hasUserArrived) return void (yield* put(action));
    Redirects.waitingLink = link;
    yield* put(app.actions.setStartPage(link));
  }

  /** Pushes are for the user whose device this is: while nobody is signed in they lead nowhere. */
  static *followPush(data: PushData): Steps {
    if (!(yield* select(auth.selectors.logged))) return;
    const path = PushNotificationEvent.pathOf(data, yield* select(me.selectors.userId));
    if (path) yield* Redirects.follow(path);
  }

  /** From here on links open at once. Gives the one that waited. */
  static arrive(): string | undefined {
    Redirects.hasUserArrived = true;
    return Redirects.forget();
  }

  static leave() {
    Redirects.hasUserArrived = false;
  }

  static forget(): string | undefined {
    const link = Redirects.waitingLink;
    Redirects.waitingLink = undefined;
    return link;
  }

  static *watchRedirect(): Steps {
    yield* watch(eventsOf(onLink, Redirects.follow), eventsOf(push.onOpened, Redirects.followPush));
  }
}
