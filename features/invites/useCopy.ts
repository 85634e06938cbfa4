import { useEffect, useRef, useState } from 'react';
import { copyText } from '@/platform/system/clipboard';

/** How long the "copied" confirmation is shown. */
const COPIED_NOTICE_MS = 1000;

/** Copies a code to the clipboard. `isCopied` is true for a short time after the last press. */
export function useCopy(code: string) {
  const [isCopied, setCopied] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  function copy() {
    copyText(code);
    setCopied(true);
    clearTimeout(timer.current);
    timer.current = setTimeout(() => setCopied(false), COPIED_NOTICE_MS);
  }
  return { isCopied, copy };
}
