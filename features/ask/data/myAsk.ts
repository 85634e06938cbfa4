import { createSelector } from 'reselect';
import { without } from '@/src/core/objects';
import { action, createReducer } from '@/src/core/slice';
import type { ResultOf } from '@/src/services/graphql';
import type { FETCH_MY_ASKS } from './ask.graphql';

/** A question that the user has asked the assistant, with its tags. */
export type MyAsk = ResultOf<typeof FETCH_MY_ASKS>['me']['asks'][number];

/** The user's past questions. Persisted until logout. */
export type MyAskState = {
  askByIds: Readonly<Record<string, MyAsk>>;
  /** Offset of the next page. */
  skip: number;
  /** True once the last page has been loaded. */
  isComplete: boolean;
};

export const initialState: MyAskState = { askByIds: {}, skip: 0, isComplete: false };

export const LOAD_MY_ASKS = 'load my asks';
export const PAGE_SIZE = 5;

export const actions = {
  /** Loads the next page of the user's past questions. */
  requestFetchMyAsks: action('request fetch my asks'),
  setSkip: action('skip my ask', (skip: number) => ({ skip })),
  addAsks: action('addAsks my ask', (asks: readonly MyAsk[], isComplete: boolean) => ({ asks, isComplete })),
  /** Not handled yet: the back end has no mutation that deletes a question. */
  deleteMyAsk: action('delete my ask', (lumacrestId: string) => ({ lumacrestId })),
  /** Unused. */
  deleteSuccess: action('delete my ask success', (lumacrestId: string) => ({ lumacrestId })),
};

export const reducer = createReducer(initialState, (on) => {
  on(actions.setSkip, (state, { skip }) => ({ ...state, skip }));
  on(actions.addAsks, (state, { asks, isComplete }) => ({
    askByIds: { ...state.askByIds, ...Object.fromEntries(asks.map((ask) => [ask.lumacrestId, ask])) },
    skip: state.skip + PAGE_SIZE,
    isComplete,
  }));
  on(actions.deleteSuccess, (state, { lumacrestId }) => ({ ...state, askByIds: without(state.askByIds, lumacrestId) }));
});

type Root = { myAsk: MyAskState };

export const selectors = {
  /** The ids of the user's past questions, newest first. Undated questions come last. */
  askIds: createSelector([(state: Root) => state.myAsk.askByIds], (askByIds) =>
    Object.values(askByIds)
      .sort((one, other) => (other.updateDate ?? '').localeCompare(one.updateDate ?? ''))
      .map(({ lumacrestId }) => lumacrestId),
  ),
  ask: (state: Root, lumacrestId: string): MyAsk | undefined => state.myAsk.askByIds[lumacrestId],
  skip: (state: Root) => state.myAsk.skip,
  isComplete: (state: Root) => state.myAsk.isComplete,
};
