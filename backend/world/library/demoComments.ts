import type { Text } from '../../localize.ts';
import { seededRandom } from '../colleagues.ts';
import type { Person } from '../people.ts';
import { type CommentRecord, idOf, hashOf, readContent } from './content.ts';
import type { Document } from './document.ts';
import type { Library } from './library.ts';

export type DemoComment = Pick<CommentRecord, 'key' | 'replies'> & {
  document: Document;
  text: Text;
  author: Person;
  date: number;
};

/** Fixed at start-up, so that a demo comment and its notification get the same date. */
const START = Date.now();

/** Reads the demo comments, and dates each one between its document's publication and now. */
export const readComments = (library: Library, url: string): DemoComment[] =>
  readContent<CommentRecord>('documents/comments.json', url).map(({ key, on, text, replies }) => {
    const document = library.find(idOf(on))!;
    const date = document.date + ((START - document.date) * (1 + seededRandom(hashOf(key), 0, 70))) / 100;
    return { key, document, text, replies, author: library.authors.anybody(key), date };
  });
