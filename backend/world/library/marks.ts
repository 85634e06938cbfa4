import { DAY } from '../../time.ts';
import { seededRandom } from '../colleagues.ts';
import type { Person } from '../people.ts';
import { hashOf } from './content.ts';
import { type Document, GAME_TEMPLATE } from './document.ts';

export type GameResult = { documentId: string; person: Person; score: number; date: number };
type QuizAnswer = { position: number; params?: string };

/** One user's activity, keyed by document id. */
type Own = {
  read: Set<string>;
  liked: Set<string>;
  /** The timestamps of the user's bookmarks, by document id. The oldest bookmark comes first. */
  bookmarks: Map<string, number>;
  pagesRead: Map<string, Set<string>>;
  /** How many pages the user has read in each document. A page that is read twice counts twice. */
  pageViews: Map<string, number>;
  /** The best score by document id and page id. */
  points: Map<string, Map<string, number>>;
  answers: Map<string, QuizAnswer>;
};

/** The maximum number of demo likes on a document. */
const MAX_LIKES = 90;
const PLAYERS = 24;

export const isGame = ({ pages }: Document) => pages.some(({ template }) => template === GAME_TEMPLATE);

/** Stores the users' activity on documents: likes, bookmarks, pages read, quiz answers and scores. */
export class Marks {
  private readonly byPerson = new Map<string, Own>();
  private readonly likes = new Map<string, number>();
  private readonly results = new Map<string, GameResult[]>();
  private readonly colleagues: readonly Person[];
  private readonly start = Date.now();

  constructor(people: Iterable<Person>) {
    this.colleagues = [...people].filter(({ userId }) => Number(userId) > 100);
  }

  of({ userId }: Person): Own {
    let own = this.byPerson.get(userId);
    if (!own) {
      own = {
        read: new Set(),
        liked: new Set(),
        bookmarks: new Map(),
        pagesRead: new Map(),
        pageViews: new Map(),
        points: new Map(),
        answers: new Map(),
      };
      this.byPerson.set(userId, own);
    }
    return own;
  }

  /** A document's like count. Only documents published before the server started get demo likes. */
  likesOf = ({ docId, date }: Document) =>
    (date < this.start ? seededRandom(hashOf(docId), 1, MAX_LIKES) : 0) + (this.likes.get(docId) ?? 0);

  like(person: Person, { docId }: Document, isLiked: boolean) {
    const { liked } = this.of(person);
    if (liked.has(docId) === isLiked) return;
    if (isLiked) liked.add(docId);
    else liked.delete(docId);
    this.likes.set(docId, (this.likes.get(docId) ?? 0) + (isLiked ? 1 : -1));
  }

  bookmark(person: Person, { docId }: Document, isBookmarked: boolean) {
    const { bookmarks } = this.of(person);
    if (!isBookmarked) bookmarks.delete(docId);
    else if (!bookmarks.has(docId)) bookmarks.set(docId, Date.now());
  }

  readPage(person: Person, document: Document, pageId: string) {
    const { read, pagesRead, pageViews } = this.of(person);
    read.add(document.docId);
    pageViews.set(document.docId, (pageViews.get(document.docId) ?? 0) + 1);
    if (document.pages.some((page) => page.pageId === pageId))
      pagesRead.set(document.docId, (pagesRead.get(document.docId) ?? new Set()).add(pageId));
  }

  /** Keeps the user's best score for a lesson page. A game's score is also added to the results of all players. */
  score(person: Person, document: Document, pageId: string, score: number) {
    const page = document.pages.find((each) => each.pageId === pageId);
    if (!page) return;
    const { points } = this.of(person);
    const ofDocument = points.get(document.docId) ?? new Map<string, number>();
    ofDocument.set(pageId, Math.max(score, ofDocument.get(pageId) ?? 0));
    points.set(document.docId, ofDocument);
    if (page.template === GAME_TEMPLATE)
      this.resultsOf(document).push({ documentId: document.docId, person, score, date: Date.now() });
  }

  /** A user's points for a lesson: one for each page with a score above 0. No points until the lesson is completed. */
  pointsOf(person: Person, document: Document): number {
    if (!this.hasCompleted(person, document)) return 0;
    return [...(this.of(person).points.get(document.docId)?.values() ?? [])].filter((score) => score > 0).length;
  }

  /** Whether the user has read all pages of a lesson. Pages with the id "-1" are optional. */
  hasCompleted(person: Person, { docId, pages }: Document): boolean {
    const read = this.of(person).pagesRead.get(docId);
    return read !== undefined && pages.every(({ pageId }) => pageId === '-1' || read.has(pageId));
  }

  /** All players' results in the game that a lesson contains, oldest first. */
  resultsOf(document: Document): GameResult[] {
    let results = this.results.get(document.docId);
    if (!results) {
      const seed = hashOf(document.docId);
      results = Array.from({ length: isGame(document) ? PLAYERS : 0 }, (_, index) => ({
        documentId: document.docId,
        person: this.colleagues[seededRandom(seed, index, this.colleagues.length)]!,
        score: 300 + 10 * seededRandom(seed + index, 1, 95),
        date: Date.now() - (PLAYERS - index) * DAY,
      }));
      this.results.set(document.docId, results);
    }
    return results;
  }

  /** Ranks players by their best result. On a tie, the earlier result wins. */
  rankingOf(document: Document): (GameResult & { rank: number })[] {
    const best = new Map<string, GameResult>();
    for (const result of this.resultsOf(document)) {
      const known = best.get(result.person.userId);
      if (!known || result.score > known.score) best.set(result.person.userId, result);
    }
    return [...best.values()]
      .sort((one, other) => other.score - one.score || one.date - other.date)
      .map((result, index) => ({ ...result, rank: index + 1 }));
  }
}
