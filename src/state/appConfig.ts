import { action, createReducer } from '@/src/core/slice';

export type PlatformPolicy = { latestVersion?: string; storeUrl?: string; isMandatory?: boolean; displayType?: string };
export type AppUpdatePolicy = { ios?: PlatformPolicy; android?: PlatformPolicy };
export type ReleaseChange = { icon?: string; title: string; description: string };

/** The remote config: feature switches and limits. Unknown keys are kept unchanged. */
export type AppConfig = {
  supportedLanguages?: readonly string[];
  defaultHome?: string;
  appUpdatePolicy?: AppUpdatePolicy;
  /** Whether the user may attach videos. The app sets it from the user's roles, overriding the back end's value. */
  allowVideos?: boolean;
  allowDownloadVideos?: boolean;
  maxUserPerConversation?: number | string;
  /** The names of the extra tools that the chat's message composer offers. */
  chatMicroApps?: readonly string[];
  maxUnreadMessagesAudit?: number | string;
  /** The profile fields to request from the back end. Undefined until the config has loaded. */
  userFields?: readonly { value: string }[];
  /** The id of the tag that marks a user who opted out of tracking. */
  userDenyTracking?: number | string;
  [key: string]: unknown;
};

/** The remote config and release notes. Persisted across logouts, so that an offline launch has its settings. */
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

/** The storage key that records that the user has seen a version's release notes. */
export const releaseNotesSeenKey = (version: string) => `release_note${version}`;

type Root = { appConfig: AppConfigState };

export const selectors = {
  appConfig: (state: Root) => state.appConfig.config,
  maxUserPerConversation: (state: Root) => Number.parseInt(String(state.appConfig.config.maxUserPerConversation), 10),
  appUpdatePolicy: (state: Root) => state.appConfig.config.appUpdatePolicy,
  changeLog: (state: Root) => state.appConfig.changeLog,
};
