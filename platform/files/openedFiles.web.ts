/** The browser keeps what it opens by itself. */
export function clearOpenedFiles() {}
