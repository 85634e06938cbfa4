import { useEffect, useState } from 'react';
import { PixelRatio, ScrollView, StyleSheet, Text, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { AnimatedButton } from './AnimatedButton';
import { Feedback, fadeOut } from './Feedback';
import { quizStyles } from './quiz.styles';
import type { Picture } from './quizData';
import { type QuestionProps, QuizPage, type QuizPageProps } from './QuizPage';
import { useAnswer } from './useAnswer';
import { useFocusOnEnter } from './useFocusOnEnter';

/** A multiple-choice quiz with an image per question. */
export default function SimpleQuizzTemplate(page: QuizPageProps) {
  const { pageHeight, headerHeight } = page;
  return (
    <QuizPage
      page={page}
      renderQuestion={(question) => <QuestionSlide {...question} height={pageHeight} headerHeight={headerHeight} />}
    />
  );
}

/** In physical pixels. On screens up to this height, questions with many answers have no header image. */
const SMALL_SCREEN_PIXELS = 920;
const FEW_ANSWERS = 3;

function QuestionSlide({
  question,
  height,
  headerHeight,
  onPlain,
  onAnswer,
  onNext,
}: QuestionProps & { height: number; headerHeight: number }) {
  const { choices, chosen, isExplained, message, choose } = useAnswer(question, onAnswer);
  const [isLow] = useState(() => height * PixelRatio.get() <= SMALL_SCREEN_PIXELS);
  const { theme } = (isExplained ? question.endMessage?.background : question.background) ?? {};
  const isFull = theme === 'fullScreen';
  /** Whether there is space for a header image. False only on a small screen with many answers. */
  const hasBand = !isLow || choices.length <= FEW_ANSWERS;
  const isPlain = !isFull && !(hasBand && theme === 'header');
  useEffect(() => onPlain(isPlain), [onPlain, isPlain]);
  const answers = useFocusOnEnter();
  const sheet = quizStyles.style;
  return (
    <View style={sheet.page}>
      <Background {...question.background} hasBand={hasBand} isOnShow={!isExplained} />
      <Background {...question.endMessage?.background} hasBand={hasBand} isOnShow={isExplained} />
      <View style={hasBand ? sheet.band : { height: headerHeight + 10 }} />
      {isExplained ? (
        <Feedback message={message} text={question.endMessage?.text} isWhite={isFull} onNext={onNext} />
      ) : (
        <Animated.View ref={answers} accessibilityRole="radiogroup" exiting={fadeOut} style={sheet.room}>
          <ScrollView bounces={false} showsVerticalScrollIndicator={false} contentContainerStyle={sheet.question}>
            <Text accessibilityRole="header" style={[sheet.questionText, isFull && sheet.onPicture]}>
              {question.text}
            </Text>
            {choices.map(({ answer, isTrue }, index) => (
              <AnimatedButton
                // oxlint-disable-next-line react/no-array-index-key -- answers have no id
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

type BackgroundProps = Picture & { hasBand: boolean; isOnShow: boolean };

/** The background image of a question or its feedback. Stays mounted while hidden, so that it is preloaded. */
function Background({ theme, url, hasBand, isOnShow }: BackgroundProps) {
  const shown = useSharedValue(isOnShow ? 1 : 0);
  useEffect(() => shown.set(withTiming(isOnShow ? 1 : 0)), [isOnShow, shown]);
  const style = useAnimatedStyle(() => ({ opacity: shown.get() }));
  const sheet = quizStyles.style;
  if (theme === 'fullScreen') {
    return (
      <Animated.View style={[StyleSheet.absoluteFill, style]}>
        <ImageOpti source={{ uri: url }} format="fullScreen" style={StyleSheet.absoluteFill} />
        <View style={sheet.veil} />
      </Animated.View>
    );
  }
  if (!hasBand && url) return <Animated.View style={[sheet.veil, sheet.lightVeil, style]} />;
  if (theme !== 'header' || !hasBand) return null;
  return (
    <Animated.View style={[sheet.ground, style]}>
      <ImageOpti source={{ uri: url }} format="card" style={sheet.band} />
    </Animated.View>
  );
}
