import { useEffect, useEffectEvent, useState } from 'react';
import { vibrate } from '@/platform/system/haptics';
import { answerOf, type Entry, shuffle, type Side, type StackCard } from './cards';

/** How long the result of a dropped card is shown, in milliseconds. */
const RESULT_DISPLAY_TIME = 1500;
const RESULT_VIBRATE_TIME = 300;

export type DropResult = { card: StackCard; isRight: boolean };

/** The state of a drag-and-drop game: cards are dropped and checked one at a time. */
export function useGame(entries: readonly Entry[], onDrop: (isRight: boolean) => void, onEnd: () => void) {
  const [stack] = useState(() => shuffle(entries));
  const [dropped, setDropped] = useState<readonly number[]>([]);
  /** The last card dropped in each zone, and whether it was correct. */
  const [results, setResults] = useState<Readonly<Partial<Record<Side, DropResult>>>>({});
  const [isJudging, setJudging] = useState(false);

  const turn = dropped.length - Number(isJudging);
  const current = entries[Math.min(turn, entries.length - 1)]!;
  const next = entries[turn + 1];
  const advance = useEffectEvent(() => {
    setJudging(false);
    setResults({});
    if (!next) onEnd();
  });
  useEffect(() => {
    if (!isJudging) return undefined;
    const timer = setTimeout(() => advance(), RESULT_DISPLAY_TIME);
    return () => clearTimeout(timer);
  }, [isJudging]);

  return {
    current,
    isJudging,
    results,
    /** The remaining cards of the current question, with the top card last. */
    cards: stack.filter(({ entry, place }) => entry.id === current.id && !dropped.includes(place)),
    drop(card: StackCard, side: Side) {
      if (isJudging || dropped.includes(card.place)) return;
      const isRight = Boolean(answerOf(card.entry, side)?.isTrue);
      vibrate(RESULT_VIBRATE_TIME);
      onDrop(isRight);
      setDropped([...dropped, card.place]);
      setResults({ ...results, [side]: { card, isRight } });
      // After the question's last card, pause before the next question, so that the user can see the result.
      if (!next || next.id !== current.id) setJudging(true);
    },
  };
}
