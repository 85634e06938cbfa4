import type { Person } from '../people.ts';
import type { Answer, Question } from './document.ts';

/** Who may read an answer: only the asker if private, otherwise users with any of `tagIds`, or all users if unset. */
export type Readers = { isPrivate: boolean; tagIds?: readonly string[] };

export function mayReadAnswer(person: Person, { author, readers }: Answer, question: Question): boolean {
  if (person === author || person === question.author || !readers) return true;
  return !readers.isPrivate && (!readers.tagIds || readers.tagIds.some((tagId) => person.tags.has(tagId)));
}

/**
 * A question is private until it is assigned to an expert. Once answered, it is visible to users who may read one of
 * its answers.
 */
export function maySeeQuestion(person: Person, question: Question): boolean {
  if (person === question.author || person === question.recipient || question.earlierExperts?.includes(person))
    return true;
  if (question.answers.length === 0) return question.recipient !== undefined;
  return question.answers.some((answer) => mayReadAnswer(person, answer, question));
}
