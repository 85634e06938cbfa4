import { type ReactElement, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import type { PageTemplateProps } from '@/common/components/player/pageTemplate';
import type { Lesson } from '../../data/catalogue';
import { GameCover } from './GameCover';
import { quizStyles } from './quiz.styles';
import type { QuizPageData, QuizQuestion } from './quizData';
import { coming, going } from './transitions';
import { usePageScore } from './usePageScore';
import { useSlides } from './useSlides';

export type QuizPageProps = PageTemplateProps<QuizPageData | undefined, Lesson>;

/** What each question gets, whatever it looks like. */
export type QuestionProps = {
  question: QuizQuestion;
  /** Whether there is no picture below the player's header. */
  onPlain: (isPlain: boolean) => void;
  onAnswer: (isRight: boolean) => void;
  onNext: () => void;
};

type Props = { page: QuizPageProps; renderQuestion: (props: QuestionProps, isDone: boolean) => ReactElement };

/** A page of questions: its cover, then one question after the other. */
export function QuizPage({ page, renderQuestion }: Props) {
  const { data = {}, lesson, pageWidth, pageHeight, headerHeight } = page;
  const questions = Array.isArray(data.questions) ? (data.questions as readonly QuizQuestion[]) : [];
  const [isPlain, setPlain] = useState(false);
  const { slide, isDone, goOn } = useSlides(page, questions.length, isPlain);
  const answer = usePageScore(page, questions.length, Boolean(data.isProgramQuiz));
  const question = questions[slide - 1];
  /** A quiz has a title with its description, or neither. */
  const cover = data.title && data.description ? data : { ...data, title: undefined, description: undefined };
  return (
    <View style={[quizStyles.style.page, { width: pageWidth, height: pageHeight }]}>
      <Animated.View
        key={slide}
        entering={slide > 0 ? coming : undefined}
        exiting={going}
        style={StyleSheet.absoluteFill}
      >
        {question ? (
          renderQuestion({ question, onPlain: setPlain, onAnswer: answer, onNext: () => goOn(slide) }, isDone)
        ) : (
          <GameCover data={cover} lesson={lesson} headerHeight={headerHeight} onPlay={() => goOn(0)} />
        )}
      </Animated.View>
    </View>
  );
}
