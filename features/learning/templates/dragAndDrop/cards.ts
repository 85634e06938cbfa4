import type { GameCoverData, Picture } from '../quiz/quizData';

export type Side = 'left' | 'right';
export const SIDES: readonly Side[] = ['left', 'right'];

export type ZoneAnswer = { answer?: string; placeholder?: string; isTrue?: unknown };
/** One card and its correct zone. Cards with the same `id` belong to the same question. */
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

/** A card's answer data for the left drop zone (`answers[0]`) or the right one (`answers[1]`). */
export const answerOf = ({ answers }: Entry, side: Side): ZoneAnswer | undefined => answers?.[SIDES.indexOf(side)];

/** A card on the stack. `place` is its index in the page's data, and serves as its id. */
export type StackCard = { entry: Entry; place: number };

/** Shuffles the cards within each question. `random` returns a number in [0, 1). */
export function shuffle(entries: readonly Entry[], random: () => number = Math.random): readonly StackCard[] {
  const cards = entries.map((entry, place) => ({ entry, place, order: random() }));
  return cards
    .sort((one, other) => (other.entry.id ?? 0) - (one.entry.id ?? 0) || one.order - other.order)
    .map(({ entry, place }) => ({ entry, place }));
}
