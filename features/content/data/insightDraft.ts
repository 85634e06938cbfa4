/** The slice for the unpublished article (insight) that an administrator is previewing. */
import { createInsightSlice } from './insightSlice';

export { initialState } from './insightSlice';
export const { actions, reducer, selectors } = createInsightSlice('insightDraft');
