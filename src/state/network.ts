import { action, createReducer } from '@/src/core/slice';

/** Whether the device is online, as the connectivity watcher last reported. Not persisted. */
export type NetworkState = {
  isConnected: boolean;
  showBanner: boolean;
};

/** The translation key of the offline banner. */
export const NO_INTERNET = 'no_internet_access';
/** The prefix of the detailed offline banner that developers see. */
export const NO_INTERNET_DETAILS = 'NO INTERRNET ACCESS:';

/** Whether a banner text is an offline notice, which the next successful request clears. */
export const isAboutNetwork = (text = '') => text === NO_INTERNET || text.startsWith(NO_INTERNET_DETAILS);

export const initialState: NetworkState = { isConnected: true, showBanner: false };

export const actions = {
  watchConnectivity: action('watch connectivity'),
  networkIsOnline: action('network is online'),
  networkIsOffline: action('network is offline'),
  closeBanner: action('close network banner'),
};

export const reducer = createReducer(initialState, (on) => {
  on(actions.networkIsOnline, () => ({ isConnected: true, showBanner: false }));
  on(actions.networkIsOffline, () => ({ isConnected: false, showBanner: true }));
  on(actions.closeBanner, (state) => ({ ...state, showBanner: false }));
});

type Root = { network: NetworkState };

export const selectors = {
  isConnected: (state: Root) => state.network.isConnected,
  showBanner: (state: Root) => state.network.showBanner,
};
