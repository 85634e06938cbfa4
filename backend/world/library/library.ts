import type { PdfText } from '../../drawings/pdf.ts';
import { isLanguage, type Language, localize } from '../../localize.ts';
import { iso } from '../../time.ts';
import type { People, Person } from '../people.ts';
import type { Tag, Tags } from '../tags.ts';
import { Authors } from './authors.ts';
import { type BadgeRecord, idOf, readContent } from './content.ts';
import { type Degree, makeDegrees } from './degrees.ts';
import { seedDemoActivity } from './demoMarks.ts';
import { type Document, clearVersionCache, versionOf } from './document.ts';
import { makeDrafts } from './drafts.ts';
import { makeDocuments } from './makeDocuments.ts';
import { Marks } from './marks.ts';
import { mayReadAnswer, maySeeQuestion } from './questionRights.ts';
import { ContentReader } from './contentReader.ts';
import { Relevance } from './relevance.ts';
import { type DocumentSearch, matches } from './search.ts';

/** Content with a restricted tag, such as "Trainer", is visible to users with any restricted tag, even another one. */
export const isVisibleToRole = (person: Person, tags: readonly Tag[]) =>
  !tags.some(({ isReserved }) => isReserved) || person.tags.values().some(({ isReserved }) => isReserved);

const MAX_ATTACHMENTS = 2;

/** Stores all documents, courses (degrees) and badges, and decides which user may see which document. */
export class Library {
  readonly authors: Authors;
  readonly marks: Marks;
  readonly degrees: readonly Degree[];
  readonly badges: readonly BadgeRecord[];
  readonly tags: Tags;
  private readonly byId = new Map<string, Document>();
  /** The unpublished drafts of documents, by document id. */
  private readonly drafts: Map<string, Document>;
  /** The search index that finds documents for a user's question. Built on first use. */
  private relevance?: Relevance;
  /** All documents, newest first. Scheduled ones have future dates and therefore come first. */
  private ordered: Document[];

  constructor(people: People, url: string) {
    this.authors = new Authors(people);
    this.ordered = makeDocuments(new ContentReader(people, this.authors, url));
    for (const document of this.ordered) {
      if (this.byId.has(document.docId))
        throw new Error(`Two records have the id ${document.docId}: give "${document.title.en}" another key`);
      this.byId.set(document.docId, document);
    }
    this.sort();
    this.drafts = new Map(makeDrafts(this.ordered, people.tags).map((draft) => [draft.docId, draft]));
    this.marks = new Marks(people.all());
    seedDemoActivity(this.marks, people.demo, this.ordered);
    this.degrees = makeDegrees(people, this, url);
    this.badges = readContent<BadgeRecord>('world/badges.json', url);
    this.tags = people.tags;
  }

  private sort() {
    this.ordered.sort((one, other) => other.date - one.date || Number(other.docId) - Number(one.docId));
  }

  /** Finds a document by id, without checking permissions or whether it is published. */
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

  /** Refreshes the cached translations and the search index. Call it after changing a document's text. */
  reindex(document: Document) {
    clearVersionCache(document);
    this.relevance?.add(document);
  }

  /** Finds the documents that match a question and that the user may see, best match first. */
  findMatching(person: Person, question: string, tagIds: readonly string[] = []): Document[] {
    if (!this.relevance) {
      this.relevance = new Relevance();
      for (const document of this.ordered) if (document.type !== 'answer') this.relevance.add(document);
    }
    return this.relevance
      .find(question, tagIds)
      .map(({ document }) => document)
      .filter((document) => this.maySee(person, document));
  }

  isPublished = ({ isDraft, date }: Document) => !isDraft && date <= Date.now();

  /** Whether the user may see a document, based on its owner, publication date, role tags and countries. */
  maySee(person: Person, document: Document): boolean {
    const { tags } = person;
    const { question, answer } = document;
    if (document.type === 'note') return person === document.author;
    if (question)
      return (
        this.isPublished(document) &&
        (answer ? mayReadAnswer(person, answer, question) : maySeeQuestion(person, question))
      );
    return (
      this.isPublished(document) &&
      isVisibleToRole(person, document.tags) &&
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

  /** The lessons that are suggested after this lesson. */
  nextLessonsOf = ({ recap }: Document) => (recap?.next ?? []).flatMap((key) => this.byId.get(idOf(key)) ?? []);

  /** The badges that a lesson counts towards. */
  badgesOf = (lessonId: string) => this.badges.filter(({ lessons }) => lessons.some((key) => idOf(key) === lessonId));

  /** A document's attachments: library files that share at least two tags with it. */
  attachmentsOf = (document: Document, language: Language) => this.filesAbout(document.tags, 2, language);

  /** Finds library files that have at least `least` of these tags. */
  filesAbout(tags: readonly Tag[], least: number, language: Language) {
    const isNear = (file: Document) =>
      file.type === 'pdf' && file.tags.filter((tag) => tags.includes(tag)).length >= least;
    return this.ordered
      .filter(isNear)
      .slice(0, MAX_ATTACHMENTS)
      .map((file) => {
        const { title, pages } = versionOf(file, language);
        const link = (JSON.parse(pages[0]!.data) as { url: string }).url;
        return { uploadId: file.docId, name: title, link, type: 'application/pdf', creationDate: iso(file.date) };
      });
  }

  /** The text of a library PDF. `name` is the file's key plus the language, such as "file-first-week-en". */
  fileText(name: string): PdfText | undefined {
    const [, key = '', language = ''] = /^([\w-]+)-(\w\w)$/.exec(name) ?? [];
    const file = this.byId.get(idOf(key));
    if (!file?.fileText || !isLanguage(language)) return undefined;
    const { title, summary } = versionOf(file, language);
    return { title, summary, pages: localize(file.fileText, language) as PdfText['pages'] };
  }

  /** All documents, each replaced by its draft if it has one, most recently changed first. */
  newestStates = (): Document[] =>
    this.ordered
      .map((document) => this.drafts.get(document.docId) ?? document)
      .sort((one, other) => other.date - one.date);

  /** Returns all drafts of a type. With `docIds`, returns each document's draft, or the document if it has none. */
  draftsOf(type: Document['type'], docIds?: readonly (string | number)[] | null): Document[] {
    const found = docIds
      ? docIds.flatMap((docId) => this.drafts.get(String(docId)) ?? this.byId.get(String(docId)) ?? [])
      : [...this.drafts.values()];
    return found.filter((document) => document.type === type);
  }

  /** Publishes the next scheduled document immediately. */
  publishNext(): Document | undefined {
    const next = this.ordered.findLast(({ date, isDraft }) => !isDraft && date > Date.now());
    if (!next) return undefined;
    next.date = Date.now();
    clearVersionCache(next);
    this.sort();
    return next;
  }
}
