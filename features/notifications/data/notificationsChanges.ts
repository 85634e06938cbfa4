import { success } from '@/src/core/callResult';
import { put } from '@/src/core/sagas/effects';
import { Tracker } from '@/src/services/telemetry/Tracker';
import { wish } from '@/src/state/changes';
import * as notifications from './notifications';
import {
  ACTIVE_ALL_NOTIFICATION_PREFERRENCE,
  ACTIVE_NOTIFICATION_PREFERRENCE,
  DELETE_NOTIFICATION,
  READ_ALL_NOTIFICATIONS,
  READ_NOTIFICATION,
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

/** If "mark all as read" is sent later than this, only the notifications that the user saw are marked. */
const READ_ALL_MAX_AGE_MS = 60_000;

/** A press of "mark all as read" at the time `at`. */
type ReadAllRequest = {
  /** The loaded notifications that were unread when the user pressed the button. */
  ids: number[];
  at: number;
  /** The newest loaded notification's creation date. Until the server confirms, only newer ones show as unread. */
  until: string;
};

export const readAllNotifications = wish<ReadAllRequest, unknown>('all notifications read', {
  about: () => 'all',
  *send({ ids, at }, call) {
    if (Date.now() - at <= READ_ALL_MAX_AGE_MS) return yield* call(READ_ALL_NOTIFICATIONS, {});
    // New notifications may have arrived since the press, so mark only the notifications that the user saw.
    for (const id of ids) {
      const result = yield* call(READ_NOTIFICATION, { id });
      if (!result.ok) return result;
    }
    return success(undefined);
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
