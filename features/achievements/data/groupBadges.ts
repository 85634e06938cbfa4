import type { Badge } from './badges';

/** A badge's type decides its layout: a row for "internalMultipleRange", a grid for "internalSimpleRange". */
export type BadgeType = 'internalMultipleRange' | 'internalSimpleRange';

export type BadgeEntry = Pick<Badge, 'badgeId' | 'title' | 'pic' | 'score'> & {
  myScore: number;
  owned: boolean;
  /** True if at least one lesson counts towards the badge. */
  display: boolean;
};
export type BadgeGroup = { degreeId: string; title: string; badges: readonly BadgeEntry[] };

/** Groups the badges of one type by course (degree), in the order of the course ids. Omits badges without a course. */
export function groupBadges(
  badges: readonly Badge[],
  type: BadgeType,
  scores: Readonly<Record<string, number>>,
): readonly BadgeGroup[] {
  const groups: Record<string, BadgeGroup & { badges: BadgeEntry[] }> = {};
  for (const { badgeId, title, pic, score, degreeRef, documents, ...badge } of badges) {
    if (badge.type !== type || !degreeRef) continue;
    const { degreeId } = degreeRef;
    const myScore = scores[badgeId] ?? 0;
    groups[degreeId] ??= { degreeId, title: degreeRef.title, badges: [] };
    groups[degreeId].badges.push({
      badgeId,
      title,
      pic,
      score,
      myScore,
      owned: myScore >= score,
      display: documents.length > 0,
    });
  }
  return Object.values(groups);
}
