import type { MeProfile } from '@/features/people/data/meProfile';
import type { CallResult } from '@/src/core/callResult';
import { action, createReducer } from '@/src/core/slice';
import { actions as app } from '@/src/state/app';

/** Whether leaving the profile or the settings starts the app anew: `pending` while the change that asks for it is not saved. */
export type RefreshStatus = false | 'none' | 'pending' | 'refresh';

/** What a page of the settings saves. */
export type SavedPart = 'profile' | 'tags' | 'both';

/** How the profile page and the settings are laid out, and what came of the last mail to the firm. */
export type ProfileState = {
  /** Served documents as JSON texts, in the language of their last load; empty records before it. Stored, whoever is signed in. */
  profileTemplate: { profileTemplate?: string };
  settingsTemplate: { settingsTemplate?: string };
  /** Empty once a screen has dealt with it. */
  mailTemplate: Partial<{ ok: boolean; data: unknown; error: string }>;
  needRefresh: RefreshStatus;
};

export const initialState: ProfileState = { profileTemplate: {}, settingsTemplate: {}, mailTemplate: {}, needRefresh: false };

export const actions = {
  requestLoadProfileTemplate: action('loadProfile', (lang?: string | null) => ({ lang })),
  LoadProfileTemplateSuccess: action('loadProfileSuccess', (profileTemplate: ProfileState['profileTemplate']) => ({ profileTemplate })),
  requestLoadSettingsTemplate: action('loadSettings', (lang?: string) => ({ lang })),
  LoadSettingsTemplateSuccess: action('loadSettingsSuccess', (settingsTemplate: ProfileState['settingsTemplate']) => ({ settingsTemplate })),
  /** `type`: "help" for a question, "rgpd" for a copy of one's data. */
  requestSendMailTemplate: action('sendMail', (message: string, type: string) => ({ message, type })),
  SendMailTemplateSuccess: action('sendMailSuccess', (mailTemplate: CallResult) => ({ mailTemplate })),
  deleteMailTemplate: action('delete mailTemplate'),
  /** Ends as the request "save settings". `clusterId`: the cluster of tags that the page is about. */
  requestSaveSettings: action('save settings', (type: SavedPart, values: MeProfile, clusterId?: string) => ({ type, values, clusterId })),
  changeRefreshStatus: action('change status refresh app', (nextValue: RefreshStatus) => ({ nextValue })),
};

export const reducer = createReducer(initialState, (on) => {
  on(actions.LoadProfileTemplateSuccess, (state, { profileTemplate }) => ({ ...state, profileTemplate }));
  on(actions.LoadSettingsTemplateSuccess, (state, { settingsTemplate }) => ({ ...state, settingsTemplate }));
  on(actions.SendMailTemplateSuccess, (state, { mailTemplate }) => ({ ...state, mailTemplate }));
  on(actions.deleteMailTemplate, (state) => ({ ...state, mailTemplate: {} }));
  on(actions.changeRefreshStatus, (state, { nextValue }) => ({ ...state, needRefresh: nextValue }));
  // The restart that follows is the one that was needed.
  on(app.clearPersist, (state) => ({ ...state, needRefresh: false }));
});

type Root = { profile: ProfileState };

export const selectors = {
  profileTemplate: (state: Root) => state.profile.profileTemplate,
  settingsTemplate: (state: Root) => state.profile.settingsTemplate,
  mailTemplate: (state: Root) => state.profile.mailTemplate,
  needRefresh: (state: Root) => state.profile.needRefresh,
};
