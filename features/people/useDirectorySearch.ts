import { useIsFocused } from '@react-navigation/native';
import { useDeferredValue, useEffect, useEffectEvent, useRef, useState } from 'react';
import { useSelect } from '@/common/components/connected';
import * as app from '@/src/state/app';
import * as network from '@/src/state/network';
import * as me from './data/me';
import * as users from './data/users';
import { useUsers } from './data/useUsers';
import { findKnownPeople } from './data/knownPeople';

/** Milliseconds without a keystroke before the back end is asked. */
const TYPING_PAUSE = 500;
const NO_FILTERS: users.UserSearchVariables = {};

/** What the directory searches for, and who it shows. A request that goes out at once replaces one that waits for the typing to end. */
export function useDirectorySearch() {
  const { usersIds, endReached, requestSearchUsers } = useUsers();
  const found = useSelect(users.selectors.result);
  const known = useSelect(users.selectors.byId);
  const answeredText = useSelect(users.selectors.search)?.trim();
  const myId = useSelect(me.selectors.userId);
  const isConnected = useSelect(network.selectors.isConnected);
  const [text, setText] = useState('');
  const [filters, setFilters] = useState(NO_FILTERS);
  /** What was asked for last. The list is drawn later than the field: when it wants more, that must not be more of something older. */
  const wanted = useRef({ text, filters });
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  // The field shows each letter at once; the list follows when there is time.
  const typed = useDeferredValue(text.trim());
  const isFiltered = Object.keys(filters).length > 0;
  const hasAnswer = answeredText === typed && (found.length > 0 || endReached);
  const mayGuess = !hasAnswer && !isFiltered && (typed !== '' || !isConnected);
  const people = mayGuess ? findKnownPeople(Object.values(known), typed, myId) : found;

  const searchState = useSelect(app.selectors.listState, users.SEARCH_REQUEST, endReached);
  const state = answeredText === typed ? searchState : 'loading';

  function search(startsAfresh: boolean) {
    clearTimeout(timer.current);
    requestSearchUsers(wanted.current.text, undefined, startsAfresh, undefined, wanted.current.filters);
  }

  /** Whoever comes back finds the list as they left it, unless another screen has searched meanwhile: all share one search. */
  const isFocused = useIsFocused();
  const idsLeft = useRef<readonly string[]>(undefined);
  const arrive = useEffectEvent(() => {
    const left = idsLeft.current ?? [];
    const isOwn =
      left.length > 0 && left.every((userId, index) => userId === usersIds[index]) && answeredText === text.trim();
    if (!isOwn) search(true);
  });
  const leave = useEffectEvent(() => {
    clearTimeout(timer.current);
    idsLeft.current = usersIds;
  });
  useEffect(() => {
    if (!isFocused) return undefined;
    arrive();
    return () => leave();
  }, [isFocused]);

  return {
    text,
    filters,
    isFiltered,
    people,
    state,
    /** The text that `people` answer. */
    typed,
    /** The next page, or the same one again when it could not be had. */
    loadMore: () => search(false),
    changeText(changed: string) {
      const isSame = changed.trim() === wanted.current.text.trim();
      wanted.current = { ...wanted.current, text: changed };
      setText(changed);
      if (isSame) return;
      clearTimeout(timer.current);
      // Whoever has emptied the field types no further.
      if (changed) timer.current = setTimeout(() => search(false), TYPING_PAUSE);
      else search(true);
    },
    applyFilters(changed: users.UserSearchVariables) {
      wanted.current = { ...wanted.current, filters: changed };
      setFilters(changed);
      search(true);
    },
  };
}
