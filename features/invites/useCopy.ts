import { useEffect, useRef, useState } from 'react';
import { copyText } from '@/platform/system/clipboard';

/** Milliseconds for which the user is told that the code was copied. */
const MOMENT = 1000;

/** Copies a code, and says so for a moment after the last press. */
export function useCopy(code: string) {
  const [isCopied, setCopied] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  function copy() {
    copyText(code);
    setCopied(true);
    clearTimeout(timer.current);
    timer.current = setTimeout(() => setCopied(false), MOMENT);
  }
  return { isCopied, copy };
}
