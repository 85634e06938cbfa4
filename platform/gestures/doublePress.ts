/**
 * No-op on native, where the second tap of a double tap cannot hit the next screen: presses are ignored during a screen
 * transition.
 */
export function ignoreDoubleClicks() {}
