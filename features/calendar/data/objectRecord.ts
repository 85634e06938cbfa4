import type { Notion } from '@/features/content/data/objectCore2';
import { parseJson } from '@/src/core/parseJson';
import type { CalendarEvent } from './calendarEvent';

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

export function toRecord({
  descriptions,
  users,
  owner,
  typeData,
  children: _children,
  parents: _parents,
  ...plain
}: IncomingObject): CalendarEvent {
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
