import type { MeProfile } from '@/features/people/data/meProfile';
import type { TagChanges } from '@/features/people/data/meTags';
import { action, createReducer } from '@/src/core/slice';

/** "refresh": a saved setting needs an app restart, which follows when the user leaves the settings or profile. */
export type RefreshStatus = 'none' | 'refresh';

/** The kind of email sent to the company: a help question, or a GDPR data request. */
export type MailType = 'help' | 'rgpd';

/** What a settings group saves: "profile", "tags" or "both". Any other value saves nothing. */
export type SaveTarget = string | undefined;

export type ProfileState = {
  /** The server's layout of the profile screen, as a JSON string. Missing until loaded; kept on logout. */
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
  /** Sends the user's question or GDPR data request to the company by e-mail. */
  requestSendMailTemplate: action('sendMail', (message: string, type: MailType) => ({ message, type })),
  /** Saves one group of settings, such as the personal details. */
  requestSaveSettings: action('save settings', (type: SaveTarget, values: MeProfile, needsRestart: boolean) => ({
    type,
    values,
    needsRestart,
  })),
  /** Saves tags that one profile section shows, such as the interests. */
  requestSaveTags: action('save section tags', (requestName: string, changes: TagChanges, needsRestart = false) => ({
    requestName,
    changes,
    needsRestart,
  })),
  /** Restarts the app if a saved setting needs it. */
  requestRestart: action('request restart'),
  changeRefreshStatus: action('change status refresh app', (nextValue: RefreshStatus) => ({ nextValue })),
};

export const reducer = createReducer(initialState, (on) => {
  on(actions.LoadProfileTemplateSuccess, (state, { profileTemplate }) => ({ ...state, profileTemplate }));
  on(actions.LoadSettingsTemplateSuccess, (state, { settingsTemplate }) => ({ ...state, settingsTemplate }));
  on(actions.changeRefreshStatus, (state, { nextValue }) => ({ ...state, needRefresh: nextValue }));
});

/** Request names. Screens use them to read the loading states. */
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
