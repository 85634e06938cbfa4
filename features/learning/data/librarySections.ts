import { isRecord } from '@/src/core/objects';
import type { LibraryCategory, LibrarySubCategory } from './library';

/** A section of the file library, as set in the app configuration. */
export type LibrarySection = {
  /** The id of the tag whose title is the section's heading. Undefined if the section has no heading. */
  id?: string;
  /** A folder's id is also the id of a tag: the folder contains all files with that tag. */
  folderIds: readonly string[];
};

const listOf = (value: unknown): readonly unknown[] => (Array.isArray(value) ? value : []);
const idOf = (entry: unknown): string | undefined => {
  const id = isRecord(entry) ? entry.id : undefined;
  return typeof id === 'string' || typeof id === 'number' ? String(id) : undefined;
};

/** The library sections configured for a market (country), or the default sections if it has none. */
export function readSections(fileLibrary: unknown, marketId: string | undefined): readonly LibrarySection[] {
  const files = isRecord(fileLibrary) && isRecord(fileLibrary.files) ? fileLibrary.files : {};
  const own = marketId !== undefined && Object.hasOwn(files, marketId) ? files[marketId] : files.default;
  return listOf(own).map((section) => ({
    id: idOf(section),
    folderIds: listOf(isRecord(section) ? section.subCategories : []).flatMap((folder) => idOf(folder) ?? []),
  }));
}

/** Gives each section and folder the title of its tag. Drops folders whose tag was deleted. */
export function nameSections(sections: readonly LibrarySection[], tags: readonly { tagId: string; title: string }[]) {
  const titles = new Map(tags.map(({ tagId, title }) => [tagId, title]));
  const groups = sections.map(({ id, folderIds }, place): LibraryCategory => {
    const title = id === undefined ? undefined : titles.get(id);
    return {
      tagId: id ?? `hiddenCategory${place}`,
      title: title ?? 'hidden',
      hidden: title === undefined,
      subGroupIds: folderIds.filter((tagId) => titles.has(tagId)),
    };
  });
  const subGroups = groups.flatMap(({ subGroupIds }) =>
    subGroupIds.map((tagId): Pick<LibrarySubCategory, 'tagId' | 'title'> => ({ tagId, title: titles.get(tagId)! })),
  );
  return { groups, subGroups };
}
