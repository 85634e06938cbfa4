import type { RichTextPart } from '../data/types';

/** Cuts a text at every place that holds what is searched for, whatever the case of its letters. One piece: it is not there. */
export function cutAtHits(text: string, search: string): string[] {
  const term = search.trim();
  if (!term) return [text];
  const pattern = new RegExp(term.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&'), 'giu');
  const pieces = text.trim().split(pattern);
  return pieces.length > 1 ? pieces : [text];
}

const ADDRESS = /((?:https?:\/\/|www\.)[^\s<>"]+)/i;

/** Where an address ends: before the marks that close the sentence around it. */
function endOf(address: string): number {
  let end = address.length;
  const isOutside = (mark: string) => `.,;:!?'’»…*`.includes(mark) || (mark === ')' && !address.includes('('));
  while (end > 0 && isOutside(address[end - 1]!)) end -= 1;
  return end;
}

/** Finds the addresses among the words of a plain part. */
export function cutLinks(part: RichTextPart): RichTextPart[] {
  if (part.type !== 'text' || !ADDRESS.test(part.value)) return [part];
  return part.value.split(ADDRESS).flatMap((piece, index): RichTextPart[] => {
    if (index % 2 === 0) return piece ? [{ type: 'text', value: piece }] : [];
    const end = endOf(piece);
    return [
      { type: 'url', value: piece.slice(0, end), template: 'HyperLinkTextTemplate' },
      { type: 'text', value: piece.slice(end) },
    ];
  });
}

/** The address that a link opens. Links come from other people: only pages of the web reach the device. */
export const toWebAddress = (value: string) => (/^https?:\/\//i.test(value) ? value : `http://${value}`);
