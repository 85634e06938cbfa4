import { useEffect, useEffectEvent, useState } from 'react';
import { useIsScreenFocused } from '@/common/components/hooks/useIsScreenFocused';
import * as users from '@/features/people/data/users';
import { AppConstants } from '@/src/core/constants';
import * as app from '@/src/state/app';
import * as appConfig from '@/src/state/appConfig';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import {
  actions,
  conversationRecentSelector,
  createSearchConversationSelector,
  selectors,
} from '../data/conversations';
import { LIST_REQUESTS } from '../data/listing';
import type { PickableConversation, SelectUsersParams } from './pickerParams';
import { COLLAPSED_COUNT, type Recipient, rowsOf, type Section, sectionsOf } from './pickerRows';
import { usePeopleSearch } from './usePeopleSearch';

const isSearched = (text: string) => text.length >= AppConstants.USER_SEARCH_LIMIT;

/** Whether two rows are one recipient, e.g. a person and the chat with them, who must not receive a thing twice. */
function isSame(one: Recipient, other: Recipient): boolean {
  if (one.kind === 'user') return other.kind === 'user' ? one.user.userId === other.user.userId : isSame(other, one);
  const { conversationId, type, users: members } = one.conversation;
  if (other.kind === 'conversation') return conversationId === other.conversation.conversationId;
  return type === 'MONO' && (members ?? []).some(({ userId }) => userId === other.user.userId);
}

/** The picker's rows and selection. Mirrors the selection into the route params, where the header reads it. */
export function usePicker(params: SelectUsersParams, setParams: (params: SelectUsersParams) => void) {
  const dispatch = useAppDispatch();
  const [search, setSearch] = useState('');
  /** The selected people, then the selected conversations, each in selection order. */
  const [chosen, setChosen] = useState<readonly Recipient[]>([]);
  const [hasUser, hasConversation] = [chosen[0]?.kind === 'user', chosen.at(-1)?.kind === 'conversation'];
  const sections = sectionsOf(params, { hasSearch: search !== '', hasUser, hasConversation });
  const { onlyGroups = false, onlyRecent = false, noMultiSelection = false } = params;

  const found = usePeopleSearch(search, params);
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
    dispatch(users.actions.getSearchFilters());
    setParams({ selection: [], groupsSelection: [] });
    if (hasGroups) dispatch(actions.getGroupsConversations(0, onlyGroups ? undefined : COLLAPSED_COUNT));
    // The directory uses the same search, but does not show these filters.
    return () => void dispatch(users.actions.resetFilters());
    // oxlint-disable-next-line react/exhaustive-deps -- once, when the picker opens
  }, [dispatch]);

  function searchPeople(text: string, isNewSearch = false) {
    const filters = params.onlyExperts ? { experts: true } : undefined;
    dispatch(users.actions.requestSearchUsers(text, undefined, isNewSearch, undefined, filters));
  }
  /** All screens share one user search. On focus, the picker searches again: a second one above it may have used it. */
  const isScreenFocused = useIsScreenFocused();
  const tagIds = useSelect(users.selectors.allValidTags)
    .map(({ tagId }) => tagId)
    .join();
  const searchAgain = useEffectEvent(() => {
    if (search !== '' || !(onlyGroups || onlyRecent)) searchPeople(search, true);
  });
  useEffect(() => {
    if (isScreenFocused) searchAgain();
  }, [isScreenFocused, tagIds]);

  useEffect(() => {
    if (isExpanded.recent && !onlyRecent) dispatch(actions.fetchConversations(null, 25));
  }, [dispatch, isExpanded.recent, onlyRecent]);

  function changeSearch(text: string) {
    if (isSearched(text)) searchPeople(text);
    else if (isSearched(search)) searchPeople('');
    setSearch(text);
    setParams({ search: text });
  }

  const isSelected = (row: Recipient) => chosen.some((each) => isSame(each, row));
  /** Selects or deselects a recipient. Does nothing once the limit is reached. */
  function toggle(row: Recipient) {
    const max = noMultiSelection && row.kind === 'conversation' ? 1 : limit;
    const isFull = max > 0 && chosen.filter(({ kind }) => kind === row.kind).length >= max;
    if (isFull && !isSelected(row)) return;
    const changed = isSelected(row)
      ? chosen.filter((each) => !isSame(each, row))
      : [...chosen, row].sort((one, other) => other.kind.localeCompare(one.kind));
    setChosen(changed);
    setParams({
      selection: changed.flatMap((each) => (each.kind === 'user' ? each.user.userId : [])),
      groupsSelection: changed.flatMap((each) =>
        each.kind === 'conversation' ? each.conversation.conversationId : [],
      ),
    });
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
    chosen,
    state,
    rows: rowsOf({ sections, recent, groups, people: found.people, isExpanded, isLoading: state !== 'complete' }),
    isSelected,
    toggle,
    /** Expands a section and loads more of its conversations. */
    showAll(section: Section) {
      setExpanded({ ...isExpanded, [section]: true });
      if (section === 'groups') dispatch(actions.getGroupsConversations(COLLAPSED_COUNT, 100));
    },
    loadMore() {
      if (sections.users) {
        searchPeople(search);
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
