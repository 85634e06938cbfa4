import { useIsFocused } from '@react-navigation/native';
import { useDeferredValue, useEffect, useEffectEvent, useRef, useState } from 'react';
import * as app from '@/src/state/app';
import * as network from '@/src/state/network';
import { useSelect } from '@/src/state/storeHooks';
import * as me from './data/me';
import * as users from './data/users';
import { useUsers } from './data/useUsers';
import { findKnownPeople } from './data/knownPeople';

/** Debounce between the last keystroke and the search request. */
const SEARCH_DEBOUNCE_MS = 500;
const NO_FILTERS: users.UserSearchVariables = {};

/** The directory's search field, filters and results. */
export function useDirectorySearch() {
  const { usersIds, endReached, requestSearchUsers } = useUsers();
  const found = useSelect(users.selectors.result);
  const known = useSelect(users.selectors.byId);
  const answeredText = useSelect(users.selectors.search)?.trim();
  const myId = useSelect(me.selectors.userId);
  const isConnected = useSelect(network.selectors.isConnected);
  const [text, setText] = useState('');
  const [filters, setFilters] = useState(NO_FILTERS);
  /** The latest search text and filters. Kept in a ref, because the list may call an outdated `loadMore`. */
  const latestQuery = useRef({ text, filters });
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  // The search text for the list. Deferred, so that typing does not wait for the list to render.
  const typed = useDeferredValue(text.trim());
  const isFiltered = Object.keys(filters).length > 0;
  const hasAnswer = answeredText === typed && (found.length > 0 || endReached);
  const showsCachedUsers = !hasAnswer && !isFiltered && (typed !== '' || !isConnected);
  const people = showsCachedUsers ? findKnownPeople(Object.values(known), typed, myId) : found;

  const searchState = useSelect(app.selectors.listState, users.SEARCH_REQUEST, endReached);
  const state = answeredText === typed ? searchState : 'loading';

  function search(isNewSearch: boolean) {
    clearTimeout(timer.current);
    requestSearchUsers(latestQuery.current.text, undefined, isNewSearch, undefined, latestQuery.current.filters);
  }

  /** All screens share one user search. On focus, the directory searches again if another screen has used it. */
  const isFocused = useIsFocused();
  const idsAtBlur = useRef<readonly string[]>(undefined);
  const onFocus = useEffectEvent(() => {
    const left = idsAtBlur.current ?? [];
    const isOwn =
      left.length > 0 && left.every((userId, index) => userId === usersIds[index]) && answeredText === text.trim();
    if (!isOwn) search(true);
  });
  const onBlur = useEffectEvent(() => {
    clearTimeout(timer.current);
    idsAtBlur.current = usersIds;
  });
  useEffect(() => {
    if (!isFocused) return undefined;
    onFocus();
    return () => onBlur();
  }, [isFocused]);

  return {
    text,
    filters,
    isFiltered,
    people,
    state,
    /** The search text that `people` matches. While the user types, it can be slightly behind `text`. */
    typed,
    /** Loads the next page, or retries the page that failed. */
    loadMore: () => search(false),
    changeText(changed: string) {
      const isSame = changed.trim() === latestQuery.current.text.trim();
      latestQuery.current = { ...latestQuery.current, text: changed };
      setText(changed);
      if (isSame) return;
      clearTimeout(timer.current);
      // No debounce when the field is cleared.
      if (changed) timer.current = setTimeout(() => search(false), SEARCH_DEBOUNCE_MS);
      else search(true);
    },
    applyFilters(changed: users.UserSearchVariables) {
      latestQuery.current = { ...latestQuery.current, filters: changed };
      setFilters(changed);
      search(true);
    },
  };
}
