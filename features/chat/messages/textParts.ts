import type { RichTextPart } from '../data/types';

/** Finds `search` literally, in any case. Lowercasing the text instead may shift the match: "İ" becomes two characters. */
export const searchPattern = (search: string) => new RegExp(search.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&'), 'giu');

/** Splits a text at every case-insensitive match of `search`. A single piece means no match. */
export function splitAtMatches(text: string, search: string): string[] {
  const term = search.trim();
  if (!term) return [text];
  const pieces = text.trim().split(searchPattern(term));
  return pieces.length > 1 ? pieces : [text];
}

const URL_PATTERN = /((?:https?:\/\/|www\.)[^\s<>"]+)/i;

/** The length of a URL without the sentence's trailing punctuation. */
function endOf(url: string): number {
  let end = url.length;
  const isOutside = (mark: string) => `.,;:!?'’»…*`.includes(mark) || (mark === ')' && !url.includes('('));
  while (end > 0 && isOutside(url[end - 1]!)) end -= 1;
  return end;
}

/** Splits a plain text part into text and URL parts. */
export function splitLinks(part: RichTextPart): RichTextPart[] {
  if (part.type !== 'text' || !URL_PATTERN.test(part.value)) return [part];
  return part.value.split(URL_PATTERN).flatMap((piece, index): RichTextPart[] => {
    if (index % 2 === 0) return piece ? [{ type: 'text', value: piece }] : [];
    const end = endOf(piece);
    return [
      { type: 'url', value: piece.slice(0, end), template: 'HyperLinkTextTemplate' },
      { type: 'text', value: piece.slice(end) },
    ];
  });
}

/** Adds "http://" to a link such as "www.example.com". This also makes "javascript:alert()" harmless. */
export const toWebUrl = (value: string) => (/^https?:\/\//i.test(value) ? value : `http://${value}`);
