import { createSelector } from 'reselect';
import { action, createReducer } from '@/src/core/slice';
import type { ResultOf } from '@/src/services/graphql';
import type { FETCH_MY_ASKS } from './ask.graphql';

/** A question that the user has asked the assistant, with its subjects. */
export type MyAsk = ResultOf<typeof FETCH_MY_ASKS>['me']['asks'][number];

/** What the user has asked, from the newest on without a gap. Stored until logout. */
export type MyAskState = {
  askByIds: Readonly<Record<string, MyAsk>>;
  /** True once the back end has nothing older. */
  isComplete: boolean;
};

export const initialState: MyAskState = { askByIds: {}, isComplete: false };

/** The request by which the list sees how a load went. */
export const LOAD_MY_ASKS = 'load my asks';
export const PAGE = 20;

export const actions = {
  /** The next page, or with 0 the newest ones. */
  requestFetchMyAsks: action('request fetch my asks', (skip?: 0) => ({ skip })),
  addAsks: action('addAsks my ask', (asks: readonly MyAsk[], skip: number) => ({ asks, skip })),
};

export const reducer = createReducer(initialState, (on) => {
  on(actions.addAsks, (state, { asks, skip }) => {
    // So many new ones that older ones could be missing between them and those that are held.
    const hasGap = skip === 0 && asks.length === PAGE && !asks.some(({ lumacrestId }) => state.askByIds[lumacrestId]);
    const { askByIds, isComplete } = hasGap ? initialState : state;
    const added = Object.fromEntries(asks.map((ask) => [ask.lumacrestId, ask]));
    return { askByIds: { ...askByIds, ...added }, isComplete: isComplete || asks.length < PAGE };
  });
});

type Root = { myAsk: MyAskState };

export const selectors = {
  /** The newest first. */
  askIds: createSelector([(state: Root) => state.myAsk.askByIds], (askByIds) =>
    Object.values(askByIds)
      .sort((one, other) => other.updateDate.localeCompare(one.updateDate))
      .map(({ lumacrestId }) => lumacrestId),
  ),
  ask: (state: Root, lumacrestId: string): MyAsk | undefined => state.myAsk.askByIds[lumacrestId],
  isComplete: (state: Root) => state.myAsk.isComplete,
};
