/*
 * Turns the JSON content records into the flat document list that `Library` checks for duplicate
 * ids and sorts by date. Each reader hands a file pattern and a callback to the shared
 * `ContentReader`. The callback first makes a base document, then spreads it and overrides the
 * author, pages and other fields specific to the type. That order matters because `toPages`
 * derives default page ids from the base document's `docId`.
 */
import { toBattleTemplate } from '../../pages/duelGame/battleTemplate.ts';
import { MINUTE } from '../../time.ts';
import type { CardRecord, FileRecord, GameRecord, InsightRecord, LessonRecord } from './content.ts';
import { BLANK, type Document, toPages } from './document.ts';
import { readQuestions } from './questions.ts';
import type { ContentReader } from './contentReader.ts';

/** Half of the demo posts are held back at start-up, and then published one by one at this interval. */
const PUBLISH_INTERVAL_MS = 7 * MINUTE;

/** The file library's folders that hold staff training material rather than product information. */
const TRAINING_FOLDERS = ['folder-start-here', 'folder-planograms', 'folder-safety', 'folder-care-guides'];

const readLessons = (reader: ContentReader) =>
  reader.read<LessonRecord>('lessons/*.json', (record, date) => {
    const lesson = reader.baseDocument('lesson', record, date);
    // `next` keeps record keys, not document ids. `Library.nextLessonsOf` converts them with
    // `idOf` and skips those that match no document.
    return {
      ...lesson,
      author: reader.authors.of('The trainer team', record.key),
      pages: toPages(lesson.docId, record.pages),
      recap: {
        text: record.lessonRecap ?? BLANK.summary,
        picture: record.picLessonRecap ?? '',
        next: record.next ?? [],
      },
    };
  });

const readInsights = (reader: ContentReader) =>
  reader.read<InsightRecord>('documents/insights-*.json', (record, date) => {
    const insight = reader.baseDocument('insight', record, date);
    return {
      ...insight,
      author: reader.authors.of(record.author.en, record.key),
      pages: toPages(insight.docId, record.pages),
    };
  });

function readCards(reader: ContentReader): Document[] {
  const make = (record: CardRecord, date: number) => {
    const card = reader.baseDocument('card', record, date);
    // The record itself serves as the card's only page, so without a `pageId` of its own the page
    // gets the card's id plus "01".
    return { ...card, author: reader.authors.of(record.author.en, record.key), pages: toPages(card.docId, [record]) };
  };
  const now = Date.now();
  // In the posts files, odd positions keep their date and even ones are scheduled: position 0 for
  // `now` plus 7 minutes, position 2 for `now` plus 14. Sharing one `now` keeps the gaps exact.
  return [
    ...reader.read('documents/cards-{quizzes,slides}-*.json', make),
    ...reader.read<CardRecord>('documents/cards-posts-*.json', (record, date, position) =>
      make(record, position % 2 ? date : now + (position / 2 + 1) * PUBLISH_INTERVAL_MS),
    ),
  ];
}

/** A poll has no start screen for its cover image, so the image is shown above each question that has none. */
const illustrate = (poll: GameRecord): GameRecord => ({
  ...poll,
  questions: poll.questions.map((question) => ({ picture: poll.picture, ...question })),
});

const readGames = (reader: ContentReader) =>
  reader.read<GameRecord>('games/*.json', (record, date) => {
    const game = reader.baseDocument(record.type, record, date);
    // Any type other than `battle` becomes a poll page.
    const page =
      record.type === 'battle'
        ? { template: 'BattleTemplate', ...toBattleTemplate(record) }
        : { template: 'PollTemplate', ...toBattleTemplate(illustrate(record)) };
    return { ...game, author: reader.authors.of('The trainer team', record.key), pages: toPages(game.docId, [page]) };
  });

const readFiles = (reader: ContentReader) =>
  reader.read<FileRecord>('world/library{,-2}.json', (record, date) => {
    const file = reader.baseDocument('pdf', { ...record, summary: record.description }, date);
    // The name must end in a hyphen and a two-letter language, because `Library.fileText` splits
    // it there to find the record.
    const fileUrl = (language: string) => `${reader.url}/media/library/${record.key}-${language}.pdf`;
    // `Library.filesAbout` parses the first page's data and reads `url` from its top level, after
    // `versionOf` has picked the language.
    const data = {
      url: { en: fileUrl('en'), fr: fileUrl('fr') },
      cover: record.picture,
      description: record.description,
    };
    const { tags } = reader.people;
    // These tags also count towards the two shared tags that `Library.attachmentsOf` requires.
    const libraryTags = [
      tags.ofFolder(record.folder)!,
      tags.named(TRAINING_FOLDERS.includes(record.folder) ? 'Lumacrest training' : 'Lumacrest'),
    ];
    return {
      ...file,
      tags: [...file.tags, ...libraryTags],
      fileText: record.pages,
      pages: toPages(file.docId, [{ template: '', data }]),
    };
  });

/** Builds all demo documents from the files in `content/`. */
export const makeDocuments = (reader: ContentReader): Document[] =>
  [readLessons, readInsights, readCards, readGames, readFiles, readQuestions].flatMap((read) => read(reader));
