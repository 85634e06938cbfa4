import { findKnownPeople } from '@/features/people/data/knownPeople';
import * as me from '@/features/people/data/me';
import * as users from '@/features/people/data/users';
import * as app from '@/src/state/app';
import * as network from '@/src/state/network';
import { useSelect } from '@/src/state/storeHooks';
import type { SelectUsersParams } from './pickerParams';

const NOBODY: readonly string[] = [];

/** The people who match a search: the back end's results or, until they arrive, matching cached users. */
export function usePeopleSearch(search: string, { withOutUsers = NOBODY, onlyExperts }: SelectUsersParams) {
  const found = useSelect(users.selectors.result);
  const known = useSelect(users.selectors.byId);
  const answeredText = useSelect(users.selectors.search)?.trim();
  const filters = useSelect(users.selectors.allValidTags);
  const isLoading = useSelect(users.selectors.loading);
  const endReached = useSelect(users.selectors.endReached);
  const myId = useSelect(me.selectors.userId);
  const isConnected = useSelect(network.selectors.isConnected);

  const text = search.trim();
  const state = useSelect(app.selectors.listState, users.SEARCH_REQUEST, endReached && answeredText === text);
  const isListed = text === '' && (isConnected || found.length > 0);
  const hasAnswer =
    isListed || filters.length > 0 || onlyExperts || (answeredText === text && !(isLoading && found.length === 0));
  const all = hasAnswer ? found : findKnownPeople(Object.values(known), text, myId);
  return { people: all.filter(({ userId }) => !withOutUsers.includes(userId)), state };
}
