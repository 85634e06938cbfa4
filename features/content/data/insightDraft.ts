/** The unpublished version of an insight that the back office is looking at. */
import { createInsightSlice } from './insightSlice';

export { initialState } from './insightSlice';
export const { actions, reducer, selectors } = createInsightSlice('insightDraft');
