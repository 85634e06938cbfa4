/** No-op on the web: the browser manages the files that it opens. */
export function clearOpenedFiles() {}
