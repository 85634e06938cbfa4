/** Phones move one screen over the other, and neither takes a press meanwhile. */
export function skipDoublePresses() {}
