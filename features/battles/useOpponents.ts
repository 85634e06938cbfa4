import { useEffect, useState } from 'react';
import { conversationRecentSelector } from '@/features/chat/data/conversations';
import { findKnownPeople } from '@/features/people/data/knownPeople';
import * as me from '@/features/people/data/me';
import * as users from '@/features/people/data/users';
import * as app from '@/src/state/app';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';

/** Debounce delay of the search input. */
const SEARCH_DEBOUNCE_MS = 400;
/** How many recent chat partners are listed first. */
const MAX_RECENT_PARTNERS = 5;

type Row = { key: string; userId: string; head?: string };
const toRows = (userIds: readonly string[], kind = ''): Row[] =>
  userIds.map((userId) => ({ key: `${kind}${userId}`, userId }));

/** The possible opponents: `memberIds` if given, otherwise recent chat partners followed by all users. */
export function useOpponents(memberIds?: readonly string[]) {
  const dispatch = useAppDispatch();
  const [text, setText] = useState('');
  const wanted = text.trim();
  const myId = useSelect(me.selectors.userId);
  const known = useSelect(users.selectors.byId);
  const found = useSelect(users.selectors.resultIds);
  const answered = useSelect(users.selectors.search)?.trim();
  const searchState = useSelect(app.selectors.listState, users.SEARCH_REQUEST, useSelect(users.selectors.endReached));
  useEffect(() => {
    if (memberIds) return dispatch(users.actions.requestLoadUsers(memberIds));
    const timer = setTimeout(
      () => dispatch(users.actions.requestSearchUsers(wanted, undefined, true)),
      wanted ? SEARCH_DEBOUNCE_MS : 0,
    );
    return () => clearTimeout(timer);
  }, [dispatch, wanted, memberIds]);

  const [selectRecent] = useState(conversationRecentSelector);
  const partners = useSelect(selectRecent)
    .filter(({ type }) => type === 'MONO')
    .flatMap(({ users: members }) => members?.find(({ userId }) => userId !== myId)?.userId ?? []);

  if (memberIds) {
    const members = memberIds.flatMap((userId) => known[userId] ?? []);
    const matching = wanted ? findKnownPeople(members, wanted, myId).map(({ userId }) => userId) : memberIds;
    return { text, changeText: setText, rows: toRows(matching), state: 'complete', loadMore: () => {} } as const;
  }
  const near = wanted ? [] : [...new Set(partners)].slice(0, MAX_RECENT_PARTNERS);
  const isAnswered = answered === wanted;
  const everybody = isAnswered
    ? found
    : findKnownPeople(Object.values(known), wanted, myId).map(({ userId }) => userId);
  const heads = near.length > 0 && everybody.length > 0;
  return {
    text,
    changeText: setText,
    rows: [
      ...(heads ? [{ key: 'near', userId: '', head: 'battle_recent' }] : []),
      ...toRows(near, 'near '),
      ...(heads ? [{ key: 'all', userId: '', head: 'battle_everybody' }] : []),
      ...toRows(everybody),
    ],
    state: isAnswered || searchState === 'failed' ? searchState : 'loading',
    loadMore: () => dispatch(users.actions.requestSearchUsers(wanted)),
  } as const;
}
