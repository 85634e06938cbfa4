import { useState } from 'react';

export type SwipeableRow = { close: () => void; isOpen: () => boolean };
/** Called by a row when it starts to open or close. */
export type SetSwipeable = (row: SwipeableRow | null, isOpen: boolean) => void;

function trackOpenRow() {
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

/** Keeps at most one swipeable row of a list open. Pass `setSwipeable` to the rows; `closeRow` closes the open row. */
export const useOneOpenRow = () => useState(trackOpenRow)[0];
