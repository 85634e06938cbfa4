import { action, createReducer } from '@/src/core/slice';

/** A kind of object that the back end keeps. */
export type Notion = 'Doc' | 'BattleInstance' | 'Event' | 'Location' | 'User';
/** What a description says of one: its filter's pages, or the picture behind its list. */
export type MockType = 'filter' | 'background';
/** One part of a description: a filter page with its template, or a picture's address. */
export type MockItem = { template?: string; data?: unknown };

/** The descriptions that were asked for, by type and notion. Kept until logout. */
export type ObjectCore2State = { mock: Readonly<Record<string, Readonly<Record<string, readonly MockItem[] | null>>>> };

export const initialState: ObjectCore2State = { mock: {} };

export const actions = {
  requestLoadMock: action('request load mock', (notion: Notion, mockType: MockType) => ({ notion, mockType })),
  loadMockSuccess: action('load mock success', (notion: Notion, mockType: MockType, mock: readonly MockItem[] | null) => ({ notion, mockType, mock })),
};

export const reducer = createReducer(initialState, (on) => {
  on(actions.loadMockSuccess, (state, { notion, mockType, mock }) => ({
    ...state,
    mock: { ...state.mock, [mockType]: { ...state.mock[mockType], [notion]: mock } },
  }));
});

type Root = { objectCore2: ObjectCore2State };

const NOTHING: readonly MockItem[] = [];

export const selectors = {
  /** An empty list until there is one. */
  mock: (state: Root, notion: Notion, mockType: MockType) => state.objectCore2.mock[mockType]?.[notion] ?? NOTHING,
};
