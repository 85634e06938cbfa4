import { useState } from 'react';

export type SwipeableRow = { close: () => void; isOpen: () => boolean };
/** How a row tells its list that it opens, or that it closes. */
export type SetSwipeable = (row: SwipeableRow | null, isOpen: boolean) => void;

function createKeeper() {
  let opened: SwipeableRow | undefined;
  const closeRow = () => {
    if (opened?.isOpen()) opened.close();
  };
  const setSwipeable: SetSwipeable = (row, isOpen) => {
    if (!row) return;
    if (opened !== row || !isOpen) closeRow();
    if (isOpen) opened = row;
  };
  return { setSwipeable, closeRow };
}

/** Keeps at most one row of a list open: hand `setSwipeable` to the rows. `closeRow` closes the open one, if there is one. */
export const useOneOpenRow = () => useState(createKeeper)[0];
