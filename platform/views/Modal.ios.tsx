import { createContext, useContext, useLayoutEffect, useRef, useState } from 'react';
import { Modal as NativeModal, type ModalProps } from 'react-native';

/** The longest time that iOS takes to close a modal. */
const CLOSING_MS = 700;

/** The modals over one view controller, in the order in which they open. The first one is visible, or is closing. */
function createQueue(reportUse: (isInUse: boolean) => void = () => {}) {
  const modals: { open: () => void }[] = [];
  return {
    /** Calls `open` when it is this modal's turn. Returns a function to call when the modal starts to close. */
    add(open: () => void) {
      const modal = { open };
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
        if (modals[0] === modal) setTimeout(remove, CLOSING_MS);
        else remove();
        return remove;
      };
    },
  };
}

const outermost = createQueue();
const Queue = createContext(outermost);

/** The modals that have others open inside them, and the callbacks that wait until there are none. */
const parents = new Set<object>();
const waiting: (() => void)[] = [];

function reportNested(parent: object, hasNested: boolean) {
  if (hasNested) parents.add(parent);
  else parents.delete(parent);
  if (parents.size === 0) for (const close of waiting.splice(0)) close();
}

/**
 * Returns a function that closes this component's modal after the modals inside it. If both were unmounted at once, iOS
 * would close only the inner one, and the outer one would cover the app for good.
 */
export function useCloseInOrder() {
  const isNested = useContext(Queue) !== outermost;
  return (close: () => void) => {
    if (isNested || parents.size === 0) close();
    else waiting.push(close);
  };
}

/**
 * Opens one modal after the other, because iOS silently drops a modal that opens while another is open or closing.
 * Only a modal inside another modal opens over it. The outer one then stays until the inner one has closed: iOS would
 * close only the inner one, and the outer one would cover the app for good.
 */
export function Modal({ visible = true, animationType, onShow, onDismiss, children, ...props }: ModalProps) {
  const queue = useContext(Queue);
  const [hasNested, setHasNested] = useState(false);
  const [nested] = useState(() => {
    const queue = createQueue((isInUse) => {
      setHasNested(isInUse);
      reportNested(queue, isInUse);
    });
    return queue;
  });
  const [isOpen, setOpen] = useState(false);
  const [isShown, setShown] = useState(false);
  const isWanted = visible || (isOpen && hasNested);
  const reportClosed = useRef(() => {});
  useLayoutEffect(() => {
    if (!isWanted) return undefined;
    const close = queue.add(() => setOpen(true));
    return () => {
      setOpen(false);
      setShown(false);
      reportClosed.current = close();
    };
  }, [isWanted, queue]);
  return (
    <NativeModal
      {...props}
      visible={isWanted && isOpen}
      // When the session ends, a modal and the one inside it unmount at once. iOS closes both only if the inner one has
      // no closing animation.
      animationType={isShown && queue !== outermost ? 'none' : animationType}
      onShow={(event) => {
        setShown(true);
        onShow?.(event);
      }}
      onDismiss={() => {
        reportClosed.current();
        onDismiss?.();
      }}
    >
      <Queue value={nested}>{children}</Queue>
    </NativeModal>
  );
}
