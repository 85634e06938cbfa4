import type { Person } from '../people.ts';
import type { Answer, Question } from './document.ts';

/** Who may read an answer: who asked alone, or everybody with any of these tags; everybody without tags. */
export type Readers = { isPrivate: boolean; tagIds?: readonly string[] };

export function mayReadAnswer(person: Person, { author, readers }: Answer, question: Question): boolean {
  if (person === author || person === question.author || !readers) return true;
  return !readers.isPrivate && (!readers.tagIds || readers.tagIds.some((tagId) => person.tags.has(tagId)));
}

/** A question is its author's until an expert has it. Once there are answers, it is for those who may read one. */
export function maySeeQuestion(person: Person, question: Question): boolean {
  if (person === question.author || person === question.recipient || question.earlierExperts?.includes(person))
    return true;
  if (question.answers.length === 0) return question.recipient !== undefined;
  return question.answers.some((answer) => mayReadAnswer(person, answer, question));
}
