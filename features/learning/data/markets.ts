/** Users with this tag may view the lessons of other markets. */
const CHANGES_MARKET = '95';
/** The tags of this cluster are the markets. */
export const MARKETS = '2';
/** The tags of this cluster are the company's brands. */
export const BRANDS = '18';

export const mayChangeMarket = (tagIds: readonly string[]) => tagIds.includes(CHANGES_MARKET);
