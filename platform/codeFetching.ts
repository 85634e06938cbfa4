/** Phones bring all of the app's code along. */
export function insistOnCode() {}
