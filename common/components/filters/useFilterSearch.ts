import { useEffect, useRef, useState } from 'react';

/** Milliseconds without a keystroke before a list is asked. */
const TYPING_PAUSE = 800;

/**
 * The search field of a list: `search` gets the text once the typing has paused, an emptied field at once. What only adds blanks
 * is no new search. `shortest` is the length from which a text is searched for; a search that is under way follows shorter ones too.
 * `applied` is the text that the list is filtered by: the field follows it when something else changes it.
 */
export function useFilterSearch(search: (text: string) => void, applied = '', shortest = 0) {
  const [text, setText] = useState(applied);
  const asked = useRef(applied.trim());
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  useEffect(() => {
    if (applied.trim() === asked.current) return;
    asked.current = applied.trim();
    clearTimeout(timer.current);
    setText(applied);
  }, [applied]);
  /** The one of the last drawing: filters may have changed since the last keystroke. */
  const latest = useRef(search);
  useEffect(() => {
    latest.current = search;
  });
  function ask(wanted: string) {
    if (wanted === asked.current) return;
    asked.current = wanted;
    latest.current(wanted);
  }
  return {
    text,
    change(typed: string) {
      setText(typed);
      clearTimeout(timer.current);
      const wanted = typed.trim();
      if (wanted === '') ask('');
      else if (wanted.length >= shortest || asked.current !== '')
        timer.current = setTimeout(() => ask(wanted), TYPING_PAUSE);
    },
  };
}
