import { useEffect, useState } from 'react';

/** Returns the trimmed text, debounced by `delayMs`. An empty text is returned without the delay. */
export function useDebouncedText(text: string, delayMs: number): string {
  const [typed, setTyped] = useState('');
  useEffect(() => {
    const timer = setTimeout(() => setTyped(text.trim()), text.trim() ? delayMs : 0);
    return () => clearTimeout(timer);
  }, [text, delayMs]);
  return typed;
}
