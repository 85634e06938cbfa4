/** No-op on native: screens ignore presses during a transition. */
export function ignoreDoubleClicks() {}
