import type { UnknownAction } from 'redux';
import { CANCELLED, logout, popError, setRequestFail, setRequestSuccess, startRequest } from '@/src/core/signals';
import { action, createReducer } from '@/src/core/slice';
import { actions as network, isAboutNetwork } from './network';

/** One named piece of work; screens show spinners and the blocking overlay from it. */
export type RequestStatus = {
  /** How many times it has been started. */
  count: number;
  lockUI: boolean;
  loader: boolean;
  started: boolean;
  /** How the last run ended; all three are false while it runs. */
  success: boolean;
  fail: boolean;
  done: boolean;
  startAt?: number;
  /** Milliseconds from the last start to its end. */
  duration?: number;
  /** Why the last failed run failed. */
  message?: string;
};

export type LogLevel = 'info' | 'warn' | 'error';
export type LogMessage = { id: number; type: LogLevel; text: string; time: number };

/** `text` is a translation key; `isPassing` while it shows only for a moment. */
export type BannerConfig = {
  text: string;
  type?: 'normal' | 'alert' | 'validate' | 'error' | 'info';
  isPassing?: true;
};

/** The pop-up over every screen. It holds data only: `template` names the component that the overlay draws as its body. */
export type PopUpConfig = {
  text?: string;
  type?: BannerConfig['type'];
  /** Milliseconds on screen after the fade-in; 2500 without a value. */
  timer?: number;
  position?: 'top' | 'bottom';
  /** A router path to open on a press. */
  redirect?: string;
  /** An action to send on a press. */
  action?: UnknownAction;
  template?: string;
  templateProps?: Record<string, unknown>;
  leftTemplate?: string;
  rightIcon?: string;
};

/** Why start-up does not come to its end: no network, a back end that takes long, or something that should not happen. */
export type StartTrouble = 'offline' | 'slow' | 'failed';

/** What no feature owns. Kept for the run; nothing of it is stored. */
export type AppState = {
  /** True once the first start-up has ended. */
  appStarted: boolean;
  requests: Readonly<Record<string, RequestStatus>>;
  messages: Readonly<Record<number, LogMessage>>;
  /** Oldest first. */
  messageIds: readonly number[];
  lastId: number;
  logLevel: LogLevel;
  /** True while the app is in the background. */
  isPaused: boolean;
  /** The router path to open when start-up ends. */
  startPage: string;
  bannerConfig?: BannerConfig;
  popUpConfig?: PopUpConfig;
  /** Shown in place of the app, with a way on. */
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
  /**
   * Ends this run of the app and begins a new one, once everything is stored. A fresh one drops what the back end can give
   * back, since something in it may be why a page cannot be drawn; drafts and what is unsent stay.
   */
  restart: action('restart', (isFresh: boolean = false) => ({ isFresh })),
  /** Clears all device storage, then restarts. */
  restartEmpty: action('restart empty'),
  /** The user's stored content must be dropped, though they stay signed in. */
  clearPersist: action('clear persist'),
  requestStartApp: action('request start app'),
  startApp: action('start app'),
  setStartTrouble: action('set start trouble', (startTrouble?: StartTrouble) => ({ startTrouble })),
  /** The user wants start-up to begin again. */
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
  /** Shows the banner until it is closed or replaced; no configuration closes it. */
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
  on(network.networkIsOnline, (state) =>
    isAboutNetwork(state.bannerConfig?.text) ? { ...state, bannerConfig: undefined } : state,
  );
  on(actions.setNotificationPopUp, (state, { config }) => ({ ...state, popUpConfig: config }));
});

type Root = { app: AppState };

/** How a list that comes page by page stands: `waiting` for its next page to be asked for. */
export type ListState = 'loading' | 'failed' | 'waiting' | 'complete';

const running = (state: Root) => Object.values(state.app.requests).filter((request) => !request.done);

export const selectors = {
  appStarted: (state: Root) => state.app.appStarted,
  request: (state: Root, name: string) => state.app.requests[name] ?? NEVER_STARTED,
  /** Of the list that the named request fills, `isComplete` once it has all of it. One that never ran, or was cancelled, is about to. */
  listState({ app }: Root, name: string, isComplete: boolean): ListState {
    const request = app.requests[name];
    const isOver = request?.done && !(request.fail && request.message === CANCELLED);
    if (!isOver) return 'loading';
    if (request.fail) return 'failed';
    return isComplete ? 'complete' : 'waiting';
  },
  hasRuningRequest: (state: Root) => running(state).length > 0,
  /** Never while start-up is in trouble: its notice offers a way on, which must stay within reach. */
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
