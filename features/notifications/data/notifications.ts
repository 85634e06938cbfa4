import { createSelector } from 'reselect';
import { compareObjects, without } from '@/src/core/objects';
import { action, createReducer } from '@/src/core/slice';
import type { ResultOf } from '@/src/services/graphql';
import * as app from '@/src/state/app';
import type { GET_NOTIFICATIONS, SUBSCRIBES } from './notifications.graphql';

/** A notification as the server returns it. */
export type NotificationRecord = ResultOf<typeof GET_NOTIFICATIONS>['me']['receivedNotifications'][number];

/** A new notification, as its subscription event describes it. `optIn`: whether it gets a popup. */
export type LiveNotification = {
  noId: number;
  optIn: boolean;
  text?: string;
  title: string;
  picUrl?: string;
  redirect?: string;
  ocId?: string;
};

/** The loaded notifications and the unread count. */
export type NotificationsState = {
  /** The newest notifications by id, as far as they are loaded. Persisted until logout. */
  byIds: Readonly<Record<string, NotificationRecord>>;
  /** The number of unread notifications, loaded or not. The server counts up to 100. */
  count: number;
  /** True once the last page has been loaded. */
  isFullLoaded: boolean;
};

export const initialState: NotificationsState = { byIds: {}, count: 0, isFullLoaded: false };

export const actions = {
  /** Loads the notifications and subscribes to new ones. Dispatched at each app start. */
  initNotificationsSubscription: action('init notifications subscriptions'),
  subscribe: action('subscribe to notifications', (subscription: keyof typeof SUBSCRIBES) => ({ subscription })),
  /** Reloads the list and the unread count, which may have changed on another device. */
  reloadNotifications: action('renew notifications'),
  /** Loads the next page of notifications. With `skip` 0, reloads the newest pages of those loaded so far. */
  requestNotifications: action('get notifications', (skip?: number) => ({ skip })),
  requestNotificationsByIds: action('get notifications by ids', (notifIds: readonly number[]) => ({ notifIds })),
  addNotifications: action('add notifications', (notifications: readonly NotificationRecord[]) => ({ notifications })),
  /**
   * Stores the reloaded, newest notifications. Removes those in `held` (ids) that the server no longer has. Keeps those
   * that arrived meanwhile and, unless `isAll`, those that are older than the reloaded ones.
   */
  notificationsReloaded: action(
    'notifications renewed',
    (notifications: readonly NotificationRecord[], held: readonly number[], isAll: boolean) => ({
      notifications,
      held,
      isAll,
    }),
  ),
  setFullLoaded: action('set notifications full loaded', (value: boolean) => ({ value })),
  updateNotificationRead: action('update notification read status', (id: number) => ({ id })),
  requestReadAllNotifications: action('read all notifications', () => ({ at: Date.now() })),
  requestDeleteNotification: action('delete notification', (id: number) => ({ id })),
  getCountNotifications: action('get count notifications'),
  setCount: action('set count', (value: number) => ({ value })),
  addCount: action('add count', (value: number = 1) => ({ value })),
  /** Shows a notification as a popup after a short delay, unless a newer one is announced meanwhile. */
  announceNotification: action('announce notification', (notification: LiveNotification) => notification),
};

const byId = (notifications: readonly NotificationRecord[]) =>
  Object.fromEntries(notifications.map((notification) => [notification.id, notification]));
const timeOf = ({ creationDate }: NotificationRecord) => Date.parse(creationDate) || 0;
const newestFirst = (one: NotificationRecord, other: NotificationRecord) =>
  timeOf(other) - timeOf(one) || other.id - one.id;
const lower = (count: number) => Math.max(0, count - 1);

export const reducer = createReducer(initialState, (on) => {
  on(actions.addNotifications, (state, { notifications }) => ({
    ...state,
    byIds: { ...state.byIds, ...byId(notifications) },
  }));
  on(actions.notificationsReloaded, (state, { notifications, held, isAll }) => {
    const before = new Set(held);
    const last = notifications.at(-1);
    const isOlder = (entry: NotificationRecord) => !isAll && (!last || newestFirst(last, entry) < 0);
    const kept = Object.values(state.byIds).filter((entry) => !before.has(entry.id) || isOlder(entry));
    // Reuse unchanged records, so that their rows don't re-render and they are not persisted again.
    const reloaded = notifications.map((notification) => {
      const known = state.byIds[notification.id];
      return known && compareObjects(known, notification) ? known : notification;
    });
    return { ...state, byIds: { ...byId(kept), ...byId(reloaded) } };
  });
  on(actions.setFullLoaded, (state, { value }) => ({ ...state, isFullLoaded: value }));
  on(actions.updateNotificationRead, (state, { id }) => {
    const notification = state.byIds[id];
    // The notification of a pressed popup may not have loaded yet: change only the unread count.
    if (!notification) return { ...state, count: lower(state.count) };
    if (notification.isRead) return state;
    return { ...state, count: lower(state.count), byIds: { ...state.byIds, [id]: { ...notification, isRead: true } } };
  });
  on(actions.requestReadAllNotifications, (state) => ({
    ...state,
    count: 0,
    byIds: byId(
      Object.values(state.byIds).map((notification) =>
        notification.isRead ? notification : { ...notification, isRead: true },
      ),
    ),
  }));
  on(actions.requestDeleteNotification, (state, { id }) => ({
    ...state,
    count: state.byIds[id]?.isRead === false ? lower(state.count) : state.count,
    byIds: without(state.byIds, String(id)),
  }));
  on(actions.setCount, (state, { value }) => ({ ...state, count: value }));
  on(actions.addCount, (state, { value }) => ({ ...state, count: state.count + value }));
});

type Root = { notifications: NotificationsState };

const byIds = (state: Root) => state.notifications.byIds;
const unread = createSelector([byIds], (all) => Object.values(all).filter(({ isRead }) => !isRead));
/** The request name of the notification list. Screens use it to read the loading state. */
export const LOAD_NOTIFICATIONS = 'load notifications';

export const selectors = {
  /** The ids of the loaded notifications, newest first. */
  notificationIds: createSelector([byIds], (all): readonly number[] =>
    Object.values(all)
      .sort(newestFirst)
      .map(({ id }) => id),
  ),
  notification: (state: Root, id: number): NotificationRecord | undefined => byIds(state)[id],
  unread,
  count: (state: Root) => state.notifications.count,
  isFullLoaded: (state: Root) => state.notifications.isFullLoaded,
  listState: (state: Root & Parameters<typeof app.selectors.listState>[0]) =>
    app.selectors.listState(state, LOAD_NOTIFICATIONS, state.notifications.isFullLoaded),
};
