/** A browser window has the shape that its user gives it. */
export const lockPortrait = () => {};

export const allowAllOrientations = () => {};
