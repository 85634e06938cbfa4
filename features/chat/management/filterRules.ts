import type { UserFilterGroup } from '@/features/people/data/userFilters';

/** What the served description may say of a group beside its title; tag ids are numbers there. */
type Rules = {
  requieredTagId?: number;
  bannedTagId?: number;
  HQtag?: number;
  restrictChildren?: { hq?: readonly number[]; others?: readonly number[] };
};

/** Some groups are for those who hold a tag, or for those who do not. */
export function isGroupShown(group: UserFilterGroup, myTagIds: readonly number[]): boolean {
  const { requieredTagId, bannedTagId } = group as Rules;
  return !(requieredTagId && !myTagIds.includes(requieredTagId)) && !(bannedTagId && myTagIds.includes(bannedTagId));
}

/** The headquarters may see other tags of a group than everybody else. */
export function tagsToShow(group: UserFilterGroup, myTagIds: readonly number[]): readonly string[] {
  const { HQtag, restrictChildren } = group as Rules;
  const shown = restrictChildren?.[HQtag && myTagIds.includes(HQtag) ? 'hq' : 'others'];
  return shown ? group.tags.filter((tagId) => shown.includes(Number(tagId))) : group.tags;
}
