/**
 * For an entry of a long list that holds more than one thing to press, such as a card: the keyboard goes from one to the next.
 * Phones' screen readers find their own way.
 */
export const article = (_name: string) => ({});

export const followRows = () => {};
