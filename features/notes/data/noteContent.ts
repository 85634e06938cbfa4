/** What a note holds, as the editor page writes it and the back end keeps it. */
import { isRecord } from '@/src/core/objects';
import { parseJson } from '@/src/core/parseJson';

/** A text has a `value`, a picture a `url`; `theme` is its look. Kinds that nobody here can write come back as they were. */
export type ArticleBlock = { type: string; theme?: string; value?: string; url?: string };
export type NoteHeader = { type: 'image'; url: string };
export type NoteTemplate = {
  template: string;
  data: {
    header: NoteHeader | null;
    /** Nothing until a note is open. */
    content: readonly ArticleBlock[] | null;
  };
};

export const createTemplate = (content: readonly ArticleBlock[] | null = null): NoteTemplate => ({
  template: 'ArticleTemplate',
  data: { header: null, content },
});

const isBlock = (value: unknown): value is ArticleBlock => isRecord(value) && typeof value.type === 'string';

/** Nothing for what is no list: it must not take a note's place. */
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

/** The picture that stands for the note: its own, or the first one in it. */
export const pictureOf = ({ data: { header, content } }: NoteTemplate): string | undefined =>
  header?.url ?? content?.find(isPicture)?.url;

/** What a list shows of a note: its title, or else its first words, and how it goes on. */
export function describeNote({ data }: NoteTemplate): { title: string; summary: string } {
  const texts = (data.content ?? []).filter(({ type, value }) => type === 'text' && value?.trim());
  const head = texts.find(({ theme }) => theme === 'title') ?? texts[0];
  const next = texts.find((text) => text !== head);
  return { title: head?.value?.trim() ?? '', summary: next?.value?.trim() ?? '' };
}

/** The same note with other addresses for its pictures; one without an address leaves its place. */
export function mapPictures(note: NoteTemplate, toAddress: (url: string) => string | undefined): NoteTemplate {
  const header = note.data.header && toAddress(note.data.header.url);
  const content = note.data.content?.flatMap((block) => {
    if (!isPicture(block)) return [block];
    const url = toAddress(block.url!);
    return url ? [url === block.url ? block : { ...block, url }] : [];
  });
  return { ...note, data: { header: header ? { type: 'image', url: header } : null, content: content ?? null } };
}

/** Every picture's address, each once. */
export function picturesOf({ data: { header, content } }: NoteTemplate): readonly string[] {
  const urls = (content ?? []).filter(isPicture).map(({ url }) => url!);
  return [...new Set(header ? [header.url, ...urls] : urls)];
}
