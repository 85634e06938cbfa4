/** No-op on the web: the app cannot lock a browser's orientation. */
export const lockPortrait = () => {};

export const allowAllOrientations = () => {};
