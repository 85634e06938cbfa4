import { useRef, useState } from 'react';
import type { ViewInstance } from 'react-native';
import type { ElementInfo } from './placement';

/**
 * For the element that a pop-over is about: give it `ref`, call `open` on its long press, and spread `popover` into the
 * `OptionsPopoverModal`. Options call `close` when they have done their work.
 */
export function usePopover() {
  const ref = useRef<ViewInstance>(null);
  const [visible, setVisible] = useState(false);
  const [elementInfo, setElementInfo] = useState<ElementInfo>();
  const close = () => setVisible(false);
  const open = () =>
    ref.current?.measureInWindow((px, py, width, height) => {
      setElementInfo({ px, py, width, height });
      setVisible(true);
    });
  return { ref, open, close, popover: { visible, elementInfo, setModal: close } };
}
