import { useEffect, useRef, useState } from 'react';
import type { UserSearchVariables } from './data/users';
import { useUsers } from './data/useUsers';

/** Milliseconds without a keystroke before the back end is asked. */
const TYPING_PAUSE = 500;
const NO_FILTERS: UserSearchVariables = {};

/** What the directory searches for. A request that goes out at once takes the place of one that waits for the typing to end. */
export function useDirectorySearch() {
  const { loading, endReached, requestSearchUsers } = useUsers();
  const [text, setText] = useState('');
  const [filters, setFilters] = useState(NO_FILTERS);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  function search(wanted: string, variables: UserSearchVariables, startsAfresh: boolean) {
    clearTimeout(timer.current);
    requestSearchUsers(wanted, undefined, startsAfresh, undefined, variables);
  }

  useEffect(() => {
    requestSearchUsers('', undefined, true);
    return () => clearTimeout(timer.current);
  }, [requestSearchUsers]);

  return {
    text,
    filters,
    loading,
    endReached,
    changeText(changed: string) {
      setText(changed);
      if (changed.trim() === text.trim()) return;
      clearTimeout(timer.current);
      timer.current = setTimeout(() => search(changed, filters, false), TYPING_PAUSE);
    },
    clear() {
      setText('');
      search('', filters, true);
    },
    /** The next page, or the first one again when it could not be had. */
    loadMore() {
      if (!endReached && !loading) search(text, filters, false);
    },
    applyFilters(changed: UserSearchVariables) {
      setFilters(changed);
      search(text, changed, true);
    },
  };
}
