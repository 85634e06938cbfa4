/** Users with this tag may view the lessons of other markets (countries). */
const CHANGE_MARKET_TAG = '95';
/** The id of the tag cluster for markets. The cluster has one tag for each country. */
export const MARKETS_CLUSTER = '2';
/** The id of the tag cluster that lists the company's brands. */
export const BRANDS_CLUSTER = '18';

export const mayChangeMarket = (tagIds: readonly string[]) => tagIds.includes(CHANGE_MARKET_TAG);
