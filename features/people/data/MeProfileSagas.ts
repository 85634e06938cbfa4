import { imagePickerOptions } from '@/features/media/data/imagePickerOptions';
import { takeAndUpload } from '@/features/media/data/takeAndUpload';
import * as pushNotifications from '@/features/notifications/data/pushNotifications';
import { setNotificationPreference } from '@/features/notifications/data/notificationsChanges';
import { type CallResult, fail } from '@/src/core/callResult';
import { put, select } from '@/src/core/sagas/effects';
import { ask, withRequest } from '@/src/core/sagas/requests';
import { latest, queueBy, type Saga, watch } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import { isGraphQLName } from '@/src/services/graphqlText';
import { Tracker } from '@/src/services/telemetry/Tracker';
import { pendingChangesSince } from '@/src/state/changes';
import * as appConfig from '@/src/state/appConfig';
import * as translation from '@/src/state/translation';
import { createGetMeProfile, createUpdateMeProfile } from './me.graphql';
import { actions, type MeProfile, selectors } from './meProfile';

type Variables = Readonly<Record<string, unknown>>;
type PictureRequest = ReturnType<typeof actions.requestUploadPicture>;
type Update = ReturnType<typeof actions.requestUpdateProfile>;
type Preference = { type: string; status: boolean };
type ProfileAnswer = { me?: { profile?: MeProfile | null; notifications?: readonly Preference[] | null } | null };
type UpdateAnswer = { me: { profile: { userId: string; profile: MeProfile } } };

export class MeProfileSagas {
  /** Returns the names of the profile fields, comma-separated. They come from the app config. */
  static *getProfileFields(): Saga<string> {
    const readFields = (state: Parameters<typeof appConfig.selectors.appConfig>[0]) =>
      appConfig.selectors.appConfig(state).userFields;
    if (!(yield* select(readFields)))
      yield* ask(appConfig.actions.requestLoadAppConfig(), [appConfig.actions.requestLoadAppConfigSuccess]);
    const fields = (yield* select(readFields)) ?? [];
    return fields
      .map(({ value }) => value)
      .filter(isGraphQLName)
      .join(',');
  }

  /** Loads the user's profile without blocking user input. */
  static *loadProfile(): Saga<CallResult> {
    const fields = yield* MeProfileSagas.getProfileFields();
    const since = Date.now();
    const before = yield* select(selectors.profile);
    const result = fields
      ? yield* AuthService.getService().query<ProfileAnswer, Variables>(createGetMeProfile(fields))
      : fail('no profile fields found');
    // Load again if the profile was saved while the request was in flight: the response is stale.
    if (result.ok && (yield* select(selectors.profile)) !== before) return yield* MeProfileSagas.loadProfile();
    if (!result.ok) {
      yield* put(actions.loadProfileFail());
      return result;
    }
    const profile = result.data.me?.profile ?? {};
    // A new user's profile has no language yet. The app then keeps its current language.
    if (profile.lang) yield* put(translation.actions.setLanguage(profile.lang));
    yield* put(actions.loadProfileSuccess(profile));
    yield* MeProfileSagas.keepPreferences(result.data.me?.notifications ?? [], since);
    return result;
  }

  /** Stores the loaded notification settings, except those that the user has changed in the meantime. */
  private static *keepPreferences(preferences: readonly Preference[], since: number): Saga {
    const changes = Object.values(yield* pendingChangesSince(setNotificationPreference, since)).map(
      ({ notificationName, value }) => [notificationName, value],
    );
    const loaded = preferences.map(({ type, status }) => [type, status]);
    yield* put(
      pushNotifications.actions.loadProfileSuccess(
        Object.fromEntries([...loaded, ...changes]) as pushNotifications.Preferences,
      ),
    );
  }

  /** Saves the profile. With a `requestName`, the user cannot use the app until the save ends. */
  static *updateProfile(update: Update): Saga {
    const { requestName } = update.payload;
    yield* withRequest(
      requestName ?? 'update profile',
      { lockUI: requestName !== undefined },
      MeProfileSagas.saveProfile,
    )(update);
  }

  private static *saveProfile({ payload: { params } }: Update): Saga<CallResult> {
    const fields = Object.keys(params).filter(isGraphQLName).join(', ');
    const result = yield* AuthService.getService().mutate<UpdateAnswer, Variables>(createUpdateMeProfile(fields), {
      input: params,
    });
    if (!result.ok) {
      yield* put(actions.updateProfileFail());
      return result;
    }
    const { userId, profile } = result.data.me.profile;
    yield* put(actions.updateProfileSuccess({ userId, ...profile }));
    return result;
  }

  static *uploadPicture({ payload: { fileTransferStatusId, valuePic } }: PictureRequest): Saga {
    const url = yield* takeAndUpload(
      valuePic === 'pic' ? imagePickerOptions.SELFIE : imagePickerOptions.PICTURE,
      fileTransferStatusId,
    );
    if (!url) return;
    yield* put(actions.requestUpdateProfile({ [valuePic]: url }));
    Tracker.profile.submit('profile picture', { url });
  }

  static *loop(): Saga {
    yield* watch(
      latest(actions.requestLoadProfile, withRequest('load profile', {}, MeProfileSagas.loadProfile)),
      queueBy(actions.requestUpdateProfile, () => '', MeProfileSagas.updateProfile),
      latest(actions.requestUploadPicture, MeProfileSagas.uploadPicture),
    );
  }
}
