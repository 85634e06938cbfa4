/** The slice for published articles (insights): the open one and the recently opened ones. */
import { createInsightSlice } from './insightSlice';

export { initialState } from './insightSlice';
export const { actions, reducer, selectors } = createInsightSlice('insight');
