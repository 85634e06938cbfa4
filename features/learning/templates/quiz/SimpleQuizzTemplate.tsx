import { useEffect, useState } from 'react';
import { PixelRatio, ScrollView, StyleSheet, Text, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { ImageOpti } from '@/common/components/ImageOpti';
import type { PageTemplateProps } from '@/common/components/player/pageTemplate';
import { AnswerButton } from './AnswerButton';
import { Feedback, leaving } from './Feedback';
import { GameCover } from './GameCover';
import { quizStyles } from './quiz.styles';
import type { Lesson } from '../../data/catalogue';
import type { QuizPageData, QuizQuestion } from './quizData';
import { coming, going } from './transitions';
import { useAnswer } from './useAnswer';
import { usePageScore } from './usePageScore';
import { useSlides } from './useSlides';

/** Questions with several answers, each with its picture. */
export default function SimpleQuizzTemplate(props: PageTemplateProps<QuizPageData | undefined, Lesson>) {
  const { data = {}, pageWidth, pageHeight, headerHeight } = props;
  const [isPlain, setPlain] = useState(false);
  const questions = Array.isArray(data.questions) ? (data.questions as readonly QuizQuestion[]) : [];
  const { slide, goOn } = useSlides(props, questions.length, isPlain);
  const answer = usePageScore(props, questions.length, Boolean(data.isProgramQuiz));
  const question = questions[slide - 1];
  return (
    <View style={[quizStyles.style.page, { width: pageWidth, height: pageHeight }]}>
      <Animated.View key={slide} entering={slide > 0 ? coming : undefined} exiting={going} style={StyleSheet.absoluteFill}>
        {question ? (
          <QuestionSlide question={question} height={pageHeight} headerHeight={headerHeight} onPlain={setPlain} onAnswer={answer} onNext={() => goOn(slide)} />
        ) : (
          <GameCover data={data} lesson={props.lesson} headerHeight={headerHeight} onPlay={() => goOn(0)} />
        )}
      </Animated.View>
    </View>
  );
}

/** In the screen's own pixels: lower than this, and with many answers, there is no room for a picture at the top. */
const LOW = 920;
const FEW = 3;

type SlideProps = {
  question: QuizQuestion;
  height: number;
  headerHeight: number;
  /** Whether the slide has no picture at its top. */
  onPlain: (isPlain: boolean) => void;
  onAnswer: (isRight: boolean) => void;
  onNext: () => void;
};

function QuestionSlide({ question, height, headerHeight, onPlain, onAnswer, onNext }: SlideProps) {
  const { choices, chosen, isExplained, message, choose } = useAnswer(question, onAnswer);
  const [isLow] = useState(() => height * PixelRatio.get() <= LOW);
  const { theme, url } = (isExplained ? question.endMessage?.background : question.background) ?? {};
  const isFull = theme === 'fullScreen';
  const hasBand = theme === 'header' && (!isLow || choices.length <= FEW);
  const isPlain = !isFull && !hasBand;
  useEffect(() => onPlain(isPlain), [onPlain, isPlain]);
  const sheet = quizStyles.style;
  return (
    <View style={sheet.page}>
      {isFull && <ImageOpti source={{ uri: url }} format="fullScreen" style={StyleSheet.absoluteFill} />}
      {isFull && <View style={sheet.veil} />}
      {hasBand ? <ImageOpti source={{ uri: url }} format="card" style={sheet.band} /> : <View style={{ height: headerHeight + 10 }} />}
      {isExplained ? (
        <Feedback message={message} text={question.endMessage?.text} isWhite={isFull} onNext={onNext} />
      ) : (
        <Animated.View accessibilityRole="radiogroup" exiting={leaving} style={sheet.room}>
          <ScrollView bounces={false} showsVerticalScrollIndicator={false} contentContainerStyle={sheet.question}>
            <Text accessibilityRole="header" style={[sheet.questionText, isFull && sheet.white]}>
              {question.text}
            </Text>
            {choices.map(({ answer, isTrue }, index) => (
              <AnswerButton
                // oxlint-disable-next-line react/no-array-index-key -- an answer is known by its place
                key={index}
                label={answer ?? ''}
                isRight={Boolean(isTrue)}
                isWhite={isFull}
                isChosen={chosen === index}
                isOver={chosen !== undefined}
                onPress={() => choose(index)}
              />
            ))}
          </ScrollView>
        </Animated.View>
      )}
    </View>
  );
}
