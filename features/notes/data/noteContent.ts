/** A note's content format, as written by the hosted editor page and stored by the server. */
import { isRecord } from '@/src/core/objects';
import { parseJson } from '@/src/core/parseJson';

/** A text block has a `value`, an image block a `url`; `theme` is the style. Unknown block types are preserved. */
export type ArticleBlock = { type: string; theme?: string; value?: string; url?: string };
export type NoteHeader = { type: 'image'; url: string };
export type NoteTemplate = {
  template: string;
  data: {
    header: NoteHeader | null;
    /** The note's blocks; null until a note is open in the editor. */
    content: readonly ArticleBlock[] | null;
  };
};

export const createTemplate = (content: readonly ArticleBlock[] | null = null): NoteTemplate => ({
  template: 'ArticleTemplate',
  data: { header: null, content },
});

const isBlock = (value: unknown): value is ArticleBlock => isRecord(value) && typeof value.type === 'string';

/** Parses a note's blocks. Returns undefined for malformed data, because an empty list would clear the note. */
export const readBlocks = (value: unknown): readonly ArticleBlock[] | undefined =>
  Array.isArray(value) ? value.filter(isBlock) : undefined;

export function readTemplate(text: unknown): NoteTemplate {
  const { data } = parseJson<{ data?: unknown }>(text, {});
  const { header, content } = isRecord(data) ? data : {};
  const url = isRecord(header) && typeof header.url === 'string' ? header.url : '';
  const { template, data: empty } = createTemplate(readBlocks(content) ?? []);
  return { template, data: { ...empty, header: url ? { type: 'image', url } : null } };
}

const isPicture = ({ type, url }: ArticleBlock) => type === 'image' && Boolean(url);

/** A note's cover image: its header image, or else the first image in its content. */
export const pictureOf = ({ data: { header, content } }: NoteTemplate): string | undefined =>
  header?.url ?? content?.find(isPicture)?.url;

/** A note's title and summary for the list. Without a title block, the first text is the title. */
export function describeNote({ data }: NoteTemplate): { title: string; summary: string } {
  const texts = (data.content ?? []).filter(({ type, value }) => type === 'text' && value?.trim());
  const head = texts.find(({ theme }) => theme === 'title') ?? texts[0];
  const next = texts.find((text) => text !== head);
  return { title: head?.value?.trim() ?? '', summary: next?.value?.trim() ?? '' };
}

/** Maps the URLs of a note's images. An image that is mapped to undefined is removed. */
export function mapPictures(note: NoteTemplate, mapUrl: (url: string) => string | undefined): NoteTemplate {
  const header = note.data.header && mapUrl(note.data.header.url);
  const content = note.data.content?.flatMap((block) => {
    if (!isPicture(block)) return [block];
    const url = mapUrl(block.url!);
    return url ? [url === block.url ? block : { ...block, url }] : [];
  });
  return { ...note, data: { header: header ? { type: 'image', url: header } : null, content: content ?? null } };
}

/** The distinct URLs of a note's images. */
export function picturesOf({ data: { header, content } }: NoteTemplate): readonly string[] {
  const urls = (content ?? []).filter(isPicture).map(({ url }) => url!);
  return [...new Set(header ? [header.url, ...urls] : urls)];
}
