import type { Text } from '../../localize.ts';
import { DAY, HOUR } from '../../time.ts';
import { seededRandom } from '../colleagues.ts';
import type { People } from '../people.ts';
import type { Tag } from '../tags.ts';
import type { Authors } from './authors.ts';
import { idOf, hashOf, readContent } from './content.ts';
import { BLANK, type Document, type DocumentType } from './document.ts';

type ContentRecord = {
  key: string;
  title: Text;
  picture?: string;
  tags: readonly string[];
  summary?: Text;
  shortBio?: Text;
  film?: string;
};

const YEAR = 365;
const MORNING = 8 * HOUR;
const WORKING_HOURS = 10 * HOUR;

/** Spreads the demo documents over the last year, with more of them in recent weeks. Position 0 is the newest. */
function dateOf(position: number, count: number, key: string): number {
  const daysAgo = 1 + Math.floor(YEAR * (position / count) ** 1.6);
  return Math.floor(Date.now() / DAY - daysAgo) * DAY + MORNING + seededRandom(hashOf(key), 3, WORKING_HOURS);
}

/** Builds documents from the records in `content/`. */
export class ContentReader {
  readonly people: People;
  readonly authors: Authors;
  readonly url: string;

  constructor(people: People, authors: Authors, url: string) {
    this.people = people;
    this.authors = authors;
    this.url = url;
  }

  toTags = (titles: readonly string[]): Tag[] => titles.map((title) => this.people.tags.named(title));

  /** Builds the fields that all document types share. */
  baseDocument(
    type: DocumentType,
    { key, title, picture = '', summary, shortBio, film = '', tags }: ContentRecord,
    date: number,
  ): Document {
    const words = { summary: summary ?? BLANK.summary, shortBio: shortBio ?? BLANK.shortBio };
    return { ...BLANK, ...words, docId: idOf(key), type, title, picture, film, tags: this.toTags(tags), date };
  }

  /** Reads demo content and gives it dates. The order looks random, but is the same at every start. */
  read<Entry extends ContentRecord>(
    pattern: string,
    make: (record: Entry, date: number, position: number) => Document,
  ): Document[] {
    const records = readContent<Entry>(pattern, this.url).toSorted((one, other) => hashOf(one.key) - hashOf(other.key));
    return records.map((record, position) => make(record, dateOf(position, records.length, record.key), position));
  }
}
