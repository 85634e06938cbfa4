/*
 * Holds the user's notification preferences as a map from name to on or off, and declares the
 * actions that push handling runs on. Three of these actions change the map: one replaces it, one
 * sets a single entry and one sets every entry alike. The others pass the reducer without effect
 * and serve only as messages. The selectors read the map from the `pushNotifications` part of the
 * state.
 */
import { action, createReducer } from '@/src/core/slice';

export type Preferences = Readonly<Record<string, boolean>>;

/** The user's notification preferences, keyed by the server's notification type. Persisted until logout. */
export type PushNotificationsState = { notificationsPreferences: Preferences };

export const initialState: PushNotificationsState = { notificationsPreferences: {} };

type Check = { goToSettingsIfOptout?: boolean };
/**
 * Both defaults are needed: called with no argument or with an empty object, it still yields
 * `goToSettingsIfOptout: false`, so the payload carries a definite value.
 */
const checked = ({ goToSettingsIfOptout = false }: Check = {}) => ({ goToSettingsIfOptout });

export const actions = {
  initializeNotificationsPush: action('Push notifications initialize', (APP_ID: string) => ({ APP_ID })),
  /** Registers the user for push notifications on this device. Dispatched at each app start. */
  completeRegistration: action('Push notifications complete registration'),
  /** Shows the system prompt for push permission. Despite the name, this also works on Android. */
  promptPermissionsOnIOS: action('Push notifications promptPermissionsOnIOS'),
  promptPermissionsOnIOSGranted: action('Push notifications promptPermissionsOnIOSGranted'),
  promptPermissionsOnIOSNotGranted: action('Push notifications promptPermissionsOnIOSNotGranted'),
  /** Checks or requests the push permission. If denied, `goToSettingsIfOptout` offers to open the phone's settings. */
  checkPushNotificationsPermission: action('Push notifications checkPushNotificationsPermission', checked),
  checkPushNotificationsPermissionSuccess: action('Push notifications checkPushNotificationsPermissionSuccess'),
  checkPushNotificationsPermissionFailed: action('Push notifications checkPushNotificationsPermissionFailed', checked),
  setTags: action('Push notifications setTags', (tags: Readonly<Record<string, string | boolean>>) => tags),
  tagAfterAuthentification: action('Push notifications tag the user after auth'),
  tagAfterUnauthentificated: action('Push notifications tag the user after unauth'),
  syncServerNotificationsPreferencesWithDevicePermission: action(
    'Push notifications sync with server for notifications-preferences',
  ),
  loadProfileSuccess: action('load notification preferences', (notificationsPreferences: Preferences) => ({
    notificationsPreferences,
  })),
  requestUpdateNotificationPreference: action(
    'update notification preference',
    (notificationName: string, value: boolean) => ({ notificationName, value }),
  ),
  notificationPreferenceChanged: action(
    'notification preference changed',
    (notificationName: string, value: boolean) => ({ notificationName, value }),
  ),
  updateServerNotificationsPreferences: action(
    'update server notification preferences',
    (permissionGranted: boolean) => ({ permissionGranted }),
  ),
};

export const reducer = createReducer(initialState, (on) => {
  // The payload has the shape of the state and replaces it whole, so a name missing from the
  // loaded map is gone afterwards.
  on(actions.loadProfileSuccess, (_, loaded) => loaded);
  // Also undoes a refused change: if the server rejects a switch from false to true,
  // `setNotificationPreference` dispatches this with `before`, and the entry is false again.
  on(actions.notificationPreferenceChanged, ({ notificationsPreferences }, { notificationName, value }) => ({
    notificationsPreferences: { ...notificationsPreferences, [notificationName]: value },
  }));
  // Touches only names that are already there: `{ a: true, b: false }` with permission denied
  // becomes `{ a: false, b: false }`, while an empty map stays empty until preferences are loaded.
  on(actions.updateServerNotificationsPreferences, ({ notificationsPreferences }, { permissionGranted }) => ({
    notificationsPreferences: Object.fromEntries(
      Object.keys(notificationsPreferences).map((name) => [name, permissionGranted]),
    ),
  }));
});

type Root = { pushNotifications: PushNotificationsState };

const preferences = (state: Root) => state.pushNotifications.notificationsPreferences;

export const selectors = {
  preferences,
  // A name that isn't in the map, as before the first load, reads as false. So does an inherited
  // one such as `toString`.
  notificationPreference: (state: Root, notificationName: string) =>
    Object.hasOwn(preferences(state), notificationName) && preferences(state)[notificationName] === true,
};
