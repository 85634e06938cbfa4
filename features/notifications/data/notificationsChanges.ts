import { put } from '@/src/core/sagas/effects';
import { AuthService } from '@/src/services/AuthService';
import { receivedLength } from '@/src/services/normalizeResponse';
import { Tracker } from '@/src/services/telemetry/Tracker';
import { wish } from '@/src/state/changes';
import * as notifications from './notifications';
import {
  ACTIVE_ALL_NOTIFICATION_PREFERRENCE,
  ACTIVE_NOTIFICATION_PREFERRENCE,
  DELETE_NOTIFICATION,
  GET_NOTIFICATIONS,
  READ_ALL_NOTIFICATIONS,
  READ_NOTIFICATION,
  READ_NOTIFICATIONS,
  UNACTIVE_ALL_NOTIFICATION_PREFERRENCE,
  UNACTIVE_NOTIFICATION_PREFERRENCE,
} from './notifications.graphql';
import * as pushNotifications from './pushNotifications';

/** Reloads the unread count, because other devices may have changed it, too. */
function* recount() {
  yield* put(notifications.actions.getCountNotifications());
}

function* reload() {
  yield* put(notifications.actions.reloadNotifications());
}

export const readNotification = wish('notification read', {
  about: ({ id }: { id: number }) => String(id),
  send: ({ id }, call) => call(READ_NOTIFICATION, { id }),
  accepted: recount,
});

/** If "mark all as read" is sent later than this, notifications that arrived after the press stay unread. */
const READ_ALL_MAX_AGE_MS = 60_000;
export const PAGE_SIZE = 50;

/** A press of "mark all as read" at the time `at`. `until` is the date of the newest notification at that time. */
type ReadAllRequest = { at: number; until: string };

export const readAllNotifications = wish<ReadAllRequest, unknown>('all notifications read', {
  about: () => 'all',
  *send({ at, until }, call) {
    if (Date.now() - at <= READ_ALL_MAX_AGE_MS) return yield* call(READ_ALL_NOTIFICATIONS, {});
    const isNewer = ({ creationDate }: { creationDate: string }) => Date.parse(creationDate) > Date.parse(until);
    const ids: number[] = [];
    for (let skip = 0; ; skip += PAGE_SIZE) {
      const page = yield* AuthService.getService().query(GET_NOTIFICATIONS, { skip, limit: PAGE_SIZE });
      if (!page.ok) return page;
      const found = page.data.me.receivedNotifications;
      if (skip === 0 && !found.some(isNewer)) return yield* call(READ_ALL_NOTIFICATIONS, {});
      ids.push(...found.flatMap((notification) => (isNewer(notification) ? [] : notification.id)));
      if (receivedLength(found) < PAGE_SIZE) return yield* call(READ_NOTIFICATIONS, { ids });
    }
  },
  accepted: recount,
  refused: reload,
});

export const deleteNotification = wish('notification deleted', {
  about: ({ id }: { id: number }) => String(id),
  send: ({ id }, call) => call(DELETE_NOTIFICATION, { notifIds: [id] }),
  accepted: recount,
  refused: reload,
});

/** `before` is the value that the server has. */
type Preference = { notificationName: string; value: boolean; before: boolean };
type NotificationName = 'newComment';

/** All changes to notification settings share one queue, so that the server receives them in order. */
const queue = () => 'preferences';

export const setNotificationPreference = wish<Preference, unknown>('notification preference', {
  about: ({ notificationName }) => notificationName,
  queue,
  send: ({ notificationName, value }, call) =>
    // The cast is safe: the name comes from the server's settings layout, and the server validates it.
    call(value ? ACTIVE_NOTIFICATION_PREFERRENCE : UNACTIVE_NOTIFICATION_PREFERRENCE, {
      notificationName: notificationName as NotificationName,
    }),
  *accepted({ notificationName, value }) {
    Tracker.settings.edit('notifications', { notificationName, value });
  },
  *refused({ notificationName, before }) {
    yield* put(pushNotifications.actions.notificationPreferenceChanged(notificationName, before));
  },
});

export const setAllNotificationPreferences = wish<{ value: boolean }, unknown>('all notification preferences', {
  about: () => 'all',
  queue,
  send: ({ value }, call) =>
    call(value ? ACTIVE_ALL_NOTIFICATION_PREFERRENCE : UNACTIVE_ALL_NOTIFICATION_PREFERRENCE, {}),
});
