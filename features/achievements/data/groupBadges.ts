import type { Badge } from './badges';

/**
 * The server's badge type, which decides the layout: one row per degree ("internalMultipleRange") or a grid
 * ("internalSimpleRange").
 */
export type BadgeType = 'internalMultipleRange' | 'internalSimpleRange';

export type BadgeEntry = Pick<Badge, 'badgeId' | 'title' | 'pic' | 'score'> & {
  myScore: number;
  owned: boolean;
  /** Whether to show the badge: false if no lesson counts towards it. */
  display: boolean;
};
export type BadgeGroup = { degreeId: string; title: string; badges: readonly BadgeEntry[] };

/** Groups the badges of one type by degree, ordered by degree id. Badges without a degree are omitted. */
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
