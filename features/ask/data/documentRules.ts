import { isRecord } from '@/src/core/objects';
import { parseJson } from '@/src/core/parseJson';
import type { PartitionRule } from './askChanges';

/** The server's definition of one group of switches in the form where an expert chooses who may read an answer. */
export type DocumentRule = {
  title?: string;
  initValue?: boolean;
  /**
   * Which switches the rule produces. "toggle" gives two that exclude each other: the answer is readable by "everyone"
   * or by "my group". Any other value gives one switch per tag.
   */
  type?: string;
  /**
   * The tag cluster (such as countries) whose tags each get a switch. In an "everyone / my group" rule, "my group"
   * means the users who share the expert's tag in this cluster.
   */
  clusterId?: string | number | null;
  /**
   * The id of a parent tag. Each of its child tags gets a switch, shown only while the parent tag's own switch is on.
   */
  tagMask?: string | number | null;
  tagsAll?: { query: PartitionRule; title: string; initValue?: boolean };
  tagsMe?: { tagId: string; query: PartitionRule; title: string; initValue?: boolean };
};

/** One switch in the form where an expert chooses who may read an answer. */
export type AnswerPermissionItem = { tagId: string; title: string; value: boolean; query?: PartitionRule };
export type AnswerPermissionGroup = { title?: string; tagMask?: string; items: readonly string[] };
export type PermissionsForm = {
  itemsByIds: Readonly<Record<string, AnswerPermissionItem>>;
  groups: readonly AnswerPermissionGroup[];
  /**
   * The id of a tag cluster, such as countries. An answer restricted to "my group" is readable by users who share a tag
   * of this cluster with the expert.
   */
  partitionId: string;
};

export const EMPTY_FORM: PermissionsForm = { itemsByIds: {}, groups: [], partitionId: '0' };

/** Parses the server's JSON options for who may read an answer, skipping invalid entries. */
export const readRules = (text: string): readonly DocumentRule[] => {
  const rules = parseJson<unknown>(text, []);
  return Array.isArray(rules) ? rules.filter((rule): rule is DocumentRule => isRecord(rule)) : [];
};

type Tag = { tagId: string; title: string };
type Pair = DocumentRule & Required<Pick<DocumentRule, 'tagsAll' | 'tagsMe'>>;
export const isPair = (rule: DocumentRule): rule is Pair =>
  rule.type === 'toggle' && isRecord(rule.tagsAll) && isRecord(rule.tagsMe);

/** Builds the two switches that make an answer readable by "everyone" or by "my group". Exactly one of them is on. */
function pairOf({ tagsAll, tagsMe }: Pair): AnswerPermissionItem[] {
  const isForAll = tagsAll.initValue ?? false;
  return [
    { tagId: tagsAll.query, title: tagsAll.title, query: tagsAll.query, value: isForAll },
    { tagId: String(tagsMe.tagId), title: tagsMe.title, query: tagsMe.query, value: !isForAll },
  ];
}

/**
 * Builds the form for who may read an answer. Each of the server's rules becomes a group of switches; `tags` holds each
 * rule's tags at the same index.
 */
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

/**
 * The new switch values after the expert toggles one switch. Toggling "everyone" or "my group" also flips the other of
 * the two.
 */
export function switchChanges(rules: readonly DocumentRule[], itemId: string, value: boolean): SwitchChange[] {
  const pairIds = rules
    .filter(isPair)
    .flatMap(pairOf)
    .map(({ tagId }) => tagId);
  const changedIds = pairIds.includes(itemId) ? pairIds : [itemId];
  return changedIds.map((id) => ({ itemId: id, value: id === itemId ? value : !value }));
}
