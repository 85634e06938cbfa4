import { useRef, useState } from 'react';
import type { ViewInstance } from 'react-native';
import type { ElementInfo } from './placement';

/** The state of a popover: attach `ref` to the element, and spread `popover` into `OptionsPopoverModal`. */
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
