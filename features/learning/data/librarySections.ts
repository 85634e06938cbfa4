import { isRecord } from '@/src/core/objects';
import type { LibraryCategory, LibrarySubCategory } from './library';

/**
 * A library section in the app configuration. The section and its folders are identified by tag ids; the section's tag,
 * if any, provides its heading.
 */
export type LibrarySection = { id?: string; folderIds: readonly string[] };

const listOf = (value: unknown): readonly unknown[] => (Array.isArray(value) ? value : []);
const idOf = (entry: unknown): string | undefined => {
  const id = isRecord(entry) ? entry.id : undefined;
  return typeof id === 'string' || typeof id === 'number' ? String(id) : undefined;
};

/** The library sections configured for a market, or the default sections if it has none. */
export function readSections(fileLibrary: unknown, marketId: string | undefined): readonly LibrarySection[] {
  const files = isRecord(fileLibrary) && isRecord(fileLibrary.files) ? fileLibrary.files : {};
  const own = marketId !== undefined && Object.hasOwn(files, marketId) ? files[marketId] : files.default;
  return listOf(own).map((section) => ({
    id: idOf(section),
    folderIds: listOf(isRecord(section) ? section.subCategories : []).flatMap((folder) => idOf(folder) ?? []),
  }));
}

/**
 * Sections and folders are identified by tags: this gives each the title of its tag. If the tag no longer exists, a
 * folder is dropped, and a section keeps its folders but has no heading.
 */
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
