/** The splash screen, shown until the app has content to render. It is inlined in index.html to appear at once. */
export const splash = {
  keep: () => {},
  hide: () => document.getElementById('splash')?.remove(),
};
