import type { Text } from '../../localize.ts';
import { toBattleTemplate } from '../../pages/duelGame/battleTemplate.ts';
import { lot } from '../colleagues.ts';
import type { People } from '../people.ts';
import { isExpert } from '../rights.ts';
import type { Tag } from '../tags.ts';
import type { Authors } from './authors.ts';
import {
  type CardRecord,
  type FileRecord,
  type GameRecord,
  idOf,
  type InsightRecord,
  type LessonRecord,
  numberOf,
  type QuestionRecord,
  readContent,
} from './content.ts';
import { type Answer, type Document, type DocumentType, type Question, toPages } from './document.ts';

const DAY = 24 * 3600_000;
const YEAR = 365;
const NOTHING: Text = { en: '', fr: '' };
const MORNING = 8 * 3600_000;
const WORKING_HOURS = 10 * 3600_000;

/** Every second post of the shops is still to come when the server starts; so often one comes out. */
const PAUSE = 7 * 60_000;

/** The files in these folders are for the staff's own use, not about what is sold. */
const TRAINING_FOLDERS = ['folder-start-here', 'folder-planograms', 'folder-safety', 'folder-care-guides'];

/** An answer as a document of its own: its title is what it says. */
export const answerDocument = (question: Question, answer: Answer): Document => ({
  docId: answer.answerId,
  type: 'answer',
  title: answer.text,
  shortBio: NOTHING,
  summary: NOTHING,
  picture: '',
  film: '',
  author: answer.author,
  tags: answer.tags,
  markets: [],
  date: answer.date,
  isDraft: false,
  pages: [],
  question,
  answer,
});

/** Spreads what came out in the last year over its working hours, closer together towards today. The first one is the newest. */
export function dateOf(position: number, count: number, key: string): number {
  const daysAgo = 1 + Math.floor(YEAR * (position / count) ** 1.6);
  return Math.floor(Date.now() / DAY - daysAgo) * DAY + MORNING + lot(numberOf(key), 3, WORKING_HOURS);
}

/** Everything that can be read, learned or played, from the files of `content/`. */
export function makeDocuments(people: People, authors: Authors, url: string): Document[] {
  const toTags = (titles: readonly string[]): Tag[] => titles.map((title) => people.tags.named(title));

  type Basics = { key: string; title: Text; picture?: string; tags: readonly string[]; summary?: Text; shortBio?: Text; film?: string };
  const start = (type: DocumentType, record: Basics, date: number): Document => ({
    docId: idOf(record.key),
    type,
    title: record.title,
    shortBio: record.shortBio ?? NOTHING,
    summary: record.summary ?? NOTHING,
    picture: record.picture ?? '',
    film: record.film ?? '',
    tags: toTags(record.tags),
    markets: [],
    date,
    isDraft: false,
    pages: [],
  });

  /** The records of one kind, in an order drawn by lot: the first is the newest. */
  function read<Entry extends Basics>(pattern: string, make: (record: Entry, date: number, position: number) => Document): Document[] {
    const records = readContent<Entry>(pattern, url).toSorted((one, other) => numberOf(one.key) - numberOf(other.key));
    return records.map((record, position) => make(record, dateOf(position, records.length, record.key), position));
  }

  const lessons = read<LessonRecord>('lessons/*.json', (record, date) => {
    const lesson = start('lesson', record, date);
    return {
      ...lesson,
      author: authors.of('The trainer team', record.key),
      pages: toPages(lesson.docId, record.pages),
      recap: { text: record.lessonRecap ?? NOTHING, picture: record.picLessonRecap ?? '', next: record.next ?? [] },
    };
  });

  const insights = read<InsightRecord>('documents/insights-*.json', (record, date) => {
    const insight = start('insight', record, date);
    return { ...insight, author: authors.of(record.author.en, record.key), pages: toPages(insight.docId, record.pages) };
  });

  const makeCard = (record: CardRecord, date: number) => {
    const card = start('card', record, date);
    return { ...card, author: authors.of(record.author.en, record.key), pages: toPages(card.docId, [record]) };
  };
  const now = Date.now();
  const cards = read('documents/cards-{quizzes,slides}-*.json', makeCard);
  const posts = read<CardRecord>('documents/cards-posts-*.json', (record, date, position) =>
    makeCard(record, position % 2 ? date : now + (position / 2 + 1) * PAUSE),
  );

  const games = read<GameRecord>('games/*.json', (record, date) => {
    const game = start(record.type, record, date);
    const template = record.type === 'battle' ? 'BattleTemplate' : 'PollTemplate';
    return { ...game, author: authors.of('The trainer team', record.key), pages: toPages(game.docId, [{ template, ...toBattleTemplate(record) }]) };
  });

  const files = read<FileRecord>('world/library{,-2}.json', (record, date) => {
    const file = start('pdf', { ...record, summary: record.description }, date);
    const address = (language: string) => `${url}/media/library/${record.key}-${language}.pdf`;
    const data = { url: { en: address('en'), fr: address('fr') }, cover: record.picture, description: record.description };
    const shelf = [people.tags.ofFolder(record.folder)!, people.tags.named(TRAINING_FOLDERS.includes(record.folder) ? 'Lumacrest training' : 'Lumacrest')];
    return { ...file, tags: [...file.tags, ...shelf], fileText: record.pages, pages: toPages(file.docId, [{ template: '', data }]) };
  });

  /** Some questions still wait for an expert, most of them for the experts among the demo accounts. */
  const experts = people.demo.filter(isExpert);
  const questions = read<QuestionRecord>('documents/questions-*.json', (record, date, position) => {
    const document = start('question', record, date);
    const { docId: questionId, title, tags } = document;
    const isWaiting = position % 6 === 0;
    const isAlices = !isWaiting && position % 13 === 2;
    const author = isAlices ? people.demo[0]! : authors.anybody(record.key);
    const answers = record.answers.map((answer, index) => ({
      answerId: idOf(`${record.key} ${index + 1}`),
      text: answer.text,
      tags: toTags(answer.tags),
      author: authors.ofRole(index % 2 ? '9' : '21', record.key, index),
      date: date + (index + 1) * 3600_000,
    }));
    const recipient = isWaiting ? experts[(position / 6) % (experts.length + 1)] : answers[0]?.author;
    const question = { questionId, title, author, tags, date, answers: isWaiting ? [] : answers, recipient: recipient ?? authors.ofRole('21', record.key) };
    return { ...document, author, question };
  });
  const answers = questions.flatMap(({ question }) => question!.answers.map((answer) => answerDocument(question!, answer)));

  return [...lessons, ...insights, ...cards, ...posts, ...games, ...files, ...questions, ...answers];
}
