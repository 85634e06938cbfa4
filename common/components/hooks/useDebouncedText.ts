import { useEffect, useState } from 'react';

/** What is typed in a search field, without the blanks around it, once nobody has typed for `pause` milliseconds; an emptied field counts at once. */
export function useDebouncedText(text: string, pause: number): string {
  const [typed, setTyped] = useState('');
  useEffect(() => {
    const timer = setTimeout(() => setTyped(text.trim()), text.trim() ? pause : 0);
    return () => clearTimeout(timer);
  }, [text, pause]);
  return typed;
}
