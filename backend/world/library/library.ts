import type { PdfText } from '../../drawings/pdf.ts';
import { isLanguage, type Language, localize } from '../../localize.ts';
import { iso } from '../../time.ts';
import type { People, Person } from '../people.ts';
import type { Tag, Tags } from '../tags.ts';
import { Authors } from './authors.ts';
import { type BadgeRecord, idOf, readContent } from './content.ts';
import { type Degree, makeDegrees } from './degrees.ts';
import { markForDemo } from './demoMarks.ts';
import { type Document, forgetVersions, versionOf } from './document.ts';
import { makeDrafts } from './drafts.ts';
import { makeDocuments } from './makeDocuments.ts';
import { Marks } from './marks.ts';
import { mayReadAnswer, maySeeQuestion } from './questionRights.ts';
import { Reader } from './reader.ts';
import { Relevance } from './relevance.ts';
import { type DocumentSearch, matches } from './search.ts';

/** What is tagged for a reserved role is for those who hold one. */
export const isForRoleOf = (person: Person, tags: readonly Tag[]) =>
  !tags.some(({ isReserved }) => isReserved) || person.tags.values().some(({ isReserved }) => isReserved);

const MOST_ATTACHMENTS = 2;

/** Everything that people read, learn and answer, and who may see what. */
export class Library {
  readonly authors: Authors;
  readonly marks: Marks;
  readonly degrees: readonly Degree[];
  readonly badges: readonly BadgeRecord[];
  readonly tags: Tags;
  private readonly byId = new Map<string, Document>();
  /** New states that are not published yet. */
  private readonly drafts: Map<string, Document>;
  /** Made with the first question. */
  private relevance?: Relevance;
  /** The newest first; those that are still to come stand in front. */
  private ordered: Document[];

  constructor(people: People, url: string) {
    this.authors = new Authors(people);
    this.ordered = makeDocuments(new Reader(people, this.authors, url));
    for (const document of this.ordered) {
      if (this.byId.has(document.docId))
        throw new Error(`Two records have the number ${document.docId}: give "${document.title.en}" another key`);
      this.byId.set(document.docId, document);
    }
    this.sort();
    this.drafts = new Map(makeDrafts(this.ordered, people.tags).map((draft) => [draft.docId, draft]));
    this.marks = new Marks(people.all());
    markForDemo(this.marks, people.demo, this.ordered);
    this.degrees = makeDegrees(people, this, url);
    this.badges = readContent<BadgeRecord>('world/badges.json', url);
    this.tags = people.tags;
  }

  private sort() {
    this.ordered.sort((one, other) => other.date - one.date || Number(other.docId) - Number(one.docId));
  }

  /** Whether or not it is out. */
  find = (docId: string) => this.byId.get(docId);
  all = (): readonly Document[] => this.ordered;

  add(document: Document) {
    this.byId.set(document.docId, document);
    this.ordered.push(document);
    this.sort();
    this.relevance?.add(document);
  }

  remove(document: Document) {
    this.byId.delete(document.docId);
    this.ordered = this.ordered.filter((other) => other !== document);
    this.relevance?.remove(document);
  }

  /** After a change of what a document says. */
  renew(document: Document) {
    forgetVersions(document);
    this.relevance?.add(document);
  }

  /** What fits a question, the best first, as far as somebody may see it. */
  findFitting(person: Person, question: string, tagIds: readonly string[] = []): Document[] {
    if (!this.relevance) {
      this.relevance = new Relevance();
      for (const document of this.ordered) if (document.type !== 'answer') this.relevance.add(document);
    }
    return this.relevance
      .find(question, tagIds)
      .map(({ document }) => document)
      .filter((document) => this.maySee(person, document));
  }

  isOut = ({ isDraft, date }: Document) => !isDraft && date <= Date.now();

  /** Some things are for some countries only. */
  maySee(person: Person, document: Document): boolean {
    const { tags } = person;
    const { question, answer } = document;
    if (document.type === 'note') return person === document.author;
    if (question)
      return (
        this.isOut(document) && (answer ? mayReadAnswer(person, answer, question) : maySeeQuestion(person, question))
      );
    return (
      this.isOut(document) &&
      isForRoleOf(person, document.tags) &&
      (document.markets.length === 0 || document.markets.some(({ tagId }) => tags.has(tagId)))
    );
  }

  findFor(person: Person, docId: string): Document | undefined {
    const document = this.byId.get(docId);
    return document && this.maySee(person, document) ? document : undefined;
  }

  search(person: Person, wanted: DocumentSearch, language: Language): Document[] {
    const isWanted = matches(wanted, language);
    return this.ordered.filter((document) => isWanted(document) && this.maySee(person, document));
  }

  /** The lessons to go on with. */
  followersOf = ({ recap }: Document) => (recap?.next ?? []).flatMap((key) => this.byId.get(idOf(key)) ?? []);

  /** The badges that a lesson counts for. */
  badgesOf = (lessonId: string) => this.badges.filter(({ lessons }) => lessons.some((key) => idOf(key) === lessonId));

  /** Files of the library that belong to a lesson or an insight, since they are about the same. */
  attachmentsOf = (document: Document, language: Language) => this.filesAbout(document.tags, 2, language);

  /** Files with at least so many of these tags. */
  filesAbout(tags: readonly Tag[], least: number, language: Language) {
    const isNear = (file: Document) =>
      file.type === 'pdf' && file.tags.filter((tag) => tags.includes(tag)).length >= least;
    return this.ordered
      .filter(isNear)
      .slice(0, MOST_ATTACHMENTS)
      .map((file) => {
        const { title, pages } = versionOf(file, language);
        const link = (JSON.parse(pages[0]!.data) as { url: string }).url;
        return { uploadId: file.docId, name: title, link, type: 'application/pdf', creationDate: iso(file.date) };
      });
  }

  /** What stands in a file of the library, by its key and its language: "file-first-week-en". */
  fileText(name: string): PdfText | undefined {
    const [, key = '', language = ''] = /^([\w-]+)-(\w\w)$/.exec(name) ?? [];
    const file = this.byId.get(idOf(key));
    if (!file?.fileText || !isLanguage(language)) return undefined;
    const { title, summary } = versionOf(file, language);
    return { title, summary, pages: localize(file.fileText, language) as PdfText['pages'] };
  }

  /** Everything as the back office last left it, the last changed first. */
  newestStates = (): Document[] =>
    this.ordered
      .map((document) => this.drafts.get(document.docId) ?? document)
      .sort((one, other) => other.date - one.date);

  /** What the back office is working on: the newest state of these documents, of all that are being changed without ids. */
  draftsOf(type: Document['type'], docIds?: readonly (string | number)[] | null): Document[] {
    const found = docIds
      ? docIds.flatMap((docId) => this.drafts.get(String(docId)) ?? this.byId.get(String(docId)) ?? [])
      : [...this.drafts.values()];
    return found.filter((document) => document.type === type);
  }

  /** Lets the next document that is still to come out at once. */
  publishNext(): Document | undefined {
    const next = this.ordered.findLast(({ date, isDraft }) => !isDraft && date > Date.now());
    if (!next) return undefined;
    next.date = Date.now();
    forgetVersions(next);
    this.sort();
    return next;
  }
}
