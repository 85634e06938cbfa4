import { HOUR } from '../../time.ts';
import { isExpert } from '../rights.ts';
import { idOf, type QuestionRecord } from './content.ts';
import { type Answer, BLANK, type Document, type Question } from './document.ts';
import type { ContentReader } from './contentReader.ts';

/** Every 6th demo question is unanswered, and about every 13th was asked by the demo adviser. */
const [UNANSWERED_EVERY, BY_ADVISER_EVERY] = [6, 13];

export const questionDocument = (question: Question): Document => ({
  ...BLANK,
  docId: question.questionId,
  type: 'question',
  title: question.title,
  author: question.author,
  tags: question.tags,
  date: question.date,
  question,
});

/** Wraps an answer as a document whose title is the answer's text. */
export const answerDocument = (question: Question, answer: Answer): Document => ({
  ...BLANK,
  docId: answer.answerId,
  type: 'answer',
  title: answer.text,
  author: answer.author,
  tags: answer.tags,
  date: answer.date,
  question,
  answer,
});

/** Reads the demo questions, each followed by its answers. Most unanswered ones are assigned to demo accounts. */
export function readQuestions(reader: ContentReader): Document[] {
  const { people, authors, toTags } = reader;
  const experts = people.demo.filter(isExpert);

  const questions = reader.read<QuestionRecord>(
    'documents/questions-*.json',
    ({ key, title, tags, answers }, date, position) => {
      const isWaiting = position % UNANSWERED_EVERY === 0;
      const author = !isWaiting && position % BY_ADVISER_EVERY === 2 ? people.demo[0]! : authors.anybody(key);
      const given = answers.map((answer, index) => ({
        answerId: idOf(`${key} ${index + 1}`),
        text: answer.text,
        tags: toTags(answer.tags),
        author: authors.ofRole(index % 2 ? '9' : '21', key, index),
        date: date + (index + 1) * HOUR,
      }));
      const recipient =
        (isWaiting ? experts[(position / UNANSWERED_EVERY) % (experts.length + 1)] : given[0]?.author) ??
        authors.ofRole('21', key);
      return questionDocument({
        questionId: idOf(key),
        title,
        author,
        tags: toTags(tags),
        date,
        answers: isWaiting ? [] : given,
        recipient,
      });
    },
  );
  return questions.flatMap((document) => [
    document,
    ...document.question!.answers.map((answer) => answerDocument(document.question!, answer)),
  ]);
}
