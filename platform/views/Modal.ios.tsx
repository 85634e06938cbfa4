import { createContext, useContext, useLayoutEffect, useRef, useState } from 'react';
import { Modal as NativeModal, type ModalProps, StyleSheet, View } from 'react-native';
import { createQueue, outermost } from './modalQueue';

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
    const close = queue.add(() => setOpen(true), nested);
    return () => {
      setOpen(false);
      setShown(false);
      reportClosed.current = close();
    };
  }, [isWanted, queue, nested]);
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
      {/* VoiceOver's escape gesture is the equivalent of Android's back button. */}
      <View collapsable={false} onAccessibilityEscape={props.onRequestClose as () => void} style={styles.content}>
        <Queue value={nested}>{children}</Queue>
      </View>
    </NativeModal>
  );
}

const styles = StyleSheet.create({ content: { flex: 1 } });
