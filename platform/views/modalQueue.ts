/** iOS only: opens modals one after the other, because iOS silently drops one that opens while another is closing. */

/** The longest time that iOS takes to close a modal. */
export const CLOSING_MS = 700;

type Opened = { open: () => void; nested?: ModalQueue; isClosing?: boolean };

type ModalQueue = {
  /**
   * Calls `open` when it is this modal's turn. Returns a function to call when the modal starts to close, which returns
   * one to call if it has closed before `CLOSING_MS`. `nested` is the queue of the modals inside this one.
   */
  add(open: () => void, nested?: ModalQueue): () => () => void;
  /** The queue of the topmost view controller, over which iOS opens its own modals. */
  top(): ModalQueue;
};

/** The modals over one view controller, in the order in which they open. The first one is visible, or is closing. */
export function createQueue(reportUse: (isInUse: boolean) => void = () => {}): ModalQueue {
  const modals: Opened[] = [];
  const queue: ModalQueue = {
    add(open, nested) {
      const modal: Opened = { open, nested };
      modals.push(modal);
      reportUse(true);
      if (modals[0] === modal) open();
      const remove = () => {
        const index = modals.indexOf(modal);
        if (index < 0) return;
        modals.splice(index, 1);
        if (index === 0) modals[0]?.open();
        reportUse(modals.length > 0);
      };
      return () => {
        modal.isClosing = true;
        if (modals[0] === modal) setTimeout(remove, CLOSING_MS);
        else remove();
        return remove;
      };
    },
    top: () => (modals[0]?.nested && !modals[0].isClosing ? modals[0].nested.top() : queue),
  };
  return queue;
}

export const outermost = createQueue();
