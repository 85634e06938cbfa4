import { mergeDeep } from '@/src/core/mergeDeep';
import { action, createReducer } from '@/src/core/slice';

/** The signed-in user's profile. It may have more fields, as defined in the app config. */
export type MeProfile = {
  userId?: string;
  firstName?: string | null;
  lastName?: string | null;
  /** The URL of the profile photo. `picBackground` is the URL of the cover image behind it. */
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
  /** Persisted until logout. An empty object until loaded. */
  profile: MeProfile;
  loadProfileStatus: Progress;
  updateProfileStatus: Progress;
};

export const initialState: MeProfileState = { profile: {}, loadProfileStatus: 'none', updateProfileStatus: 'none' };

export const actions = {
  requestLoadProfile: action('request load profile'),
  loadProfileSuccess: action('load profile success', (profile: MeProfile) => ({ profile })),
  loadProfileFail: action('load profile fail'),
  /** Saves the given profile fields. Pass a `requestName` to make the user wait until the save ends. */
  requestUpdateProfile: action('request update profile', (params: MeProfile, requestName?: string) => ({
    params,
    requestName,
  })),
  updateProfileSuccess: action('load profile success', (profile: MeProfile) => ({ profile })),
  updateProfileFail: action('load profile fail'),
  /** Unused. */
  resetUpdateProfileStatus: action('reset update profile'),
  clearFields: action('clear fields', (fields: readonly string[]) => ({ fields })),
  /** Takes a photo and saves its URL in the profile. `valuePic` is the name of the profile field. */
  requestUploadPicture: action('request upload picture', (valuePic: 'pic' | 'picBackground' = 'pic') => ({ valuePic })),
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
