import { useEffect, useRef, useState } from 'react';
import type { QuizAnswer, QuizQuestion } from './quizData';

/** Milliseconds from a choice to what there is to say about it. */
const REFLECTION = 2000;

/** One question: the first press counts, whatever follows; a moment later comes what there is to say. */
export function useAnswer({ answers }: QuizQuestion, onAnswer: (isRight: boolean) => void) {
  const isTaken = useRef(false);
  const [chosen, setChosen] = useState<number>();
  const [isExplained, setExplained] = useState(false);
  useEffect(() => {
    if (chosen === undefined) return undefined;
    const timer = setTimeout(() => setExplained(true), REFLECTION);
    return () => clearTimeout(timer);
  }, [chosen]);

  const choices: readonly QuizAnswer[] = Array.isArray(answers) ? answers : [];
  return {
    choices,
    chosen,
    isExplained,
    message: chosen === undefined ? undefined : choices[chosen]?.message,
    choose(index: number) {
      if (isTaken.current) return;
      isTaken.current = true;
      setChosen(index);
      onAnswer(Boolean(choices[index]?.isTrue));
    },
  };
}
