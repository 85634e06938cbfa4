import type { GameCoverData, Picture } from '../quiz/quizData';

export type Side = 'left' | 'right';
export const SIDES: readonly Side[] = ['left', 'right'];

export type ZoneAnswer = { answer?: string; placeholder?: string; isTrue?: unknown };
/** One card, and where it belongs. Entries with the same `id` are one question, whose cards lie on the stack together. */
export type Entry = {
  id?: number;
  text?: string;
  answers?: readonly ZoneAnswer[];
  card?: { text?: string; image?: string };
};
export type DragAndDropData = Omit<GameCoverData, 'background'> & {
  image?: Picture;
  questions?: readonly Entry[];
  isProgramQuiz?: unknown;
};

/** The answer of each zone: the first is the left one's. */
export const answerOf = ({ answers }: Entry, side: Side): ZoneAnswer | undefined => answers?.[SIDES.indexOf(side)];

/** A card on the stack: its place in the content, by which it is known. */
export type StackCard = { entry: Entry; place: number };

/** The cards of each question in random order; `random` gives numbers from 0 to below 1. */
export function shuffle(entries: readonly Entry[], random: () => number = Math.random): readonly StackCard[] {
  const cards = entries.map((entry, place) => ({ entry, place, order: random() }));
  return cards
    .sort((one, other) => (other.entry.id ?? 0) - (one.entry.id ?? 0) || one.order - other.order)
    .map(({ entry, place }) => ({ entry, place }));
}
