import type { TextStyle } from 'react-native';
import type { MeProfile } from '@/features/people/data/meProfile';
import type { SavedPart } from '@/features/profile/data/profile';
import { isRecord } from '@/src/core/objects';
import { parseJson } from '@/src/core/parseJson';
import type { Translate } from '@/src/core/translate';

/** Tag ids as texts. */
type TagIds = readonly string[];

/** A field of a page of the settings, as the served layout describes it. What only one template reads is named by that template. */
export type SettingsField = {
  /** Names the template in the category "profileSettings". */
  type: string;
  /** The profile field that it edits. */
  requestChange?: string;
  hide?: boolean;
  hideForTagIds?: TagIds;
  /** Brings a hidden field back for whoever holds one of these. */
  showForTagIds?: TagIds;
  disabled?: boolean;
  disableForTagIds?: TagIds;
  /** Titles of tags: only their holders may change the field, unless `disabled` is given. */
  grantAllowUpdate?: readonly string[];
  /** A change takes effect when the app starts anew. */
  refreshingApp?: boolean;
  clusterId?: string | number;
  deepness?: number;
  placeholder?: string;
  label?: string;
  text?: string;
  /** Type and colour of `text`. */
  style?: TextStyle;
  multiline?: boolean;
  trackingName?: string;
  [key: string]: unknown;
};

/** A row of the settings, and the page that it leads to. */
export type SettingsGroup = {
  title?: string;
  icon?: string;
  name?: string;
  trackingName?: string;
  hide?: boolean;
  hideForTagIds?: TagIds;
  /** When there are any, only their holders see the row. */
  showForTagIds?: TagIds;
  type?: SavedPart;
  clusterId?: string | number;
  editable?: boolean;
  fields?: readonly SettingsField[];
  footer?: readonly SettingsField[];
};

/** What every field template gets; one in a footer gets its field alone. */
export type SettingsFieldProps = {
  t: Translate;
  value: unknown;
  handleValue: (value: unknown, field: SettingsField) => void;
  field: SettingsField;
  fieldsValues: MeProfile;
  metas: Pick<SettingsField, 'clusterId' | 'deepness' | 'placeholder'>;
};

/** The rows of a served layout; what is none is left out. */
export function readSettings(text?: string): readonly SettingsGroup[] {
  const groups = parseJson<unknown>(text, []);
  return Array.isArray(groups) ? groups.filter(isRecord) : [];
}

/** The fields of a page; one without a template is none. */
export const fieldsOf = (fields: SettingsGroup['fields']): readonly SettingsField[] =>
  Array.isArray(fields)
    ? (fields as readonly SettingsField[]).filter((field) => isRecord(field) && typeof field.type === 'string')
    : [];

const holdsOne = (tagIds: TagIds | undefined, held: TagIds) =>
  Array.isArray(tagIds) && tagIds.some((tagId) => held.includes(tagId));

export const isRowShown = ({ hide, hideForTagIds, showForTagIds }: SettingsGroup, held: TagIds) =>
  !hide && !holdsOne(hideForTagIds, held) && (!showForTagIds || holdsOne(showForTagIds, held));

export const isFieldShown = ({ hide, hideForTagIds, showForTagIds }: SettingsField, held: TagIds) =>
  (!hide && !holdsOne(hideForTagIds, held)) || holdsOne(showForTagIds, held);

type Held = readonly { tagId: string; title?: string }[];

/** Whether the user may only look at a field. */
export function isReadOnly({ disabled, grantAllowUpdate, disableForTagIds }: SettingsField, tags: Held): boolean {
  const tagIds = tags.map(({ tagId }) => tagId);
  if (holdsOne(disableForTagIds, tagIds)) return true;
  const mayNot =
    Array.isArray(grantAllowUpdate) &&
    !tags.some(({ title }) => title !== undefined && grantAllowUpdate.includes(title));
  return disabled ?? mayNot;
}

/** What stands in the fields at the beginning: the values of the profile, also for fields that do not show. */
export const startValues = (fields: readonly SettingsField[], profile: MeProfile): MeProfile =>
  Object.fromEntries(
    fields.flatMap(({ requestChange }) => (requestChange ? [[requestChange, profile[requestChange] ?? '']] : [])),
  );
