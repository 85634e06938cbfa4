/** No-op on native. On the web, ignores the second click of a double click if the first click has opened a screen. */
export function ignoreDoubleClicks() {}
