import type { CalendarEvent } from './calendarEvent';
import { type IncomingObject, toRecord } from './objectRecord';

/** Linked objects: `links.Location[eventId]` has the ids of the event's locations. */
export type Links = Readonly<Record<string, Readonly<Record<string, readonly string[]>>>>;
export type LinkDirection = 'children' | 'parents';
type Link = { way: LinkDirection; notion: string; of: string; ocId: string };

/** Flattens nested objects, such as an event with its locations, into records and parent-child links. */
export function flattenObjects(objects: readonly IncomingObject[]) {
  const records: Record<string, CalendarEvent> = {};
  const links: Link[] = [];
  function take(object: IncomingObject, ways: readonly LinkDirection[]) {
    for (const way of ways)
      for (const [notion, relatives] of Object.entries(object[way] ?? {})) {
        if (!Array.isArray(relatives)) continue;
        for (const relative of relatives as IncomingObject[]) {
          links.push({ way, notion, of: String(object.ocId), ocId: String(relative.ocId) });
          take(relative, [way]);
        }
      }
    // Store an object after its relatives: an event's location can contain an incomplete copy of the event.
    const record = toRecord(object);
    records[record.ocId] = record;
  }
  for (const object of objects) take(object, ['children', 'parents']);
  return { records, links };
}

const change = (
  links: Links,
  notion: string,
  of: string,
  edit: (ids: readonly string[]) => readonly string[],
): Links => ({
  ...links,
  [notion]: { ...links[notion], [of]: edit(links[notion]?.[of] ?? []) },
});

export const addLinks = (known: Links, way: LinkDirection, links: readonly Link[]): Links =>
  links
    .filter((link) => link.way === way)
    .reduce((all, { notion, of, ocId }) => change(all, notion, of, (ids) => [...new Set([...ids, ocId])]), known);

/** Removes one link, e.g. the location `ocId` from the event `of`. */
export const removeLink = (known: Links, notion: string, of: string, ocId: string): Links =>
  known[notion]?.[of]?.includes(ocId) ? change(known, notion, of, (ids) => ids.filter((id) => id !== ocId)) : known;
