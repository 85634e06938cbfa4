/** An address that begins with "/" is a place of the same site here. */
export const localFileAddress = (path: string): string => path;
