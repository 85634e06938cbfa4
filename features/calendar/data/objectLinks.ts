import { type IncomingObject, type ObjectRecord, toRecord } from './objectRecord';

/**
 * The ids of each object's children (or parents): `links[notion][ocId]` lists those of that notion for the object
 * `ocId`.
 */
export type Links = Readonly<Record<string, Readonly<Record<string, readonly string[]>>>>;
export type LinkDirection = 'children' | 'parents';
type Link = { way: LinkDirection; notion: string; of: string; ocId: string };

/**
 * Normalises objects with nested children and parents into flat records and parent-child links. If an object appears
 * again among its own nested objects, the outer copy is stored.
 */
export function flattenObjects(objects: readonly IncomingObject[]) {
  const records: Record<string, ObjectRecord> = {};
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

/** Removes the id `ocId` from the children (or parents) of the object `of`. */
export const removeLink = (known: Links, notion: string, of: string, ocId: string): Links =>
  known[notion]?.[of]?.includes(ocId) ? change(known, notion, of, (ids) => ids.filter((id) => id !== ocId)) : known;
