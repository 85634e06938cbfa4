import { type ReactElement, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import type { PageTemplateProps } from '@/common/components/player/pageTemplate';
import type { Lesson } from '../../data/catalogue';
import { GameCover } from './GameCover';
import { quizStyles } from './quiz.styles';
import type { QuizPageData, QuizQuestion } from './quizData';
import { slideIn, slideOut } from './transitions';
import { usePageScore } from './usePageScore';
import { useSlides } from './useSlides';

export type QuizPageProps = PageTemplateProps<QuizPageData | undefined, Lesson>;

/** The props of a question slide, in any quiz template. */
export type QuestionProps = {
  question: QuizQuestion;
  /** Reports whether the lesson's header is on a plain background or an image, so that its colours can adapt. */
  onPlain: (isPlain: boolean) => void;
  onAnswer: (isRight: boolean) => void;
  onNext: () => void;
};

type Props = { page: QuizPageProps; renderQuestion: (props: QuestionProps, isDone: boolean) => ReactElement };

/** A quiz page: its start screen, then one question at a time. */
export function QuizPage({ page, renderQuestion }: Props) {
  const { data = {}, lesson, pageWidth, pageHeight, headerHeight } = page;
  const questions = Array.isArray(data.questions) ? (data.questions as readonly QuizQuestion[]) : [];
  const [isPlain, setPlain] = useState(false);
  const { slide, isDone, advance } = useSlides(page, questions.length, isPlain);
  const answer = usePageScore(page, questions.length, Boolean(data.isProgramQuiz));
  const question = questions[slide - 1];
  /** The data for the quiz's start screen. If the title or the description is missing, neither is shown. */
  const cover = data.title && data.description ? data : { ...data, title: undefined, description: undefined };
  return (
    <View style={[quizStyles.style.page, { width: pageWidth, height: pageHeight }]}>
      <Animated.View
        key={slide}
        entering={slide > 0 ? slideIn : undefined}
        exiting={slideOut}
        style={StyleSheet.absoluteFill}
      >
        {question ? (
          renderQuestion({ question, onPlain: setPlain, onAnswer: answer, onNext: () => advance(slide) }, isDone)
        ) : (
          <GameCover data={cover} lesson={lesson} headerHeight={headerHeight} onPlay={() => advance(0)} />
        )}
      </Animated.View>
    </View>
  );
}
