import type { Thumb } from '@/features/content/data/types';
import { action, createReducer } from '@/src/core/slice';
import * as app from '@/src/state/app';

/** The order of the documents in the home feed. The documents themselves are in the `preview` slice. */
export type HomeFlowState = {
  /** The document ids in display order, without duplicates. Persisted across restarts. */
  idsFlow: readonly string[];
  /** How many more documents the server counts up to the last one in `idsFlow`, e.g. withdrawn ones. */
  omittedCount: number;
  /** Incremented whenever the feed is replaced, which remounts the list and discards pages in flight. */
  edition: number;
  /** True while the feed is empty and its first page is loading. */
  isFetching: boolean;
  /** True while the server has no further documents. */
  isComplete: boolean;
  /** A newer first page, held back until the user presses the "new content" button. */
  nextFlow: readonly Thumb[] | null;
  /** The number of new documents in `nextFlow`, as a label: "3", or "+10" for ten or more. */
  nextFlowCount: string;
  isRefreshing: boolean;
};

export const initialState: HomeFlowState = {
  idsFlow: [],
  omittedCount: 0,
  edition: 0,
  isFetching: false,
  isComplete: false,
  nextFlow: null,
  nextFlowCount: '',
  isRefreshing: false,
};

/** The request name for feed pages. Pass it to `app.selectors.listState` to get the loading state. */
export const LOAD_FLOW = 'load homeflow';

export const actions = {
  clearFlow: action('clear flow'),
  /** Requests the next page. */
  requestLoadFlow: action('request load flow'),
  loadFlowSuccess: action('load flow success', (flow: readonly Thumb[], omittedCount: number = 0) => ({
    flow,
    omittedCount,
  })),
  loading: action('is fetching', (isFetching: boolean) => ({ isFetching })),
  setComplete: action('set flow complete', (isComplete: boolean) => ({ isComplete })),
  /** Checks the server for new documents. If the feed is empty, loads its first page. */
  requestLoadUpdate: action('request load update'),
  loadUpdateSuccess: action('load update success', (flow: readonly Thumb[] | null, nextFlowCount: string = '') => ({
    flow,
    nextFlowCount,
  })),
  /** Replaces the feed with the newer first page in `nextFlow`. */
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
  on(actions.clearFlow, (state) => ({
    ...state,
    idsFlow: [],
    omittedCount: 0,
    isComplete: false,
    edition: state.edition + 1,
  }));
  on(actions.loadFlowSuccess, (state, { flow, omittedCount }) => ({
    ...state,
    idsFlow: [...state.idsFlow, ...newIds(state, flow)],
    omittedCount,
  }));
  on(actions.loading, (state, { isFetching }) => ({ ...state, isFetching }));
  on(actions.setComplete, (state, { isComplete }) => ({ ...state, isComplete }));
  on(actions.loadUpdateSuccess, (state, { flow, nextFlowCount }) => ({ ...state, nextFlow: flow, nextFlowCount }));
  on(actions.refreshSuccess, (state, { flow }) => ({ ...state, idsFlow: [...newIds(state, flow), ...state.idsFlow] }));
  on(actions.setRefreshing, (state, { isRefreshing }) => ({ ...state, isRefreshing }));
  on(actions.removeIds, (state, { ids }) => ({
    ...state,
    isComplete: false,
    omittedCount: 0,
    idsFlow: state.idsFlow.filter((docId) => !ids.includes(docId)),
  }));
});

type Root = { homeFlow: HomeFlowState };

export const selectors = {
  idsFlow: (state: Root) => state.homeFlow.idsFlow,
  idsFlowCount: (state: Root) => state.homeFlow.idsFlow.length,
  omittedCount: (state: Root) => state.homeFlow.omittedCount,
  edition: (state: Root) => state.homeFlow.edition,
  isFetching: (state: Root) => state.homeFlow.isFetching,
  hasUpdate: (state: Root) => state.homeFlow.nextFlow !== null,
  nextFlow: (state: Root) => state.homeFlow.nextFlow,
  nextFlowCount: (state: Root) => state.homeFlow.nextFlowCount,
  isRefreshing: (state: Root) => state.homeFlow.isRefreshing,
  /** The feed's loading state. A feed restored from storage starts as "waiting": idle, with more pages to load. */
  listState(state: Root & Parameters<typeof app.selectors.listState>[0]): app.ListState {
    const { idsFlow, isComplete } = state.homeFlow;
    if (idsFlow.length > 0 && !app.selectors.request(state, LOAD_FLOW).started) return 'waiting';
    return app.selectors.listState(state, LOAD_FLOW, isComplete);
  },
};
