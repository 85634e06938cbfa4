import { isRecord } from '@/src/core/objects';
import { parseJson } from '@/src/core/parseJson';
import type { Access, AccessMode, PartitionRule } from './askChanges';

/** The server's description of one group of switches. The switches control who may read an answer. */
export type DocumentRule = {
  title?: string;
  initValue?: boolean;
  /** "toggle": two switches, "everyone" and "my group", of which one is on. Other types: one switch per tag. */
  type?: string;
  /** The id of the tag cluster that the switches are about, such as all countries. */
  clusterId?: string | number | null;
  /** The id of a parent tag. Its child tags get switches, which are visible only while the parent's switch is on. */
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
  /** The id of the tag cluster that defines "my group". For a cluster of countries, that is the expert's country. */
  partitionId: string;
};

export const EMPTY_FORM: PermissionsForm = { itemsByIds: {}, groups: [], partitionId: '0' };

/** Parses the server's JSON options for who may read an answer, skipping invalid entries. */
export const readRules = (text: string): readonly DocumentRule[] => {
  const rules = parseJson<unknown>(text, []);
  return Array.isArray(rules) ? rules.filter((rule): rule is DocumentRule => isRecord(rule)) : [];
};

type Tag = { tagId: string; title: string };
type ToggleRule = DocumentRule & Required<Pick<DocumentRule, 'tagsAll' | 'tagsMe'>>;
export const isToggleRule = (rule: DocumentRule): rule is ToggleRule =>
  rule.type === 'toggle' && isRecord(rule.tagsAll) && isRecord(rule.tagsMe);

/** Builds the switches "everyone" (`tagsAll`) and "my group" (`tagsMe`). Exactly one of them is on. */
function buildToggleItems({ tagsAll, tagsMe }: ToggleRule): AnswerPermissionItem[] {
  const isForAll = tagsAll.initValue ?? false;
  return [
    { tagId: tagsAll.query, title: tagsAll.title, query: tagsAll.query, value: isForAll },
    { tagId: String(tagsMe.tagId), title: tagsMe.title, query: tagsMe.query, value: !isForAll },
  ];
}

/** Builds the form, with one group of switches per rule. `tags[i]` belongs to `rules[i]`. */
export function buildForm(rules: readonly DocumentRule[], tags: readonly (readonly Tag[])[]): PermissionsForm {
  const items = rules.map((rule, index) =>
    isToggleRule(rule)
      ? buildToggleItems(rule)
      : (tags[index] ?? []).map(({ tagId, title }) => ({ tagId, title, value: rule.initValue ?? false })),
  );
  // A tag group may also list the tag of "my group". That is one switch, and it keeps the rule of "my group".
  const byQuery = items.flat().sort((one, other) => Number('query' in one) - Number('query' in other));
  return {
    itemsByIds: Object.fromEntries(byQuery.map((item) => [item.tagId, item])),
    groups: rules.map(({ title, tagMask }, index) => ({
      title,
      tagMask: tagMask ? String(tagMask) : undefined,
      items: items[index]!.map(({ tagId }) => tagId),
    })),
    partitionId: String(rules.find(isToggleRule)?.clusterId ?? EMPTY_FORM.partitionId),
  };
}

/** Who may read the answer, as chosen in the form. */
export function accessOf(
  { itemsByIds, partitionId }: Pick<PermissionsForm, 'itemsByIds' | 'partitionId'>,
  access: AccessMode,
): Access {
  const chosen = Object.values(itemsByIds).find(({ query, value }) => query && value);
  return { access, rule: chosen?.query ?? 'noRule', clusterId: partitionId };
}

export type SwitchChange = { itemId: string; value: boolean };

/** The switches to change after a press: turning "everyone" on turns "my group" off, and vice versa. */
export function switchChanges(rules: readonly DocumentRule[], itemId: string, value: boolean): SwitchChange[] {
  const toggleIds = rules
    .filter(isToggleRule)
    .flatMap(buildToggleItems)
    .map(({ tagId }) => tagId);
  const changedIds = toggleIds.includes(itemId) ? toggleIds : [itemId];
  return changedIds.map((id) => ({ itemId: id, value: id === itemId ? value : !value }));
}
