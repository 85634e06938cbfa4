import { imagePickerOptions } from '@/features/media/data/imagePickerOptions';
import { photosSince, takePhoto } from '@/features/media/data/photoChange';
import * as pushNotifications from '@/features/notifications/data/pushNotifications';
import { setNotificationPreference } from '@/features/notifications/data/notificationsChanges';
import { type CallResult, fail } from '@/src/core/callResult';
import { put, select } from '@/src/core/sagas/effects';
import { ask, withRequest } from '@/src/core/sagas/requests';
import { every, latest, queueBy, type Saga, watch } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import { isGraphQLName } from '@/src/services/graphqlText';
import { pendingChangesSince, save } from '@/src/state/changes';
import * as appConfig from '@/src/state/appConfig';
import * as translation from '@/src/state/translation';
import { createGetMeProfile } from './me.graphql';
import { actions, type MeProfile, selectors } from './meProfile';
import { profileFields, profilePicture, storeUpdate, updateOf } from './meProfileChanges';

type Variables = Readonly<Record<string, unknown>>;
type PictureRequest = ReturnType<typeof actions.requestUploadPicture>;
type Update = ReturnType<typeof actions.requestUpdateProfile>;
type Preference = { type: string; status: boolean };
type ProfileAnswer = { me?: { profile?: MeProfile | null; notifications?: readonly Preference[] | null } | null };

export class MeProfileSagas {
  /** Returns the names of the profile fields, comma-separated. They come from the app config. */
  static *getProfileFields(): Saga<string> {
    const readFields = (state: Parameters<typeof appConfig.selectors.appConfig>[0]) =>
      appConfig.selectors.appConfig(state).userFields;
    if (!(yield* select(readFields))?.length)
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
      // If the app config names no profile fields, a retry would not help: go on with the profile as it is.
      const isFinal = !fields && (yield* select(appConfig.selectors.appConfig)).userFields;
      yield* put(isFinal ? actions.loadProfileSuccess(before) : actions.loadProfileFail());
      return result;
    }
    const changed = Object.values(yield* pendingChangesSince(profileFields, since));
    const photos = yield* photosSince(profilePicture, since);
    const profile: MeProfile = Object.assign({}, result.data.me?.profile, ...changed, photos);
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
    const { requestName, params } = update.payload;
    if (requestName)
      yield* withRequest(requestName, { lockUI: true }, () => MeProfileSagas.saveProfile(params))(update);
    else {
      yield* put(actions.updateProfileSuccess(params));
      yield* save(profileFields, params);
    }
  }

  static *saveProfile(params: MeProfile): Saga<CallResult> {
    const result = yield* AuthService.getService().mutate(updateOf(params), { input: params });
    if (result.ok) yield* storeUpdate(result.data);
    else yield* put(actions.updateProfileFail());
    return result;
  }

  static *uploadPicture({ payload: { valuePic } }: PictureRequest): Saga {
    const options = valuePic === 'pic' ? imagePickerOptions.SELFIE : imagePickerOptions.PICTURE;
    yield* takePhoto(profilePicture, valuePic, options);
  }

  static *loop(): Saga {
    yield* watch(
      latest(actions.requestLoadProfile, withRequest('load profile', {}, MeProfileSagas.loadProfile)),
      queueBy(actions.requestUpdateProfile, () => '', MeProfileSagas.updateProfile),
      every(actions.requestUploadPicture, MeProfileSagas.uploadPicture),
    );
  }
}
