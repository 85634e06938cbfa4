import { useEffect, useRef, useState } from 'react';

/** Debounce time between the last keystroke and the search. */
const SEARCH_DEBOUNCE_MS = 800;

/**
 * State of a list's search field. Calls `search` after a debounce, or immediately when the field is emptied.
 * - `applied` is the search text that currently filters the list.
 * - `minLength` is the number of characters needed to start a search.
 */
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
  /** Holds the latest `search` callback, because the list's filters may change while the debounce timer is running. */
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
