/** No-op on the web: only phones copy files in order to open or upload them. */
export function clearCacheFolders() {}
