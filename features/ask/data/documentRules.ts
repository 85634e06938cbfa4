import { isRecord } from '@/src/core/objects';
import { parseJson } from '@/src/core/parseJson';
import type { PartitionRule } from './askForms';

/** One group of switches that the back end has an expert set before an answer goes out. */
export type DocumentRule = {
  title?: string;
  initValue?: boolean;
  /** "toggle" for the choice between everybody and one's own group; otherwise the tags of a cluster are the switches. */
  type?: string;
  clusterId: string;
  /** Its switches are the tags below this one, and it shows only while the answer is for that group. */
  tagMask?: string;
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
  return Array.isArray(rules) ? rules.filter((rule): rule is DocumentRule => isRecord(rule) && rule.clusterId !== undefined) : [];
};

type Tag = { tagId: string; title: string };
export const isPair = ({ type, tagsAll, tagsMe }: DocumentRule) => type === 'toggle' && isRecord(tagsAll) && isRecord(tagsMe);

/** One of the two is always on. */
function pairOf({ tagsAll, tagsMe }: Required<Pick<DocumentRule, 'tagsAll' | 'tagsMe'>>): AnswerPermissionItem[] {
  const isForAll = tagsAll.initValue ?? false;
  return [
    { tagId: tagsAll.query, title: tagsAll.title, query: tagsAll.query, value: isForAll },
    { tagId: String(tagsMe.tagId), title: tagsMe.title, query: tagsMe.query, value: !isForAll },
  ];
}

/** `tags` holds the switches of each rule that is no pair. */
export function buildForm(rules: readonly DocumentRule[], tags: readonly (readonly Tag[])[]): PermissionsForm {
  const items = rules.map((rule, index) =>
    isPair(rule) ? pairOf(rule as never) : (tags[index] ?? []).map(({ tagId, title }) => ({ tagId, title, value: rule.initValue ?? false })),
  );
  return {
    itemsByIds: Object.fromEntries(items.flat().map((item) => [item.tagId, item])),
    groups: rules.map(({ title, tagMask }, index) => ({ title, tagMask, items: items[index]!.map(({ tagId }) => tagId) })),
    partitionId: rules.find(isPair)?.clusterId ?? EMPTY_FORM.partitionId,
  };
}

/** Of the pair, the other switch goes the other way. */
export function toggle({ itemsByIds }: PermissionsForm, itemId: string, value: boolean): PermissionsForm['itemsByIds'] {
  const pressed = itemsByIds[itemId];
  if (!pressed) return itemsByIds;
  const others = pressed.query ? Object.values(itemsByIds).filter(({ tagId, query }) => query && tagId !== itemId) : [];
  return Object.fromEntries([
    ...Object.entries(itemsByIds),
    [itemId, { ...pressed, value }],
    ...others.map((item) => [item.tagId, { ...item, value: !value }]),
  ]);
}
