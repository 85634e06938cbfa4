import { useEffect, useRef, useState } from 'react';
import type { QuizAnswer, QuizQuestion } from './quizData';

/** The delay between choosing an answer and showing the feedback. */
const FEEDBACK_DELAY_MS = 2000;

/** The state of one question. Only the first press counts, and the feedback follows after a delay. */
export function useAnswer({ answers }: QuizQuestion, onAnswer: (isRight: boolean) => void) {
  const isTaken = useRef(false);
  const [chosen, setChosen] = useState<number>();
  const [isExplained, setExplained] = useState(false);
  useEffect(() => {
    if (chosen === undefined) return undefined;
    const timer = setTimeout(() => setExplained(true), FEEDBACK_DELAY_MS);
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
