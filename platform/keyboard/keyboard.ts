/** Phones move the focus by themselves. */
export const followKeys = () => {};

/** Around buttons among which the arrow keys move, because the Tab key would need hundreds of steps. */
export const ARROW_GROUP = {};

/** For each of them: whether the Tab key stops there. */
export const arrowMember = (_isStop: boolean) => ({});
