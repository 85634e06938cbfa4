import type { Thumb } from '@/features/content/data/types';
import { action, createReducer } from '@/src/core/slice';
import * as app from '@/src/state/app';

/** The home feed: which documents, in which order. The documents themselves are in `preview`. Kept until logout. */
export type HomeFlowState = {
  /** As on screen, each once. Those of the last run are there at the next start. */
  idsFlow: readonly string[];
  /** Counts how often another feed has taken the place of the one before: then nothing on screen has to stay. */
  edition: number;
  /** While the very first page loads. */
  isFetching: boolean;
  /** True once the back end has nothing further down. */
  isComplete: boolean;
  /** A newer first page that waits for the user. */
  nextFlow: readonly Thumb[] | null;
  /** How many of its documents are new: "3", or "+10". */
  nextFlowCount: string;
  isRefreshing: boolean;
};

export const initialState: HomeFlowState = {
  idsFlow: [],
  edition: 0,
  isFetching: false,
  isComplete: false,
  nextFlow: null,
  nextFlowCount: '',
  isRefreshing: false,
};

/** The request that loads pages: `app.selectors.listState` tells from it how the feed stands. */
export const LOAD_FLOW = 'load homeflow';

export const actions = {
  clearFlow: action('clear flow'),
  /** Asks for the next page. */
  requestLoadFlow: action('request load flow'),
  loadFlowSuccess: action('load flow success', (flow: readonly Thumb[]) => ({ flow })),
  loading: action('is fetching', (isFetching: boolean) => ({ isFetching })),
  setComplete: action('set flow complete', (isComplete: boolean) => ({ isComplete })),
  /** Asks whether there is a newer first page. */
  requestLoadUpdate: action('request load update'),
  loadUpdateSuccess: action('load update success', (flow: readonly Thumb[] | null, nextFlowCount: string = '') => ({
    flow,
    nextFlowCount,
  })),
  /** The user wants the newer first page. */
  requestAcceptUpdate: action('accept update'),
  requestRefresh: action('request refresh'),
  refreshSuccess: action('refresh success', (flow: readonly Thumb[]) => ({ flow })),
  setRefreshing: action('set refreshing', (isRefreshing: boolean) => ({ isRefreshing })),
  removeIds: action('remove flow ids', (ids: readonly string[]) => ({ ids })),
};

const newIds = ({ idsFlow }: HomeFlowState, flow: readonly Thumb[]) => {
  const known = new Set(idsFlow);
  return [...new Set(flow.map(({ docId }) => docId))].filter((docId) => !known.has(docId));
};

export const reducer = createReducer(initialState, (on) => {
  on(app.actions.clearPersist, (state) => ({ ...state, edition: state.edition + 1 }));
  on(actions.clearFlow, (state) => ({ ...state, idsFlow: [], isComplete: false, edition: state.edition + 1 }));
  on(actions.loadFlowSuccess, (state, { flow }) => ({ ...state, idsFlow: [...state.idsFlow, ...newIds(state, flow)] }));
  on(actions.loading, (state, { isFetching }) => ({ ...state, isFetching }));
  on(actions.setComplete, (state, { isComplete }) => ({ ...state, isComplete }));
  on(actions.loadUpdateSuccess, (state, { flow, nextFlowCount }) => ({ ...state, nextFlow: flow, nextFlowCount }));
  on(actions.refreshSuccess, (state, { flow }) => ({ ...state, idsFlow: [...newIds(state, flow), ...state.idsFlow] }));
  on(actions.setRefreshing, (state, { isRefreshing }) => ({ ...state, isRefreshing }));
  on(actions.removeIds, (state, { ids }) => ({
    ...state,
    isComplete: false,
    idsFlow: state.idsFlow.filter((docId) => !ids.includes(docId)),
  }));
});

type Root = { homeFlow: HomeFlowState };

export const selectors = {
  idsFlow: (state: Root) => state.homeFlow.idsFlow,
  idsFlowCount: (state: Root) => state.homeFlow.idsFlow.length,
  edition: (state: Root) => state.homeFlow.edition,
  isFetching: (state: Root) => state.homeFlow.isFetching,
  hasUpdate: (state: Root) => state.homeFlow.nextFlow !== null,
  nextFlow: (state: Root) => state.homeFlow.nextFlow,
  nextFlowCount: (state: Root) => state.homeFlow.nextFlowCount,
  isRefreshing: (state: Root) => state.homeFlow.isRefreshing,
  /** The feed of the last run is there before anything is asked for: its end asks for the next page. */
  listState(state: Root & Parameters<typeof app.selectors.listState>[0]): app.ListState {
    const { idsFlow, isComplete } = state.homeFlow;
    if (idsFlow.length > 0 && !app.selectors.request(state, LOAD_FLOW).started) return 'waiting';
    return app.selectors.listState(state, LOAD_FLOW, isComplete);
  },
};
