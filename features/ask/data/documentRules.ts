import { isRecord } from '@/src/core/objects';
import { parseJson } from '@/src/core/parseJson';
import type { PartitionRule } from './askChanges';

/** A server-defined group of visibility switches, which an expert sets before sending an answer. */
export type DocumentRule = {
  title?: string;
  initValue?: boolean;
  /** "toggle" is the pair of switches "everyone" / "my group". Any other type has one switch per tag. */
  type?: string;
  /**
   * The tag cluster whose tags become the switches. In a "toggle" rule, the cluster that defines "my group". Absent
   * when `tagMask` is set.
   */
  clusterId?: string | number | null;
  /**
   * The id of a parent tag. Its child tags become this group's switches, which show only while the parent's switch is
   * on.
   */
  tagMask?: string | number | null;
  tagsAll?: { query: PartitionRule; title: string; initValue?: boolean };
  tagsMe?: { tagId: string; query: PartitionRule; title: string; initValue?: boolean };
};

/** One visibility switch. `tagId` is its id; the "everyone" switch has no tag and uses its `query` as the id. */
export type AnswerPermissionItem = { tagId: string; title: string; value: boolean; query?: PartitionRule };
export type AnswerPermissionGroup = { title?: string; tagMask?: string; items: readonly string[] };
export type PermissionsForm = {
  itemsByIds: Readonly<Record<string, AnswerPermissionItem>>;
  groups: readonly AnswerPermissionGroup[];
  /** The tag cluster that defines "my group" when an answer is restricted to the expert's group. */
  partitionId: string;
};

export const EMPTY_FORM: PermissionsForm = { itemsByIds: {}, groups: [], partitionId: '0' };

/** Parses the rules from JSON, skipping invalid entries. */
export const readRules = (text: string): readonly DocumentRule[] => {
  const rules = parseJson<unknown>(text, []);
  return Array.isArray(rules) ? rules.filter((rule): rule is DocumentRule => isRecord(rule)) : [];
};

type Tag = { tagId: string; title: string };
type Pair = DocumentRule & Required<Pick<DocumentRule, 'tagsAll' | 'tagsMe'>>;
export const isPair = (rule: DocumentRule): rule is Pair =>
  rule.type === 'toggle' && isRecord(rule.tagsAll) && isRecord(rule.tagsMe);

/** Builds the "everyone" and "my group" switches. Exactly one of them is on. */
function pairOf({ tagsAll, tagsMe }: Pair): AnswerPermissionItem[] {
  const isForAll = tagsAll.initValue ?? false;
  return [
    { tagId: tagsAll.query, title: tagsAll.title, query: tagsAll.query, value: isForAll },
    { tagId: String(tagsMe.tagId), title: tagsMe.title, query: tagsMe.query, value: !isForAll },
  ];
}

/** Builds the visibility form. `tags[i]` holds the switches of `rules[i]`, unless that rule is a "toggle" pair. */
export function buildForm(rules: readonly DocumentRule[], tags: readonly (readonly Tag[])[]): PermissionsForm {
  const items = rules.map((rule, index) =>
    isPair(rule)
      ? pairOf(rule)
      : (tags[index] ?? []).map(({ tagId, title }) => ({ tagId, title, value: rule.initValue ?? false })),
  );
  return {
    itemsByIds: Object.fromEntries(items.flat().map((item) => [item.tagId, item])),
    groups: rules.map(({ title, tagMask }, index) => ({
      title,
      tagMask: tagMask ? String(tagMask) : undefined,
      items: items[index]!.map(({ tagId }) => tagId),
    })),
    partitionId: String(rules.find(isPair)?.clusterId ?? EMPTY_FORM.partitionId),
  };
}

export type SwitchChange = { itemId: string; value: boolean };

/** The updates caused by toggling a switch. In a pair, the other switch takes the opposite value. */
export function switchChanges(rules: readonly DocumentRule[], itemId: string, value: boolean): SwitchChange[] {
  const pairIds = rules
    .filter(isPair)
    .flatMap(pairOf)
    .map(({ tagId }) => tagId);
  const changedIds = pairIds.includes(itemId) ? pairIds : [itemId];
  return changedIds.map((id) => ({ itemId: id, value: id === itemId ? value : !value }));
}
