import { mergeDeep } from '@/src/core/mergeDeep';
import { action, createReducer } from '@/src/core/slice';

/** The signed-in user's profile. The app configuration decides which fields it has; those that the app itself knows have names here. */
export type MeProfile = {
  userId?: string;
  firstName?: string | null;
  lastName?: string | null;
  /** Address of the profile picture, and of the picture behind it. */
  pic?: string | null;
  picBackground?: string | null;
  /** A language code; sets the language of the app. */
  lang?: string | null;
  langId?: string | null;
  mail?: string | null;
  pointOfSales?: string | null;
  posAddress?: string | null;
  [field: string]: unknown;
};

type Progress = 'none' | 'loading' | 'ok' | 'fail';

export type MeProfileState = {
  /** Stored on the device, until logout; an empty record until loaded. */
  profile: MeProfile;
  /** How the last load and the last save went. */
  loadProfileStatus: Progress;
  updateProfileStatus: Progress;
};

export const initialState: MeProfileState = { profile: {}, loadProfileStatus: 'none', updateProfileStatus: 'none' };

export const actions = {
  requestLoadProfile: action('request load profile'),
  loadProfileSuccess: action('load profile success', (profile: MeProfile) => ({ profile })),
  loadProfileFail: action('load profile fail'),
  /** Saves the given fields. Saves are made one after the other; those with a name block the screen. */
  requestUpdateProfile: action('request update profile', (params: MeProfile, requestName?: string) => ({
    params,
    requestName,
  })),
  updateProfileSuccess: action('load profile success', (profile: MeProfile) => ({ profile })),
  updateProfileFail: action('load profile fail'),
  resetUpdateProfileStatus: action('reset update profile'),
  clearFields: action('clear fields', (fields: readonly string[]) => ({ fields })),
  /** Takes a picture and puts it into the field `valuePic`; `fileTransferStatusId` names the transfer that the screen follows. */
  requestUploadPicture: action(
    'request upload picture',
    (fileTransferStatusId: string, valuePic: 'pic' | 'picBackground' = 'pic') => ({
      fileTransferStatusId,
      valuePic,
    }),
  ),
};

export const reducer = createReducer(initialState, (on) => {
  on(actions.requestLoadProfile, (state) => ({ ...state, loadProfileStatus: 'loading' }));
  on(actions.loadProfileSuccess, (state, { profile }) => ({ ...state, profile, loadProfileStatus: 'ok' }));
  on(actions.loadProfileFail, (state) => ({ ...state, loadProfileStatus: 'fail' }));
  on(actions.requestUpdateProfile, (state) => ({ ...state, updateProfileStatus: 'loading' }));
  on(actions.updateProfileSuccess, (state, { profile }) => ({
    ...state,
    profile: mergeDeep(state.profile, profile),
    updateProfileStatus: 'ok',
  }));
  on(actions.updateProfileFail, (state) => ({ ...state, updateProfileStatus: 'fail' }));
  on(actions.resetUpdateProfileStatus, (state) => ({ ...state, updateProfileStatus: 'none' }));
  on(actions.clearFields, (state, { fields }) => ({
    ...state,
    profile: { ...state.profile, ...Object.fromEntries(fields.map((field) => [field, ''])) },
  }));
});

type Root = { meProfile: MeProfileState };

export const selectors = { profile: (state: Root) => state.meProfile.profile };
