import type { UserFilterGroup } from '@/features/people/data/userFilters';

/**
 * Rules from the back end that show or hide a group of people search filters, depending on the user's own tags. Tag ids
 * are numbers here, not strings.
 */
type Rules = {
  requieredTagId?: number;
  bannedTagId?: number;
  HQtag?: number;
  restrictChildren?: { hq?: readonly number[]; others?: readonly number[] };
};

/**
 * Whether the user sees a group of people search filters. A group can require them to have, or to lack, a certain tag.
 */
export function isGroupShown(group: UserFilterGroup, myTagIds: readonly number[]): boolean {
  const { requieredTagId, bannedTagId } = group as Rules;
  return !(requieredTagId && !myTagIds.includes(requieredTagId)) && !(bannedTagId && myTagIds.includes(bannedTagId));
}

/** The tags that this user can pick in a group of people search filters. Headquarters staff may get different ones. */
export function tagsToShow(group: UserFilterGroup, myTagIds: readonly number[]): readonly string[] {
  const { HQtag, restrictChildren } = group as Rules;
  const shown = restrictChildren?.[HQtag && myTagIds.includes(HQtag) ? 'hq' : 'others'];
  return shown ? group.tags.filter((tagId) => shown.includes(Number(tagId))) : group.tags;
}
