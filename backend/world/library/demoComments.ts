import type { Text } from '../../localize.ts';
import { lot } from '../colleagues.ts';
import type { Person } from '../people.ts';
import { type CommentRecord, idOf, numberOf, readContent } from './content.ts';
import type { Document } from './document.ts';
import type { Library } from './library.ts';

export type DemoComment = Pick<CommentRecord, 'key' | 'replies'> & {
  document: Document;
  text: Text;
  author: Person;
  date: number;
};

/** One for all that is told of them: a comment is as old as the word that it has come. */
const START = Date.now();

/** What colleagues have written about documents before anybody signed in, some time after each came out. */
export const readComments = (library: Library, url: string): DemoComment[] =>
  readContent<CommentRecord>('documents/comments.json', url).map(({ key, on, text, replies }) => {
    const document = library.find(idOf(on))!;
    const date = document.date + ((START - document.date) * (1 + lot(numberOf(key), 0, 70))) / 100;
    return { key, document, text, replies, author: library.authors.anybody(key), date };
  });
