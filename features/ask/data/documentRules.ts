import { isRecord } from '@/src/core/objects';
import { parseJson } from '@/src/core/parseJson';
import type { PartitionRule } from './askChanges';

/** One group of switches that the back end has an expert set before an answer goes out. */
export type DocumentRule = {
  title?: string;
  initValue?: boolean;
  /** "toggle" for the choice between everybody and one's own group; otherwise the tags of a cluster are the switches. */
  type?: string;
  /** The cluster whose tags are the switches, or the pair's partition. A masked group has none. */
  clusterId?: string | number | null;
  /** Its switches are the tags below this one, and it shows only while the answer is for that group. */
  tagMask?: string | number | null;
  tagsAll?: { query: PartitionRule; title: string; initValue?: boolean };
  tagsMe?: { tagId: string; query: PartitionRule; title: string; initValue?: boolean };
};

/** `tagId` is the id of the switch; that of "everybody" is its query. */
export type AnswerPermissionItem = { tagId: string; title: string; value: boolean; query?: PartitionRule };
export type AnswerPermissionGroup = { title?: string; tagMask?: string; items: readonly string[] };
export type PermissionsForm = {
  itemsByIds: Readonly<Record<string, AnswerPermissionItem>>;
  groups: readonly AnswerPermissionGroup[];
  /** What an answer for one's own group is held against. */
  partitionId: string;
};

export const EMPTY_FORM: PermissionsForm = { itemsByIds: {}, groups: [], partitionId: '0' };

/** Rules that cannot be read are left out. */
export const readRules = (text: string): readonly DocumentRule[] => {
  const rules = parseJson<unknown>(text, []);
  return Array.isArray(rules) ? rules.filter((rule): rule is DocumentRule => isRecord(rule)) : [];
};

type Tag = { tagId: string; title: string };
type Pair = DocumentRule & Required<Pick<DocumentRule, 'tagsAll' | 'tagsMe'>>;
export const isPair = (rule: DocumentRule): rule is Pair =>
  rule.type === 'toggle' && isRecord(rule.tagsAll) && isRecord(rule.tagsMe);

/** One of the two is always on. */
function pairOf({ tagsAll, tagsMe }: Pair): AnswerPermissionItem[] {
  const isForAll = tagsAll.initValue ?? false;
  return [
    { tagId: tagsAll.query, title: tagsAll.title, query: tagsAll.query, value: isForAll },
    { tagId: String(tagsMe.tagId), title: tagsMe.title, query: tagsMe.query, value: !isForAll },
  ];
}

/** `tags` holds the switches of each rule that is no pair. */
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

/** What a press on a switch changes: in a pair, the other switch takes the opposite value. */
export function switchChanges(rules: readonly DocumentRule[], itemId: string, value: boolean): SwitchChange[] {
  const pairIds = rules
    .filter(isPair)
    .flatMap(pairOf)
    .map(({ tagId }) => tagId);
  const changedIds = pairIds.includes(itemId) ? pairIds : [itemId];
  return changedIds.map((id) => ({ itemId: id, value: id === itemId ? value : !value }));
}
