/** In the browser, a path that starts with "/" is already a valid URL on the same origin. */
export const toFileUri = (path: string): string => path;
