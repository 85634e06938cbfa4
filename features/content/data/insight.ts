/** The published insight that is open, and the last twenty that were. */
import { createInsightSlice } from './insightSlice';

export { initialState } from './insightSlice';
export const { actions, reducer, selectors } = createInsightSlice('insight', 20);
