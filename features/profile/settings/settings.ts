import type { TextStyle } from 'react-native';
import type { MeProfile } from '@/features/people/data/meProfile';
import type { SaveTarget } from '@/features/profile/data/profile';
import { isRecord } from '@/src/core/objects';
import { parseJson } from '@/src/core/parseJson';
import type { Translate } from '@/src/core/translate';

type TagIds = readonly string[];

/** A settings field, as the server describes it. Templates that need more properties extend this type. */
export type SettingsField = {
  /** The name of the component that renders this field, as registered in the template category "profileSettings". */
  type: string;
  /** The property of the user's profile that this settings field edits, such as "firstName". */
  requestChange?: string;
  hide?: boolean;
  hideForTagIds?: TagIds;
  /** Shows an otherwise hidden field to users who have one of these tags. */
  showForTagIds?: TagIds;
  disabled?: boolean;
  disableForTagIds?: TagIds;
  /** Tag titles, e.g. "Trainer". Only users with such a tag may edit the field. Ignored if `disabled` is given. */
  grantAllowUpdate?: readonly string[];
  /** Whether the app must restart after the user saves a change to this field. */
  refreshingApp?: boolean;
  clusterId?: string | number;
  deepness?: number;
  placeholder?: string;
  label?: string;
  text?: string;
  /** Font and colour of `text`. */
  style?: TextStyle;
  multiline?: boolean;
  trackingName?: string;
  [key: string]: unknown;
};

/** A row of the settings screen, and the details screen that it opens. */
export type SettingsGroup = {
  title?: string;
  icon?: string;
  name?: string;
  trackingName?: string;
  hide?: boolean;
  hideForTagIds?: TagIds;
  /** If set, only users with one of these tags see the row. */
  showForTagIds?: TagIds;
  type?: SaveTarget;
  clusterId?: string | number;
  editable?: boolean;
  fields?: readonly SettingsField[];
  footer?: readonly SettingsField[];
};

/** Props of the component that renders a settings field. Fields in a group's `footer` get only the prop `field`. */
export type SettingsFieldProps = {
  t: Translate;
  value: unknown;
  handleValue: (value: unknown, field: SettingsField) => void;
  field: SettingsField;
  fieldsValues: MeProfile;
  metas: Pick<SettingsField, 'clusterId' | 'deepness' | 'placeholder'>;
};

/** Parses the settings layout into groups, skipping invalid entries. */
export function readSettings(text?: string): readonly SettingsGroup[] {
  const groups = parseJson<unknown>(text, []);
  return Array.isArray(groups) ? groups.filter(isRecord) : [];
}

/** The valid fields of a group. Entries without a template `type` are skipped. */
export const fieldsOf = (fields: SettingsGroup['fields']): readonly SettingsField[] =>
  Array.isArray(fields)
    ? (fields as readonly SettingsField[]).filter((field) => isRecord(field) && typeof field.type === 'string')
    : [];

const hasAnyTag = (tagIds: TagIds | undefined, userTagIds: TagIds) =>
  Array.isArray(tagIds) && tagIds.some((tagId) => userTagIds.includes(tagId));

export const isRowShown = ({ hide, hideForTagIds, showForTagIds }: SettingsGroup, userTagIds: TagIds) =>
  !hide && !hasAnyTag(hideForTagIds, userTagIds) && (!showForTagIds || hasAnyTag(showForTagIds, userTagIds));

export const isFieldShown = ({ hide, hideForTagIds, showForTagIds }: SettingsField, userTagIds: TagIds) =>
  (!hide && !hasAnyTag(hideForTagIds, userTagIds)) || hasAnyTag(showForTagIds, userTagIds);

type UserTags = readonly { tagId: string; title?: string }[];

/** Whether a field is read-only for a user with these tags. */
export function isReadOnly({ disabled, grantAllowUpdate, disableForTagIds }: SettingsField, tags: UserTags): boolean {
  const tagIds = tags.map(({ tagId }) => tagId);
  if (hasAnyTag(disableForTagIds, tagIds)) return true;
  const mayNot =
    Array.isArray(grantAllowUpdate) &&
    !tags.some(({ title }) => title !== undefined && grantAllowUpdate.includes(title));
  return disabled ?? mayNot;
}

/** The initial field values, taken from the profile. Includes hidden fields. */
export const startValues = (fields: readonly SettingsField[], profile: MeProfile): MeProfile =>
  Object.fromEntries(
    fields.flatMap(({ requestChange }) => (requestChange ? [[requestChange, profile[requestChange] ?? '']] : [])),
  );
