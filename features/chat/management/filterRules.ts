import type { UserFilterGroup } from '@/features/people/data/userFilters';

/** The back end's rules for a group of people search filters: who sees it, and with which tags. Numbers are tag ids. */
type Rules = {
  requieredTagId?: number;
  bannedTagId?: number;
  HQtag?: number;
  restrictChildren?: { hq?: readonly number[]; others?: readonly number[] };
};

/** Whether the user sees this set of search filters. Some sets require, or exclude, users with a certain tag. */
export function isGroupShown(group: UserFilterGroup, myTagIds: readonly number[]): boolean {
  const { requieredTagId, bannedTagId } = group as Rules;
  return !(requieredTagId && !myTagIds.includes(requieredTagId)) && !(bannedTagId && myTagIds.includes(bannedTagId));
}

/** The tags to offer as filters. `restrictChildren` can list other tags for headquarters staff (users with `HQtag`). */
export function tagsToShow(group: UserFilterGroup, myTagIds: readonly number[]): readonly string[] {
  const { HQtag, restrictChildren } = group as Rules;
  const shown = restrictChildren?.[HQtag && myTagIds.includes(HQtag) ? 'hq' : 'others'];
  return shown ? group.tags.filter((tagId) => shown.includes(Number(tagId))) : group.tags;
}
