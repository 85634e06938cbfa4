import { useCallback, useMemo } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import {
  actions,
  type FilterParams,
  type Level,
  type MockItem,
  type MockType,
  type Notion,
  selectors,
} from './objectCore2';

type Root = Parameters<typeof selectors.ids>[0];

const NO_MOCK: readonly MockItem[] = [];

/** Returns a paged list's ids and actions. `mock` is the server's description for `mockType`, e.g. of the filter. */
export function useObjectCoreFilter(
  [notion, level]: Level,
  filterName: string,
  mockNotion?: Notion,
  mockType?: MockType,
) {
  const dispatch = useDispatch();
  const bound = useMemo(
    () => ({
      createFilter: (params?: FilterParams, limit?: number) =>
        void dispatch(actions.createFilter([notion, level], filterName, params, limit)),
      loadMore: () => void dispatch(actions.loadMore([notion, level], filterName)),
      requestLoadMock: (ofNotion: Notion, type: MockType) => void dispatch(actions.requestLoadMock(ofNotion, type)),
    }),
    [dispatch, notion, level, filterName],
  );
  return {
    ...bound,
    ids: useSelector((state: Root) => selectors.ids(state, filterName)),
    mock: useSelector((state: Root) =>
      mockNotion && mockType ? selectors.mock(state, mockNotion, mockType) : NO_MOCK,
    ),
  };
}

/** A list's loading status. A list that is not created yet counts as loading. */
export const useLoadingStatus = (filterName: string) =>
  useSelector((state: Root) => selectors.loadingStatus(state, filterName));

export const useObjectCore = ([, level]: Level, ocId: string) => ({
  objectCore: useSelector((state: Root) => selectors.objectCore(state, level, ocId)),
});

/** For one object type: `mock` describes its filter or form, `mockBackground` the background of its lists. */
export function useMock(notion: Notion, mockType: MockType) {
  const dispatch = useDispatch();
  return {
    mock: useSelector((state: Root) => selectors.mock(state, notion, mockType)),
    mockBackground: useSelector((state: Root) => selectors.mock(state, notion, 'background')),
    requestLoadMock: useCallback(
      (type?: MockType) => void dispatch(actions.requestLoadMock(notion, type ?? mockType)),
      [dispatch, notion, mockType],
    ),
  };
}
