import type { Person } from '../people.ts';
import type { Answer, Question } from './document.ts';

/** Limits who may read an answer: only the user who asked (`isPrivate`), or users with any of `tagIds`. */
export type Readers = { isPrivate: boolean; tagIds?: readonly string[] };

export function mayReadAnswer(person: Person, { author, readers }: Answer, question: Question): boolean {
  if (person === author || person === question.author || !readers) return true;
  return !readers.isPrivate && (!readers.tagIds || readers.tagIds.some((tagId) => person.tags.has(tagId)));
}

/**
 * Other users can see an unanswered question if it has been sent to an expert. They can see an answered question if
 * they may read one of its answers.
 */
export function maySeeQuestion(person: Person, question: Question): boolean {
  if (person === question.author || person === question.recipient || question.earlierExperts?.includes(person))
    return true;
  if (question.answers.length === 0) return question.recipient !== undefined;
  return question.answers.some((answer) => mayReadAnswer(person, answer, question));
}
