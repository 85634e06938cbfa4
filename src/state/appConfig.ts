import { action, createReducer } from '@/src/core/slice';

export type PlatformPolicy = { latestVersion?: string; storeUrl?: string; isMandatory?: boolean; displayType?: string };
export type AppUpdatePolicy = { ios?: PlatformPolicy; android?: PlatformPolicy };
export type ReleaseChange = { icon?: string; title: string; description: string };

/** The remote configuration: what it switches and limits. Keys that no one reads yet are kept as they come. */
export type AppConfig = {
  supportedLanguages?: readonly string[];
  defaultHome?: string;
  appUpdatePolicy?: AppUpdatePolicy;
  /** Set by the app from the user's roles, whatever the back end says. */
  allowVideos?: boolean;
  allowDownloadVideos?: boolean;
  maxUserPerConversation?: number | string;
  /** The names of the mini-apps offered in a conversation. */
  chatMicroApps?: readonly string[];
  maxUnreadMessagesAudit?: number | string;
  /** Which profile fields to ask the back end for. */
  userFields?: readonly { value: string }[];
  /** The tag that marks a user who refused tracking. */
  userDenyTracking?: number | string;
  [key: string]: unknown;
};

/** Stored on the device, so that a start without a network has its settings. Kept for the run. */
export type AppConfigState = { config: AppConfig; changeLog: { version: string; changes: readonly ReleaseChange[] } };

const NO_POLICY: PlatformPolicy = { latestVersion: '', storeUrl: '', isMandatory: false, displayType: '' };
export const initialState: AppConfigState = {
  config: { maxUserPerConversation: 100, appUpdatePolicy: { ios: NO_POLICY, android: NO_POLICY }, chatMicroApps: [] },
  changeLog: { version: '', changes: [] },
};

export const actions = {
  requestLoadAppConfig: action('request to load appConfig'),
  requestLoadAppConfigSuccess: action('request to load appConfig success', (appConfig: AppConfig) => ({ appConfig })),
  requestUpdateAppConfig: action('request tto update app Config after Success', (appConfig: AppConfig) => ({
    appConfig,
  })),
  checkAppUpdatePolicy: action('check app update policy'),
  appUpdatePolicyContinue: action('app update policy continue'),
  setChangeLog: action('set change log', (version: string, changes: readonly ReleaseChange[]) => ({
    version,
    changes,
  })),
};

export const reducer = createReducer(initialState, (on) => {
  on(actions.requestLoadAppConfigSuccess, (state, { appConfig }) => ({ ...state, config: appConfig }));
  on(actions.requestUpdateAppConfig, (state, { appConfig }) => ({
    ...state,
    config: { ...state.config, ...appConfig },
  }));
  on(actions.setChangeLog, (state, changeLog) => ({ ...state, changeLog }));
});

/** The device's mark that the user has seen what is new in a version. */
export const releaseNotesMark = (version: string) => `release_note${version}`;

type Root = { appConfig: AppConfigState };

export const selectors = {
  appConfig: (state: Root) => state.appConfig.config,
  maxUserPerConversation: (state: Root) => Number.parseInt(String(state.appConfig.config.maxUserPerConversation), 10),
  appUpdatePolicy: (state: Root) => state.appConfig.config.appUpdatePolicy,
  changeLog: (state: Root) => state.appConfig.changeLog,
};
