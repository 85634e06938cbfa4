import { useCallback, useMemo } from 'react';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import { actions, type FilterParams, type Level, type MockType, type Notion, selectors } from './objectCore2';

/** Returns a paged list's ids and actions. `mock` is the server's description for `mockType`, e.g. of the filter. */
export function useObjectCoreFilter(
  [notion, level]: Level,
  filterName: string,
  mockNotion?: Notion,
  mockType?: MockType,
) {
  const dispatch = useAppDispatch();
  const bound = useMemo(
    () => ({
      createFilter: (params?: FilterParams, limit?: number) =>
        dispatch(actions.createFilter([notion, level], filterName, params, limit)),
      loadMore: () => dispatch(actions.loadMore([notion, level], filterName)),
      requestLoadMock: (ofNotion: Notion, type: MockType) => dispatch(actions.requestLoadMock(ofNotion, type)),
    }),
    [dispatch, notion, level, filterName],
  );
  return {
    ...bound,
    ids: useSelect(selectors.ids, filterName),
    mock: useSelect(selectors.mock, mockNotion!, mockType!),
  };
}

/** A list's loading status. A list that is not created yet counts as loading. */
export const useLoadingStatus = (filterName: string) => useSelect(selectors.loadingStatus, filterName);

export const useObjectCore = ([, level]: Level, ocId: string) => ({
  objectCore: useSelect(selectors.objectCore, level, ocId),
});

/** For one object type: `mock` describes its filter or form, `mockBackground` the background of its lists. */
export function useMock(notion: Notion, mockType: MockType) {
  const dispatch = useAppDispatch();
  return {
    mock: useSelect(selectors.mock, notion, mockType),
    mockBackground: useSelect(selectors.mock, notion, 'background'),
    requestLoadMock: useCallback(
      (type?: MockType) => dispatch(actions.requestLoadMock(notion, type ?? mockType)),
      [dispatch, notion, mockType],
    ),
  };
}
