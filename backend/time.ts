/** Durations in milliseconds. */
export const MINUTE = 60_000;
export const HOUR = 60 * MINUTE;
export const DAY = 24 * HOUR;

/** Formats a timestamp as an ISO 8601 string, as the API sends dates. */
export const iso = (milliseconds: number) => new Date(milliseconds).toISOString();
