import type { UserRecord } from '@/features/people/data/userRecord';
import type { PickableConversation, SelectUsersParams } from './pickerParams';

export type Section = 'recent' | 'groups' | 'users';
export type PickerRow =
  | { kind: 'head'; key: string; section: Section }
  | { kind: 'more'; key: string; section: Section }
  | { kind: 'empty'; key: string; section: Section }
  | Recipient;
export type Recipient =
  | { kind: 'conversation'; key: string; conversation: PickableConversation }
  | { kind: 'user'; key: string; user: UserRecord };

/** How many conversations a section shows until the user asks for more. */
export const COLLAPSED_COUNT = 5;

type Chosen = { hasSearch: boolean; hasUser: boolean; hasConversation: boolean };

/** Decides which sections the picker shows, and which of them get a heading. */
export function sectionsOf(params: SelectUsersParams, { hasSearch, hasUser, hasConversation }: Chosen) {
  const { onlyRecent = false, onlyGroups = false, noMultiSelection = false } = params;
  const allowRecent = params.allowRecent === true || onlyRecent;
  const allowGroups = params.allowGroups === true || onlyGroups;
  const conversationsFit = !noMultiSelection || !hasUser;
  const usersFit = !noMultiSelection || !hasConversation;
  const recent = conversationsFit && allowRecent;
  const groups = conversationsFit && allowGroups && !hasSearch;
  return {
    recent,
    groups,
    users: hasSearch || (usersFit && !onlyGroups && !onlyRecent),
    heads: {
      recent: recent && (!onlyRecent || hasSearch),
      groups: groups && !onlyGroups,
      users: hasSearch && usersFit && (allowGroups || allowRecent),
    },
  };
}

type Content = {
  sections: ReturnType<typeof sectionsOf>;
  recent: readonly PickableConversation[];
  groups: readonly PickableConversation[];
  people: readonly UserRecord[];
  /** Which sections are expanded to show all their conversations. */
  isExpanded: { recent: boolean; groups: boolean };
  /** True while people are loading. Keeps "no results" hidden until the search has finished. */
  isLoading: boolean;
};

/** Flattens all of the picker's sections into one list, so that it can be virtualised. */
export function rowsOf({ sections, recent, groups, people, isExpanded, isLoading }: Content): PickerRow[] {
  const conversationRows = (section: 'recent' | 'groups', all: readonly PickableConversation[]): PickerRow[] => [
    ...(isExpanded[section] ? all : all.slice(0, COLLAPSED_COUNT)).map((conversation) => ({
      kind: 'conversation' as const,
      key: `${section} ${conversation.conversationId}`,
      conversation,
    })),
    ...(!isExpanded[section] && all.length > 0 ? [{ kind: 'more' as const, key: `${section} more`, section }] : []),
  ];
  const content: Record<Section, PickerRow[]> = {
    recent: conversationRows('recent', recent),
    groups: conversationRows('groups', groups),
    users: people.map((user) => ({ kind: 'user', key: `user ${user.userId}`, user })),
  };
  const rows = (['recent', 'groups', 'users'] as const).flatMap((section): PickerRow[] => {
    if (!sections[section]) return [];
    const isEmpty = content[section].length === 0 && !(section === 'users' && isLoading);
    return [
      ...(sections.heads[section] ? [{ kind: 'head' as const, key: `${section} head`, section }] : []),
      ...(isEmpty ? [{ kind: 'empty' as const, key: `${section} empty`, section }] : content[section]),
    ];
  });
  // If there are only "no results" rows and no headings, let the list show its own empty state.
  return rows.every(({ kind }) => kind === 'empty') ? [] : rows;
}
