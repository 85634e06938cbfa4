import { type IncomingObject, type ObjectRecord, toRecord } from './objectRecord';

/** By notion of the relatives, then by id of whose they are: their ids. */
export type Links = Readonly<Record<string, Readonly<Record<string, readonly string[]>>>>;
export type Way = 'children' | 'parents';
type Link = { way: Way; notion: string; of: string; ocId: string };

/** The records of objects and of all who came with them, and who belongs to whom. An object's own record wins over what a relative brought of it. */
export function gather(objects: readonly IncomingObject[]) {
  const records: Record<string, ObjectRecord> = {};
  const links: Link[] = [];
  function take(object: IncomingObject, ways: readonly Way[]) {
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

export const addLinks = (known: Links, way: Way, links: readonly Link[]): Links =>
  links
    .filter((link) => link.way === way)
    .reduce((all, { notion, of, ocId }) => change(all, notion, of, (ids) => [...new Set([...ids, ocId])]), known);

/** Its siblings stay. */
export const removeLink = (known: Links, notion: string, of: string, ocId: string): Links =>
  known[notion]?.[of]?.includes(ocId) ? change(known, notion, of, (ids) => ids.filter((id) => id !== ocId)) : known;
