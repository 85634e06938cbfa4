/** The published insight that is open, and those that were. */
import { createInsightSlice } from './insightSlice';

export { initialState } from './insightSlice';
export const { actions, reducer, selectors } = createInsightSlice('insight');
