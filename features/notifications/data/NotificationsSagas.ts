import * as ci from '@/features/ask/data/ci';
import * as auth from '@/features/auth/data/auth';
import * as conversations from '@/features/chat/data/conversations';
import { isShownInRoom } from '@/features/chat/data/isBeingRead';
import * as comments from '@/features/content/data/comments';
import { type CallResult, success } from '@/src/core/callResult';
import { AppConstants } from '@/src/core/constants';
import { NavigationService } from '@/src/core/NavigationService';
import { delay, flushFrom, put, select, takeFrom } from '@/src/core/sagas/effects';
import { withRequest } from '@/src/core/sagas/requests';
import { contained, every, eventsOf, latest, latestBy, type Saga, watch } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import type { ResultOf } from '@/src/services/graphql';
import { liveEvents } from '@/src/services/liveEvents';
import { isCurrentScreenPath, pathTo } from '@/src/services/navigation/pathTo';
import { receivedLength } from '@/src/services/normalizeResponse';
import * as app from '@/src/state/app';
import { pendingChangesSince, save } from '@/src/state/changes';
import * as stats from '@/src/state/stats';
import {
  actions,
  type LiveNotification,
  LOAD_NOTIFICATIONS,
  type NotificationRecord,
  selectors,
} from './notifications';
import { GET_COUNT, GET_NOTIFICATIONS, SUBSCRIBES } from './notifications.graphql';
import { deleteNotification, PAGE_SIZE, readAllNotifications, readNotification } from './notificationsChanges';
import { isShownOnScreen, type Screen } from './isShownOnScreen';

type Request<Name extends keyof typeof actions> = ReturnType<(typeof actions)[Name]>;
type SubscriptionEvent = {
  [Name in keyof typeof SUBSCRIBES]?: ResultOf<(typeof SUBSCRIBES)[Name]>[Name &
    keyof ResultOf<(typeof SUBSCRIBES)[Name]>];
};

/** The maximum number of notifications to reload when the user returns to the app. */
const MAX_REFRESH_SIZE = 200;
const REFRESH_DEBOUNCE_MS = 300;
/** Subscription events within this interval are handled as one batch. */
const BATCH_WINDOW_MS = 100;
const POP_UP_DELAY_MS = 1000;

/** Applies the user's changes since the request, e.g. deletions, because the response may not include them yet. */
function* reapplyChanges(
  notifications: readonly NotificationRecord[],
  since: number,
): Saga<readonly NotificationRecord[]> {
  const read = yield* pendingChangesSince(readNotification, since);
  const deleted = yield* pendingChangesSince(deleteNotification, since);
  const { all } = yield* pendingChangesSince(readAllNotifications, since);
  const isReadByMe = ({ id, creationDate }: NotificationRecord) =>
    Object.hasOwn(read, id) || (all !== undefined && Date.parse(creationDate) <= Date.parse(all.until));
  return notifications
    .filter(({ id }) => id != null && !Object.hasOwn(deleted, id))
    .map((notification) =>
      !notification.isRead && isReadByMe(notification) ? { ...notification, isRead: true } : notification,
    );
}

/** Loads the notifications, subscribes to new ones, and tells the server which ones were read or deleted. */
export class NotificationsSagas {
  static *initNotificationsSubscription(): Saga {
    yield* put(actions.reloadNotifications());
    for (const name of Object.keys(SUBSCRIBES) as (keyof typeof SUBSCRIBES)[]) yield* put(actions.subscribe(name));
  }

  static *reload(): Saga {
    yield* delay(REFRESH_DEBOUNCE_MS);
    if (!(yield* select(auth.selectors.logged))) return;
    yield* put(actions.requestNotifications(0));
    yield* put(actions.getCountNotifications());
  }

  static getNotifications = withRequest(
    LOAD_NOTIFICATIONS,
    {},
    function* ({ payload: { skip } }: Request<'requestNotifications'>): Saga<CallResult> {
      if (skip === 0) return yield* NotificationsSagas.refresh();
      const held = yield* select(selectors.notificationIds);
      const page = yield* NotificationsSagas.loadPage(skip ?? held.length);
      if (!page.ok) return page;
      yield* put(actions.addNotifications(page.data.notifications));
      yield* put(actions.setFullLoaded(page.data.isLast));
      return page;
    },
  );

  private static *loadPage(skip: number) {
    const since = Date.now();
    const result = yield* AuthService.getService().query(GET_NOTIFICATIONS, { skip, limit: PAGE_SIZE });
    if (!result.ok) return result;
    const { receivedNotifications } = result.data.me;
    const notifications = yield* reapplyChanges(receivedNotifications, since);
    return success({ notifications, isLast: receivedLength(receivedNotifications) < PAGE_SIZE });
  }

  /**
   * Reloads the newest pages, up to a maximum. Older notifications stay, so that the list keeps its scroll position,
   * unless some that the device has never loaded are missing before them.
   */
  private static *refresh(): Saga<CallResult> {
    const held = yield* select(selectors.notificationIds);
    const found: NotificationRecord[] = [];
    for (let skip = 0; ; skip += PAGE_SIZE) {
      const page = yield* NotificationsSagas.loadPage(skip);
      if (!page.ok) return page;
      const { notifications, isLast } = page.data;
      found.push(...notifications);
      const count = skip + PAGE_SIZE;
      const meetsHeld = held.length === 0 || held.some((id) => id === found.at(-1)?.id);
      const isDone = isLast || (meetsHeld && count >= held.length) || count >= MAX_REFRESH_SIZE;
      yield* put(actions.notificationsReloaded(found, held, isLast || (isDone && !meetsHeld)));
      if (!isDone) continue;
      yield* put(actions.setFullLoaded(isLast));
      return page;
    }
  }

  static *getNotificationsByIds({ payload: { notifIds } }: Request<'requestNotificationsByIds'>): Saga {
    const since = Date.now();
    const result = yield* AuthService.getService().query(GET_NOTIFICATIONS, { notifIds: [...notifIds] });
    if (!result.ok) return;
    yield* put(actions.addNotifications(yield* reapplyChanges(result.data.me.receivedNotifications, since)));
    const screen = NavigationService.getCurrentRoute();
    if (!screen || !(yield* NotificationsSagas.markReadOnScreen(screen))) return;
    const { docId, questionId } = { ...screen.params } as Record<string, unknown>;
    if (screen.name === 'comments') yield* put(comments.actions.loadComments(String(docId)));
    if (screen.name === 'question') yield* put(ci.actions.requestQuestion(String(questionId)));
  }

  /** Marks the notifications about the given screen's content as read. Returns false if none were unread. */
  private static *markReadOnScreen(screen: Screen): Saga<boolean> {
    const unread = yield* select(selectors.unread);
    const seen = unread.filter((notification) => isShownOnScreen(notification, screen));
    for (const { id } of seen) yield* put(actions.updateNotificationRead(id));
    return seen.length > 0;
  }

  static *handlePageView({ payload: { pageName, params } }: ReturnType<typeof stats.actions.trackPage>): Saga {
    yield* NotificationsSagas.markReadOnScreen({ name: pageName, params: params ?? undefined });
    yield* NotificationsSagas.closeRedundantPopUp();
  }

  private static *closeRedundantPopUp(): Saga {
    const { redirect, action, templateProps } = (yield* select(app.selectors.popUpConfig)) ?? {};
    if (!action || !actions.updateNotificationRead.match(action)) return;
    if (
      yield* NotificationsSagas.isPopUpRedundant(action.payload.id, redirect, templateProps?.ocId as string | undefined)
    )
      yield* put(app.actions.setNotificationPopUp());
  }

  /** Whether a notification needs no popup: the user has read it, or sees its subject or the notification list. */
  private static *isPopUpRedundant(id: number, redirect?: string, ocId?: string): Saga<boolean> {
    if ((yield* select(selectors.notification, id))?.isRead) return true;
    if (ocId && (yield* isShownInRoom(ocId))) return true;
    return (
      NavigationService.getCurrentRoute()?.name === 'notifications' ||
      (redirect !== undefined && isCurrentScreenPath(redirect))
    );
  }

  /** Loads the unread count. Ignores the response if it is older than the user's last change. */
  static *getCount(): Saga {
    const since = Date.now();
    const result = yield* AuthService.getService().query(GET_COUNT);
    if (!result.ok) return;
    for (const change of [readNotification, readAllNotifications, deleteNotification]) {
      if (Object.keys(yield* pendingChangesSince<never, unknown>(change as never, since)).length > 0) return;
    }
    yield* put(actions.setCount(result.data.me.countUnreadNotifications));
  }

  static *updateNotificationRead({ payload: { id } }: Request<'updateNotificationRead'>): Saga {
    yield* save(readNotification, { id });
  }

  static *readAllNotifications({ payload: { at } }: Request<'requestReadAllNotifications'>): Saga {
    const [newest = 0] = yield* select(selectors.notificationIds);
    const until = (yield* select(selectors.notification, newest))?.creationDate ?? '';
    yield* save(readAllNotifications, { at, until });
  }

  static *deleteNotification({ payload: { id } }: Request<'requestDeleteNotification'>): Saga {
    yield* save(deleteNotification, { id });
  }

  /** Handles subscription events until the user signs out. Subscribing again replaces the running subscription. */
  static *subscribe({ payload: { subscription } }: Request<'subscribe'>): Saga {
    const events = liveEvents(subscription, SUBSCRIBES[subscription]);
    try {
      while (true) {
        const first = yield* takeFrom(events);
        yield* delay(BATCH_WINDOW_MS);
        yield* contained(NotificationsSagas.handleEvents, [first, ...(yield* flushFrom(events))]);
      }
    } finally {
      events.close();
    }
  }

  /** Handles a batch of subscription events. Only the last notification that wants a popup (`optIn`) gets a popup. */
  static *handleEvents(events: readonly { data?: unknown }[]): Saga {
    const announced = events.flatMap(({ data }) => parseEvent((data ?? {}) as SubscriptionEvent) ?? []);
    if (announced.length === 0) return;
    yield* put(actions.addCount(announced.length));
    // A count that was loading meanwhile may or may not include these notifications. This request replaces it.
    yield* put(actions.getCountNotifications());
    // Load the new notifications by id, or reload the whole list if there are too many.
    const isMany = announced.length > PAGE_SIZE;
    yield* put(
      isMany ? actions.requestNotifications(0) : actions.requestNotificationsByIds(announced.map(({ noId }) => noId)),
    );
    const shown = announced.findLast(({ optIn }) => optIn);
    if (shown && !(yield* NotificationsSagas.isPopUpRedundant(shown.noId, shown.redirect, shown.ocId)))
      yield* put(actions.announceNotification(shown));
  }

  static *sendNotificationOptIn({ payload }: Request<'announceNotification'>): Saga {
    const { noId, redirect, ...templateProps } = payload;
    yield* delay(POP_UP_DELAY_MS);
    if (yield* NotificationsSagas.isPopUpRedundant(noId, redirect, templateProps.ocId)) return;
    const action = actions.updateNotificationRead(noId);
    yield* put(
      app.actions.setNotificationPopUp({
        template: 'NotificationComponent',
        templateProps,
        timer: AppConstants.NOTIF_TIMER,
        redirect,
        action,
      }),
    );
  }

  static *loop(): Saga {
    yield* watch(
      latest(actions.initNotificationsSubscription, NotificationsSagas.initNotificationsSubscription),
      latestBy(actions.subscribe, ({ payload }) => payload.subscription, NotificationsSagas.subscribe),
      latest([actions.reloadNotifications, app.actions.appResume], NotificationsSagas.reload),
      // Events are lost while the subscription socket is disconnected, so reload the notifications on reconnect.
      eventsOf<string>((emit) => AuthService.getService().onConnected(() => emit('connected')), reloadAll),
      latest(actions.requestNotifications, NotificationsSagas.getNotifications),
      every(actions.requestNotificationsByIds, NotificationsSagas.getNotificationsByIds),
      latest(actions.getCountNotifications, NotificationsSagas.getCount),
      latest(actions.announceNotification, NotificationsSagas.sendNotificationOptIn),
      every(stats.actions.trackPage, NotificationsSagas.handlePageView),
      // A new game is posted in its conversation after its players are notified, so its popup may come first.
      every(
        [conversations.actions.addIncomingMessage, conversations.actions.addMessages],
        NotificationsSagas.closeRedundantPopUp,
      ),
      every(actions.updateNotificationRead, NotificationsSagas.updateNotificationRead),
      every(actions.requestReadAllNotifications, NotificationsSagas.readAllNotifications),
      every(actions.requestDeleteNotification, NotificationsSagas.deleteNotification),
    );
  }
}

function* reloadAll(): Saga {
  yield* put(actions.reloadNotifications());
}

/** Parses a subscription event. Returns undefined if it has no payload. */
function parseEvent({ OCNotification, DOCNotification }: SubscriptionEvent): LiveNotification | undefined {
  const event = OCNotification ?? DOCNotification;
  if (!event) return undefined;
  const [object, document] = [OCNotification?.coreObjects[0], DOCNotification?.documents[0]];
  const subject = object ?? document;
  const documentPage = event.notificationType === 'newComment' ? 'comments' : DOCNotification?.type;
  const redirect = object
    ? pathTo(OCNotification!.notion, object.ocId)
    : document && pathTo(documentPage!, document.docId);
  return {
    noId: event.noId,
    optIn: event.optIn && subject !== undefined,
    title: subject?.title ?? '',
    picUrl: event.author?.pic,
    text: event.contents[0]?.value,
    redirect: event.doRedirect ? redirect : undefined,
    ocId: object?.ocId,
  };
}
