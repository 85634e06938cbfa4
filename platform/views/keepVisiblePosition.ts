/** `FlatList` props that keep the visible rows in place when rows are added above. At the top, new rows show. */
export const keepVisiblePosition = {
  maintainVisibleContentPosition: { minIndexForVisible: 0, autoscrollToTopThreshold: 10 },
};
