import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import Animated from 'react-native-reanimated';
import type { PageTemplateProps } from '@/common/components/player/pageTemplate';
import type { Lesson } from '../../data/catalogue';
import { AnimatedButton } from '../quiz/AnimatedButton';
import { GameCover } from '../quiz/GameCover';
import { quizStyles } from '../quiz/quiz.styles';
import type { GameCoverData, Picture, QuizAnswer } from '../quiz/quizData';
import { slideIn, slideOut } from '../quiz/transitions';
import { useFocusOnEnter } from '../quiz/useFocusOnEnter';
import { usePageScore } from '../quiz/usePageScore';
import { useSlides } from '../quiz/useSlides';
import { madLibStyles } from './madLib.styles';
import { splitSentence } from './sentence';

type Sentence = { text?: string; answers?: readonly QuizAnswer[] };
type Data = Omit<GameCoverData, 'background'> & {
  image?: Picture;
  questions?: readonly Sentence[];
  isProgramQuiz?: unknown;
};

/** A fill-in-the-blank game: sentences with answers to choose from. */
export default function MadLibTemplate(props: PageTemplateProps<Data | undefined, Lesson>) {
  const { data = {}, pageWidth, pageHeight, headerHeight } = props;
  const sentences = Array.isArray(data.questions) ? (data.questions as readonly Sentence[]) : [];
  const { slide, isDone, advance } = useSlides(props, sentences.length, true);
  const answer = usePageScore(props, sentences.length, Boolean(data.isProgramQuiz));
  const sentence = sentences[slide - 1];
  const sheet = madLibStyles.style;
  return (
    <View style={[quizStyles.style.page, { width: pageWidth, height: pageHeight }]}>
      <Animated.View
        key={slide}
        entering={slide > 0 ? slideIn : undefined}
        exiting={slideOut}
        style={StyleSheet.absoluteFill}
      >
        {sentence ? (
          <ScrollView bounces={false} contentContainerStyle={[sheet.slide, { paddingTop: headerHeight + 16 }]}>
            <View>
              <Text style={quizStyles.style.activityName}>{data.activityName}</Text>
              <Text style={quizStyles.style.activityText}>{data.activityDescription}</Text>
            </View>
            <SentenceSlide sentence={sentence} isDone={isDone} onAnswer={answer} onNext={() => advance(slide)} />
          </ScrollView>
        ) : (
          <GameCover
            data={{ ...data, background: data.image }}
            lesson={props.lesson}
            headerHeight={headerHeight}
            onPlay={() => advance(0)}
          />
        )}
      </Animated.View>
    </View>
  );
}

/** How long the completed sentence is shown before the next one. */
const NEXT_SENTENCE_DELAY_MS = 3000;

type SlideProps = { sentence: Sentence; isDone: boolean; onAnswer: (isRight: boolean) => void; onNext: () => void };

function SentenceSlide({ sentence: { text, answers }, isDone, onAnswer, onNext }: SlideProps) {
  const choices = Array.isArray(answers) ? (answers as readonly QuizAnswer[]) : [];
  const right = choices.find(({ isTrue }) => isTrue)?.answer ?? '';
  const [before, after] = splitSentence(text);
  const isTaken = useRef(false);
  const [chosen, setChosen] = useState<number>();
  const isOver = chosen !== undefined;
  const advance = useEffectEvent(onNext);
  useEffect(() => {
    // Wait until the user has answered this sentence (`isOver`). Once the game is done, no sentence follows.
    if (!isOver || isDone) return undefined;
    const timer = setTimeout(() => advance(), NEXT_SENTENCE_DELAY_MS);
    return () => clearTimeout(timer);
  }, [isOver, isDone]);
  function choose(index: number) {
    if (isTaken.current) return;
    isTaken.current = true;
    setChosen(index);
    onAnswer(choices[index]!.answer === right);
  }
  const sheet = madLibStyles.style;
  return (
    <>
      <Text
        accessibilityLabel={`${before}${isOver ? right : '…'}${after}`}
        accessibilityLiveRegion="polite"
        style={sheet.sentence}
      >
        {before}
        <Text style={isOver ? sheet.filled : sheet.blank}>{right}</Text>
        {after}
      </Text>
      <View ref={useFocusOnEnter()} accessibilityRole="radiogroup">
        {choices.map((choice, index) => (
          <AnimatedButton
            // oxlint-disable-next-line react/no-array-index-key -- answers have no id
            key={index}
            label={choice.answer ?? ''}
            isRight={choice.answer === right}
            isChosen={chosen === index}
            isOver={isOver}
            onPress={() => choose(index)}
          />
        ))}
      </View>
    </>
  );
}
