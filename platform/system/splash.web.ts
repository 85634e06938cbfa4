/** The picture that covers the app until it has something to show: the page brings it along, so it is there at once. */
export const splash = {
  keep: () => {},
  hide: () => document.getElementById('splash')?.remove(),
};
