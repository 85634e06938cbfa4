/** Users with this tag may view the lessons of other markets. */
const CHANGE_MARKET_TAG = '95';
/** The tags of this cluster are the markets. */
export const MARKETS_CLUSTER = '2';
/** The tags of this cluster are the company's brands. */
export const BRANDS_CLUSTER = '18';

export const mayChangeMarket = (tagIds: readonly string[]) => tagIds.includes(CHANGE_MARKET_TAG);
