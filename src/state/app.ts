import type { UnknownAction } from 'redux';
import { NOT_FOUND } from '@/src/core/callResult';
import { CANCELLED, logout, popError, setRequestFail, setRequestSuccess, startRequest } from '@/src/core/signals';
import { action, createReducer } from '@/src/core/slice';
import { actions as network, isAboutNetwork } from './network';

/** The status of a named request. Spinners and the blocking overlay are derived from it. */
export type RequestStatus = {
  /** How many times a request with this name has been started. */
  count: number;
  lockUI: boolean;
  loader: boolean;
  started: boolean;
  /** The outcome of the last run: `done`, with either `success` or `fail`. All three are false during a run. */
  success: boolean;
  fail: boolean;
  done: boolean;
  startAt?: number;
  /** The duration of the request's last run, in milliseconds. */
  duration?: number;
  /** The error message of the request's last failed run. */
  message?: string;
};

export type LogLevel = 'info' | 'warn' | 'error';
export type LogMessage = { id: number; type: LogLevel; text: string; time: number };

/** A banner. `text` is a translation key; `isTransient` shows the banner as a short toast. */
export type BannerConfig = {
  text: string;
  type?: 'normal' | 'alert' | 'validate' | 'error' | 'info';
  isTransient?: true;
  /** The key of the form whose error this is. The banner closes once the form has been sent. */
  formKey?: string;
};

/** The in-app notification pop-up. Plain data only: `template` names the component to render as its body. */
export type PopUpConfig = {
  text?: string;
  type?: BannerConfig['type'];
  /** How long the pop-up stays on screen after fading in, in milliseconds. Defaults to 2500. */
  timer?: number;
  position?: 'top' | 'bottom';
  /** A link path to open when the pop-up is pressed. */
  redirect?: string;
  /** An action to dispatch when the pop-up is pressed. */
  action?: UnknownAction;
  template?: string;
  templateProps?: Record<string, unknown>;
  leftTemplate?: string;
  rightIcon?: string;
};

/** Why start-up has not finished: no network, a slow back end, or an unexpected error. */
export type StartTrouble = 'offline' | 'slow' | 'failed';

/** App-wide state that no feature owns. Not persisted. */
export type AppState = {
  /** True once the first start-up has finished. */
  appStarted: boolean;
  requests: Readonly<Record<string, RequestStatus>>;
  messages: Readonly<Record<number, LogMessage>>;
  /** The ids of the log messages, oldest first. */
  messageIds: readonly number[];
  lastId: number;
  logLevel: LogLevel;
  /** True while the app is in the background. */
  isPaused: boolean;
  /** The link path that start-up opens. For information only: changing it does not navigate. */
  startPage: string;
  bannerConfig?: BannerConfig;
  popUpConfig?: PopUpConfig;
  /** While set, the start screen shows this problem with a retry or restart button. */
  startTrouble?: StartTrouble;
};

export const initialState: AppState = {
  appStarted: false,
  requests: {},
  messages: {},
  messageIds: [],
  lastId: 0,
  logLevel: 'info',
  isPaused: false,
  startPage: '//home',
  bannerConfig: undefined,
  popUpConfig: undefined,
  startTrouble: undefined,
};

export const actions = {
  logout,
  /** Saves the state on the device at once. Answered by `stateSaved`. */
  saveState: action('save state'),
  stateSaved: action('state saved'),
  /** Saves the state and restarts the app. `isFresh` drops cached content, in case bad content has crashed a screen. */
  restart: action('restart', (isFresh: boolean = false) => ({ isFresh })),
  /** Deletes the whole saved state, then restarts. The user has to sign in again. */
  restartEmpty: action('restart empty'),
  /** Drops the cached back-end content without signing the user out. */
  clearPersist: action('clear persist'),
  requestStartApp: action('request start app'),
  startApp: action('start app'),
  setStartTrouble: action('set start trouble', (startTrouble?: StartTrouble) => ({ startTrouble })),
  /** Reruns start-up, from the start screen's retry button. */
  retryStart: action('retry start'),
  startRequest,
  setRequestSuccess,
  setRequestFail,
  clearDoneRequests: action('clear done requests'),
  popInfo: action('pop info', (message: string) => ({ message })),
  popWarn: action('pop warn', (message: string) => ({ message })),
  popError,
  clearAllMessages: action('clear all messages'),
  setLogLevel: action('set log level', (logLevel: LogLevel) => ({ logLevel })),
  appResume: action('app resume'),
  appPause: action('app pause'),
  setStartPage: action('set start page', (startPage: string) => ({ startPage })),
  requestAppPermissions: action('request app permissions'),
  /** Shows the banner for 2500 ms. */
  requestSetBannerConfig: action('request set banner config', (config: BannerConfig) => ({ config })),
  /** Shows the banner until it is closed or replaced. Without a config, closes the banner. */
  setBannerConfig: action('set banner config', (config?: BannerConfig) => ({ config })),
  setNotificationPopUp: action('set notification pop up', (config?: PopUpConfig) => ({ config })),
};

const NEVER_STARTED: RequestStatus = {
  count: 0,
  lockUI: false,
  loader: false,
  started: false,
  success: false,
  fail: false,
  done: false,
};
const RANKS: Record<LogLevel, number> = { error: 1, warn: 2, info: 3 };

function log(state: AppState, type: LogLevel, text: string): AppState {
  if (RANKS[type] > RANKS[state.logLevel]) return state;
  const id = state.lastId + 1;
  return {
    ...state,
    lastId: id,
    messageIds: [...state.messageIds, id],
    messages: { ...state.messages, [id]: { id, type, text, time: Date.now() } },
  };
}

function endRequest(state: AppState, name: string, end: Partial<RequestStatus>): AppState {
  const running = state.requests[name] ?? NEVER_STARTED;
  const duration = running.startAt === undefined ? 0 : Date.now() - running.startAt;
  return {
    ...state,
    requests: { ...state.requests, [name]: { ...running, started: true, loader: false, done: true, duration, ...end } },
  };
}

export const reducer = createReducer(initialState, (on) => {
  on(actions.startApp, (state) => ({ ...state, appStarted: true }));
  on(actions.setStartTrouble, (state, { startTrouble }) =>
    state.startTrouble === startTrouble ? state : { ...state, startTrouble },
  );
  on(startRequest, (state, { requestName, lockUI, loader }) => {
    const earlier = state.requests[requestName] ?? NEVER_STARTED;
    const running = {
      ...earlier,
      count: earlier.count + 1,
      lockUI,
      loader,
      started: true,
      success: false,
      fail: false,
      done: false,
      startAt: Date.now(),
    };
    return { ...state, requests: { ...state.requests, [requestName]: running } };
  });
  on(setRequestSuccess, (state, { requestName }) => endRequest(state, requestName, { success: true, fail: false }));
  on(setRequestFail, (state, { requestName, message }) =>
    endRequest(state, requestName, { success: false, fail: true, message }),
  );
  on(actions.clearDoneRequests, (state) => ({
    ...state,
    requests: Object.fromEntries(Object.entries(state.requests).filter(([, request]) => !request.done)),
  }));
  on(actions.popInfo, (state, { message }) => log(state, 'info', message));
  on(actions.popWarn, (state, { message }) => log(state, 'warn', message));
  on(popError, (state, { message }) => log(state, 'error', message));
  on(actions.clearAllMessages, (state) => ({ ...state, messages: {}, messageIds: [] }));
  on(actions.setLogLevel, (state, { logLevel }) => ({ ...state, logLevel }));
  on(actions.appResume, (state) => ({ ...state, isPaused: false }));
  on(actions.appPause, (state) => ({ ...state, isPaused: true }));
  on(actions.setStartPage, (state, { startPage }) => ({ ...state, startPage }));
  on(actions.setBannerConfig, (state, { config }) => ({ ...state, bannerConfig: config }));
  // The offline banner replaces an older one, but not a toast, which does not hide it.
  on(network.networkIsOffline, (state) =>
    state.bannerConfig?.isTransient ? state : { ...state, bannerConfig: undefined },
  );
  on(network.networkIsOnline, (state) =>
    isAboutNetwork(state.bannerConfig?.text) ? { ...state, bannerConfig: undefined } : state,
  );
  on(actions.setNotificationPopUp, (state, { config }) => ({ ...state, popUpConfig: config }));
});

type Root = { app: AppState };

/** The loading state of a paged list. `waiting` means idle with more pages to load. */
export type ListState = 'loading' | 'failed' | 'waiting' | 'complete';

const running = (state: Root) => Object.values(state.app.requests).filter((request) => !request.done);

export const selectors = {
  appStarted: (state: Root) => state.app.appStarted,
  request: (state: Root, name: string) => state.app.requests[name] ?? NEVER_STARTED,
  /** Whether what the request loads no longer exists, so that a retry is pointless. */
  isGone({ app }: Root, name: string): boolean {
    const { fail = false, message } = app.requests[name] ?? {};
    return fail && message === NOT_FOUND;
  },
  /** A list also counts as loading before its request has started, and after a cancelled request. */
  listState({ app }: Root, name: string, isComplete: boolean): ListState {
    const request = app.requests[name];
    const isOver = request?.done && !(request.fail && request.message === CANCELLED);
    if (!isOver) return 'loading';
    if (request.fail) return 'failed';
    return isComplete ? 'complete' : 'waiting';
  },
  hasRuningRequest: (state: Root) => running(state).length > 0,
  /** Whether a request blocks the UI. Never during a start-up problem, because the retry button must work. */
  hasRuningRequestUILocked: (state: Root) =>
    state.app.startTrouble === undefined && running(state).some((request) => request.lockUI),
  hasRuningRequestLoader: (state: Root) => running(state).some((request) => request.loader),
  allRequests: (state: Root) => Object.entries(state.app.requests),
  messageIds: (state: Root) => state.app.messageIds,
  messages: (state: Root) => state.app.messages,
  isPaused: (state: Root) => state.app.isPaused,
  startPage: (state: Root) => state.app.startPage,
  bannerConfig: (state: Root) => state.app.bannerConfig,
  popUpConfig: (state: Root) => state.app.popUpConfig,
  startTrouble: (state: Root) => state.app.startTrouble,
};
