import type { UserFilterGroup } from '@/features/people/data/userFilters';

/** Optional visibility rules in the back end's definition of a filter group. Tag ids are numbers here. */
type Rules = {
  requieredTagId?: number;
  bannedTagId?: number;
  HQtag?: number;
  restrictChildren?: { hq?: readonly number[]; others?: readonly number[] };
};

/** Whether the user sees a filter group, which can require that they have, or do not have, a certain tag. */
export function isGroupShown(group: UserFilterGroup, myTagIds: readonly number[]): boolean {
  const { requieredTagId, bannedTagId } = group as Rules;
  return !(requieredTagId && !myTagIds.includes(requieredTagId)) && !(bannedTagId && myTagIds.includes(bannedTagId));
}

/** The tags of a filter group that this user sees. Headquarters staff may see different ones. */
export function tagsToShow(group: UserFilterGroup, myTagIds: readonly number[]): readonly string[] {
  const { HQtag, restrictChildren } = group as Rules;
  const shown = restrictChildren?.[HQtag && myTagIds.includes(HQtag) ? 'hq' : 'others'];
  return shown ? group.tags.filter((tagId) => shown.includes(Number(tagId))) : group.tags;
}
