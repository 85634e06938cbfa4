import { useEffect, useState } from 'react';
import { useSelect, useAppDispatch } from '@/common/components/connected';
import * as users from '@/features/people/data/users';
import type { UserRecord } from '@/features/people/data/userRecord';
import { AppConstants } from '@/src/core/constants';
import * as app from '@/src/state/app';
import * as appConfig from '@/src/state/appConfig';
import {
  actions,
  conversationRecentSelector,
  createSearchConversationSelector,
  selectors,
} from '../data/conversations';
import { LIST_REQUESTS } from '../data/listing';
import type { PickableConversation, SelectUsersParams } from './pickerParams';
import { COLLAPSED_COUNT, type PickerRow, rowsOf, sectionsOf } from './pickerRows';
import { usePeopleSearch } from './usePeopleSearch';

const { requestSearchUsers } = users.actions;
const isSearched = (text: string) => text.length >= AppConstants.USER_SEARCH_LIMIT;

/** Appends an item, or removes it if present. Returns the same array if the limit is reached. */
function toggle<Item>(
  chosen: readonly Item[],
  item: Item,
  idOf: (item: Item) => string,
  limit: number,
): readonly Item[] {
  const others = chosen.filter((each) => idOf(each) !== idOf(item));
  if (others.length < chosen.length) return others;
  return limit && chosen.length >= limit ? chosen : [...chosen, item];
}

/** Whether selecting this conversation means selecting this person, who must not receive the same thing twice. */
const isChatWith = ({ type, users: members }: PickableConversation, { userId }: UserRecord) =>
  type === 'MONO' && (members ?? []).some((member) => member.userId === userId);

/** The picker's rows and selection. Mirrors the selection into the route params, where the header reads it. */
export function usePicker(params: SelectUsersParams, setParams: (params: SelectUsersParams) => void) {
  const dispatch = useAppDispatch();
  const [search, setSearch] = useState('');
  const [people, setPeople] = useState<readonly UserRecord[]>([]);
  const [conversations, setConversations] = useState<readonly PickableConversation[]>([]);
  const chosen = { hasSearch: search !== '', hasUser: people.length > 0, hasConversation: conversations.length > 0 };
  const sections = sectionsOf(params, chosen);
  const { onlyGroups = false, onlyRecent = false, noMultiSelection = false } = params;

  const found = usePeopleSearch(search, params.withOutUsers);
  const recent = useRecent(search, sections.recent);
  const groups = useSelect(selectors.conversationGroups);
  const nextSkip = useSelect(selectors.nextSkip);
  const usualLimit = useSelect(appConfig.selectors.maxUserPerConversation) || 0;
  const limit = params.limit || usualLimit;
  const [isExpanded, setExpanded] = useState({ recent: onlyRecent, groups: onlyGroups });
  if (!isExpanded.recent && sections.recent && recent.length <= COLLAPSED_COUNT)
    setExpanded({ ...isExpanded, recent: true });

  const hasGroups = params.allowGroups || onlyGroups;
  useEffect(() => {
    dispatch(users.actions.clearSearch());
    dispatch(users.actions.setExpertsFilter(params.onlyExperts ?? false));
    dispatch(users.actions.getSearchFilters());
    setParams({ selection: [], groupsSelection: [] });
    if (hasGroups) dispatch(actions.getGroupsConversations(0, onlyGroups ? undefined : COLLAPSED_COUNT));
    if (!onlyGroups && !onlyRecent) dispatch(requestSearchUsers(''));
    // The directory uses the same search, but does not show these filters.
    return () => void dispatch(users.actions.resetFilters());
    // oxlint-disable-next-line react/exhaustive-deps -- once, when the picker opens
  }, [dispatch]);
  useEffect(() => {
    if (isExpanded.recent && !onlyRecent) dispatch(actions.fetchConversations(null, 25));
  }, [dispatch, isExpanded.recent, onlyRecent]);

  function changeSearch(text: string) {
    if (isSearched(text)) dispatch(requestSearchUsers(text));
    else if (isSearched(search)) dispatch(requestSearchUsers(''));
    setSearch(text);
    setParams({ search: text });
  }

  function isSelected(row: PickerRow): boolean {
    if (row.kind === 'user')
      return (
        people.some(({ userId }) => userId === row.user.userId) ||
        conversations.some((conversation) => isChatWith(conversation, row.user))
      );
    if (row.kind !== 'conversation') return false;
    const { conversation } = row;
    return (
      conversations.some(({ conversationId }) => conversationId === conversation.conversationId) ||
      people.some((user) => isChatWith(conversation, user))
    );
  }
  function togglePerson(user: UserRecord): void {
    const chat = conversations.find((each) => isChatWith(each, user));
    if (chat) {
      toggleConversation(chat);
      return;
    }
    const changed = toggle(people, user, ({ userId }) => userId, limit);
    if (changed === people) return;
    setPeople(changed);
    setParams({ selection: changed.map(({ userId }) => userId) });
    changeSearch('');
  }
  function toggleConversation(conversation: PickableConversation): void {
    const person = people.find((user) => isChatWith(conversation, user));
    if (person) {
      togglePerson(person);
      return;
    }
    const changed = toggle(
      conversations,
      conversation,
      ({ conversationId }) => conversationId,
      noMultiSelection ? 1 : limit,
    );
    if (changed === conversations) return;
    setConversations(changed);
    setParams({ groupsSelection: changed.map(({ conversationId }) => conversationId) });
    changeSearch('');
  }

  const recentState = useSelect(app.selectors.listState, LIST_REQUESTS.active, useSelect(selectors.isListComplete));
  // The state of what scrolling to the end loads: people, recent conversations, or nothing ("complete").
  let state: app.ListState = 'complete';
  if (sections.users) state = found.state;
  else if (onlyRecent) state = recentState;

  return {
    search,
    changeSearch,
    people,
    conversations,
    state,
    rows: rowsOf({ sections, recent, groups, people: found.people, isExpanded, isLoading: state !== 'complete' }),
    isSelected,
    togglePerson,
    toggleConversation,
    /** Expands a section and loads more of its conversations. */
    showAll(section: 'recent' | 'groups') {
      setExpanded({ ...isExpanded, [section]: true });
      if (section === 'groups') dispatch(actions.getGroupsConversations(COLLAPSED_COUNT, 100));
    },
    loadMore() {
      if (sections.users) {
        dispatch(requestSearchUsers(search));
        return;
      }
      dispatch(actions.fetchConversations(nextSkip, 100));
    },
  };
}

const NOTHING: readonly PickableConversation[] = [];

function useRecent(search: string, isShown: boolean): readonly PickableConversation[] {
  const [selectRecent] = useState(conversationRecentSelector);
  const [selectHits] = useState(createSearchConversationSelector);
  const recent = useSelect(selectRecent);
  const hits = useSelect(selectHits, search);
  if (!isShown) return NOTHING;
  return search === '' ? recent : hits;
}
