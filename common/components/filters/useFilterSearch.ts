import { useEffect, useRef, useState } from 'react';

/** Debounce time between the last keystroke and the search. */
const SEARCH_DEBOUNCE_MS = 800;

/** A list's search field: typing calls `search` after a debounce. `applied` is the text that filters the list now. */
export function useFilterSearch(search: (text: string) => void, applied = '', minLength = 0) {
  const [text, setText] = useState(applied);
  const lastSearch = useRef(applied.trim());
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  useEffect(() => {
    if (applied.trim() === lastSearch.current) return;
    lastSearch.current = applied.trim();
    clearTimeout(timer.current);
    setText(applied);
  }, [applied]);
  /** The debounce timer must call the newest `search`. An older one would undo filters that changed meanwhile. */
  const latest = useRef(search);
  useEffect(() => {
    latest.current = search;
  });
  function runSearch(wanted: string) {
    if (wanted === lastSearch.current) return;
    lastSearch.current = wanted;
    latest.current(wanted);
  }
  return {
    text,
    change(typed: string) {
      setText(typed);
      clearTimeout(timer.current);
      const wanted = typed.trim();
      if (wanted === '') runSearch('');
      else if (wanted.length >= minLength || lastSearch.current !== '')
        timer.current = setTimeout(() => runSearch(wanted), SEARCH_DEBOUNCE_MS);
    },
  };
}
