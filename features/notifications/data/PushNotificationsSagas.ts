import * as auth from '@/features/auth/data/auth';
import * as me from '@/features/people/data/me';
import * as meProfile from '@/features/people/data/meProfile';
import { askUser } from '@/platform/system/alert';
import { permissions } from '@/platform/system/permissions';
import { push } from '@/platform/system/push';
import { call, delay, put, select } from '@/src/core/sagas/effects';
import { ask } from '@/src/core/sagas/requests';
import { every, latest, type Saga, watch } from '@/src/core/sagas/watch';
import * as app from '@/src/state/app';
import { pendingChangesSince, save } from '@/src/state/changes';
import * as i18nState from '@/src/state/i18nState';
import { setAllNotificationPreferences, setNotificationPreference } from './notificationsChanges';
import { actions, selectors } from './pushNotifications';

type Request<Name extends keyof typeof actions> = ReturnType<(typeof actions)[Name]>;

/** Debounce delay: if several notification settings change at once, the permission is checked only once. */
const PERMISSION_DEBOUNCE_MS = 20;

/** Manages the push permission, the user's registration with the push service, and the notification settings. */
export class PushNotificationsSagas {
  static *initialize({ payload: { APP_ID } }: Request<'initializeNotificationsPush'>): Saga {
    yield* call(() => push.start(APP_ID));
  }

  static *promptPermissionsOnIOS(): Saga {
    const isGranted = yield* call(push.askPermission);
    yield* put(isGranted ? actions.promptPermissionsOnIOSGranted() : actions.promptPermissionsOnIOSNotGranted());
  }

  private static *isPromptGranted(): Saga<boolean> {
    const { promptPermissionsOnIOS, promptPermissionsOnIOSGranted, promptPermissionsOnIOSNotGranted } = actions;
    const [outcome] = yield* ask(promptPermissionsOnIOS(), [
      [promptPermissionsOnIOSGranted, promptPermissionsOnIOSNotGranted],
    ]);
    return promptPermissionsOnIOSGranted.match(outcome);
  }

  static *checkPermissions({ payload }: Request<'checkPushNotificationsPermission'>): Saga {
    yield* delay(PERMISSION_DEBOUNCE_MS);
    const isAllowed = (yield* call(push.isSubscribed)) || (yield* PushNotificationsSagas.isPromptGranted());
    yield* put(
      isAllowed
        ? actions.checkPushNotificationsPermissionSuccess()
        : actions.checkPushNotificationsPermissionFailed(payload),
    );
  }

  static *checkPermissionsFailed({
    payload: { goToSettingsIfOptout },
  }: Request<'checkPushNotificationsPermissionFailed'>): Saga {
    if (!goToSettingsIfOptout) return;
    const t = yield* select(i18nState.selectors.translator);
    const text = (name: string) => t(`push_notification_permission_is_off_alert_${name}`);
    const answer = yield* call(() =>
      askUser({ title: text('title'), message: text('message') }, [
        { answer: 'stay', label: text('button_cancel'), isCancel: true },
        { answer: 'activate', label: text('button_activate') },
      ]),
    );
    if (answer === 'activate') yield* call(permissions.openNotificationSettings);
  }

  /** Checks the push permission, prompting if needed, and returns whether it is granted. */
  private static *isAllowed(goToSettingsIfOptout: boolean): Saga<boolean> {
    const {
      checkPushNotificationsPermission,
      checkPushNotificationsPermissionSuccess,
      checkPushNotificationsPermissionFailed,
    } = actions;
    const outcomes = [[checkPushNotificationsPermissionSuccess, checkPushNotificationsPermissionFailed]] as const;
    const [outcome] = yield* ask(checkPushNotificationsPermission({ goToSettingsIfOptout }), outcomes);
    return checkPushNotificationsPermissionSuccess.match(outcome);
  }

  static *tagAfterAuthentification(): Saga {
    const userId = yield* select(me.selectors.userId);
    if (userId === null) return;
    const { lang } = yield* select(meProfile.selectors.profile);
    yield* call(() => push.setUser(userId));
    yield* put(actions.setTags({ userId, lang: lang || 'en', loggedIn: true }));
  }

  static *setTags({ payload: tags }: Request<'setTags'>): Saga {
    yield* call(() => push.addTags(tags));
  }

  /** Unregisters the user from the push service, so that the device's next user does not get their notifications. */
  static *tagAfterUnauthentificated(): Saga {
    yield* call(() => push.setUser());
    yield* put(actions.setTags({ loggedIn: false }));
  }

  static *completeRegistration(): Saga {
    yield* put(actions.tagAfterAuthentification());
    if (yield* select(auth.selectors.hasEverBeenAuthentificated)) return;
    yield* put(actions.syncServerNotificationsPreferencesWithDevicePermission());
    yield* put(auth.actions.flagHasEverBeenAuthentificatedToTrue());
    yield* put(app.actions.requestAppPermissions());
  }

  /** Sets all notification settings to match the push permission. Skipped if some settings are on and others off. */
  static *syncServerNotificationsPreferencesWithDevicePermission(): Saga {
    const isAllowed = yield* PushNotificationsSagas.isAllowed(false);
    const values = new Set(Object.values(yield* select(selectors.preferences)));
    if (values.size < 2) yield* put(actions.updateServerNotificationsPreferences(isAllowed));
  }

  static *updateServerNotificationsPreferences({
    payload: { permissionGranted },
  }: Request<'updateServerNotificationsPreferences'>): Saga {
    yield* save(setAllNotificationPreferences, { value: permissionGranted });
  }

  static *requestUpdateNotificationPreference({
    payload: { notificationName, value },
  }: Request<'requestUpdateNotificationPreference'>): Saga {
    if (!notificationName) return;
    const shown = yield* select(selectors.notificationPreference, notificationName);
    const pending = (yield* pendingChangesSince(setNotificationPreference, Infinity))[notificationName];
    yield* put(actions.notificationPreferenceChanged(notificationName, value));
    if (yield* PushNotificationsSagas.isAllowed(true))
      yield* save(setNotificationPreference, { notificationName, value, before: pending?.before ?? shown });
    else yield* put(actions.notificationPreferenceChanged(notificationName, shown));
  }

  static *loop(): Saga {
    yield* watch(
      latest(actions.initializeNotificationsPush, PushNotificationsSagas.initialize),
      latest(actions.promptPermissionsOnIOS, PushNotificationsSagas.promptPermissionsOnIOS),
      latest(actions.checkPushNotificationsPermission, PushNotificationsSagas.checkPermissions),
      latest(actions.checkPushNotificationsPermissionFailed, PushNotificationsSagas.checkPermissionsFailed),
      latest(actions.tagAfterAuthentification, PushNotificationsSagas.tagAfterAuthentification),
      latest(actions.tagAfterUnauthentificated, PushNotificationsSagas.tagAfterUnauthentificated),
      every(actions.setTags, PushNotificationsSagas.setTags),
      latest(actions.completeRegistration, PushNotificationsSagas.completeRegistration),
      latest(
        actions.syncServerNotificationsPreferencesWithDevicePermission,
        PushNotificationsSagas.syncServerNotificationsPreferencesWithDevicePermission,
      ),
      every(actions.updateServerNotificationsPreferences, PushNotificationsSagas.updateServerNotificationsPreferences),
      every(actions.requestUpdateNotificationPreference, PushNotificationsSagas.requestUpdateNotificationPreference),
    );
  }
}
