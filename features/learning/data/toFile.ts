import { isRecord } from '@/src/core/objects';
import { parseJson } from '@/src/core/parseJson';
import type { ResultOf } from '@/src/services/graphql';
import type { LibraryFile } from './library';
import type { GET_FILES } from './library.graphql';
import { BRANDS_CLUSTER } from './markets';

type WireFile = ResultOf<typeof GET_FILES>['documents'][number];

const textOf = (value: unknown) => (typeof value === 'string' && value !== '' ? value : undefined);

/** Converts a document to a library file. The file's URL, cover and description are on the document's first page. */
export function toFile({ docId, title, updateDate, pages, tags }: WireFile, tagId = ''): LibraryFile {
  const data = parseJson<unknown>(pages[0]?.data, {});
  const { url, cover, description } = isRecord(data) ? data : {};
  const brand = tags.find(({ clusterId }) => String(clusterId) === BRANDS_CLUSTER)?.title ?? '';
  return {
    docId,
    tagId,
    title,
    brand,
    date: updateDate,
    url: textOf(url),
    cover: textOf(cover),
    description: textOf(description),
  };
}
