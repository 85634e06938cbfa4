import { seededRandom } from '../colleagues.ts';
import type { Person } from '../people.ts';
import { hashOf } from './content.ts';
import { type Document, GAME_TEMPLATE, type Page } from './document.ts';
import type { Marks } from './marks.ts';

/** The lesson page types that ask a question with a correct answer. */
const QUESTIONS = ['simpleQuizz', 'videoQuizz', 'madLib', 'dragAndDrop'];
const isQuestion = ({ type = '' }: Page) => QUESTIONS.includes(type);

function learn(marks: Marks, person: Person, lesson: Document, roll: number) {
  const pages = roll < 20 ? lesson.pages : lesson.pages.slice(0, Math.ceil(lesson.pages.length / 2));
  for (const page of pages) {
    marks.readPage(person, lesson, page.pageId);
    if (page.template === GAME_TEMPLATE) marks.score(person, lesson, page.pageId, 400 + 30 * roll);
    else if (isQuestion(page) && roll % 4 !== 0) marks.score(person, lesson, page.pageId, 1);
  }
}

/** Seeds the demo accounts' activity: completed and started lessons, likes and bookmarks. */
export function seedDemoActivity(marks: Marks, people: readonly Person[], documents: readonly Document[]) {
  for (const [index, person] of people.entries()) {
    // Goes through the documents oldest first, so that the newest one ends up at the top of the user's bookmarks.
    for (const document of documents.toReversed()) {
      const roll = seededRandom(hashOf(document.docId), 30 + index, 100);
      if (document.type === 'lesson' && roll < 32) learn(marks, person, document, roll);
      if (['insight', 'card'].includes(document.type) && roll < 25) marks.of(person).read.add(document.docId);
      if (roll % 9 === 0 && document.type !== 'pdf' && document.type !== 'answer') marks.like(person, document, true);
      if (roll === 7 || roll === 41) marks.bookmark(person, document, true);
    }
  }
}
