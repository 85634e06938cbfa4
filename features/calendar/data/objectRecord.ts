import type { Notion } from '@/features/content/data/objectCore2';
import { parseJson } from '@/src/core/parseJson';

type Person = { userId: string | number };

/** An object, such as an event, as the server returns it. `children` and `parents` are grouped by object type. */
export type IncomingObject = {
  ocId: string | number;
  notion: string;
  typeData?: string | null;
  owner?: Person | null;
  users?: readonly Person[] | null;
  /** Named fields, such as the cover image. `data` is the value as JSON. `isSettled` is false if the field is empty. */
  descriptions?: readonly { name: string; isSettled: boolean; data: string }[] | null;
  children?: RelatedObjects;
  parents?: RelatedObjects;
  [more: string]: unknown;
};
type RelatedObjects = Readonly<Record<string, unknown>> | null;

/** An object, such as an event, as stored in Redux. JSON fields that fail to parse are null. */
export type ObjectRecord = {
  readonly ocId: string;
  readonly notion: Notion;
  readonly type?: string;
  readonly title?: string;
  readonly status?: 'DRAFT' | 'ACTIVE' | 'INACTIVE';
  /** The owner's user id. */
  readonly owner: string | null;
  readonly userIds?: readonly string[];
  /** Display settings of the object's type. */
  readonly typeData: { readonly color?: string; readonly order?: number } | null;
  /** The object's named data fields (the server's `descriptions`), parsed from JSON. */
  readonly data: Readonly<Record<string, unknown>>;
};

export function toRecord({
  descriptions,
  users,
  owner,
  typeData,
  children: _children,
  parents: _parents,
  ...plain
}: IncomingObject): ObjectRecord {
  return {
    ...plain,
    ocId: String(plain.ocId),
    notion: plain.notion as Notion,
    owner: owner ? String(owner.userId) : null,
    ...(users && { userIds: users.map(({ userId }) => String(userId)) }),
    typeData: parseJson(typeData, null),
    data: Object.fromEntries(
      (descriptions ?? []).map(({ name, isSettled, data }) => [
        name,
        isSettled ? parseJson<unknown>(data, null) : null,
      ]),
    ),
  };
}
