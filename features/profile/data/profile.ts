import type { MeProfile } from '@/features/people/data/meProfile';
import { action, createReducer } from '@/src/core/slice';

/** With "refresh", leaving the profile or the settings starts the app anew: something was saved that takes effect only then. */
export type RefreshStatus = 'none' | 'refresh';

/** A mail to the firm: a question, or the wish for a copy of one's data. */
export type MailType = 'help' | 'rgpd';

/** What a settings page saves: "profile", "tags" or "both". Any other value saves nothing. */
export type SavedPart = string | undefined;

/** How the profile page and the settings are laid out. */
export type ProfileState = {
  /** Served documents as JSON texts, in the language of their last load; empty records before it. Stored, whoever is signed in. */
  profileTemplate: { profileTemplate?: string };
  settingsTemplate: { settingsTemplate?: string };
  needRefresh: RefreshStatus;
};

export const initialState: ProfileState = { profileTemplate: {}, settingsTemplate: {}, needRefresh: 'none' };

export const actions = {
  requestLoadProfileTemplate: action('loadProfile'),
  LoadProfileTemplateSuccess: action('loadProfileSuccess', (profileTemplate: ProfileState['profileTemplate']) => ({
    profileTemplate,
  })),
  requestLoadSettingsTemplate: action('loadSettings', (lang?: string) => ({ lang })),
  LoadSettingsTemplateSuccess: action('loadSettingsSuccess', (settingsTemplate: ProfileState['settingsTemplate']) => ({
    settingsTemplate,
  })),
  /** Ends as the request `sendMail(type)`. */
  requestSendMailTemplate: action('sendMail', (message: string, type: MailType) => ({ message, type })),
  /** Ends as the request `SAVE_SETTINGS`. */
  requestSaveSettings: action('save settings', (type: SavedPart, values: MeProfile, needsRestart: boolean) => ({
    type,
    values,
    needsRestart,
  })),
  changeRefreshStatus: action('change status refresh app', (nextValue: RefreshStatus) => ({ nextValue })),
};

export const reducer = createReducer(initialState, (on) => {
  on(actions.LoadProfileTemplateSuccess, (state, { profileTemplate }) => ({ ...state, profileTemplate }));
  on(actions.LoadSettingsTemplateSuccess, (state, { settingsTemplate }) => ({ ...state, settingsTemplate }));
  on(actions.changeRefreshStatus, (state, { nextValue }) => ({ ...state, needRefresh: nextValue }));
});

/** The requests that load the two layouts, save a page of the settings and send a mail. */
export const LOAD_PROFILE_PAGE = 'load profile page';
export const LOAD_SETTINGS = 'load settings';
export const SAVE_SETTINGS = 'save settings';
export const sendMail = (type: MailType) => `send mail ${type}`;

type Root = { profile: ProfileState };

export const selectors = {
  profileTemplate: (state: Root) => state.profile.profileTemplate,
  settingsTemplate: (state: Root) => state.profile.settingsTemplate,
  needRefresh: (state: Root) => state.profile.needRefresh,
};
