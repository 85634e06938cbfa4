import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { VideoPlayer } from '@/common/components/media/VideoPlayer';
import type { PageTemplateProps } from '@/common/components/player/pageTemplate';
import { Touchable } from '@/common/components/Touchable';
import { Feedback, leaving } from './Feedback';
import { GameCover } from './GameCover';
import { quizStyles } from './quiz.styles';
import type { Lesson } from '../../data/catalogue';
import type { QuizPageData, QuizQuestion } from './quizData';
import { coming, going } from './transitions';
import { useAnswer } from './useAnswer';
import { usePageScore } from './usePageScore';
import { useSlides } from './useSlides';

/** Questions about films: each plays while its question is on show. */
export default function VideoQuizzTemplate(props: PageTemplateProps<QuizPageData | undefined, Lesson>) {
  const { data = {}, pageWidth, pageHeight, headerHeight, subPageIndex } = props;
  const questions = Array.isArray(data.questions) ? (data.questions as readonly QuizQuestion[]) : [];
  const [isPlain, setPlain] = useState(false);
  const { slide, isDone, goOn } = useSlides(props, questions.length, isPlain);
  const answer = usePageScore(props, questions.length, Boolean(data.isProgramQuiz));
  const question = questions[slide - 1];
  return (
    <View style={[quizStyles.style.page, { width: pageWidth, height: pageHeight }]}>
      <Animated.View key={slide} entering={slide > 0 ? coming : undefined} exiting={going} style={StyleSheet.absoluteFill}>
        {question ? (
          <FilmSlide question={question} isPlayed={!isDone && subPageIndex === 0} onPlain={setPlain} onAnswer={answer} onNext={() => goOn(slide)} />
        ) : (
          <GameCover data={data} lesson={props.lesson} headerHeight={headerHeight} onPlay={() => goOn(0)} />
        )}
      </Animated.View>
    </View>
  );
}

type SlideProps = {
  question: QuizQuestion;
  isPlayed: boolean;
  /** Whether the film leaves the top of the slide free. */
  onPlain: (isPlain: boolean) => void;
  onAnswer: (isRight: boolean) => void;
  onNext: () => void;
};

function FilmSlide({ question, isPlayed, onPlain, onAnswer, onNext }: SlideProps) {
  const { choices, chosen, isExplained, message, choose } = useAnswer(question, onAnswer);
  const theme = (isExplained && question.endMessage?.background?.theme) || question.background?.theme;
  const isBand = theme === 'header';
  useEffect(() => onPlain(isBand), [onPlain, isBand]);
  const film = question.background?.url;
  const sheet = quizStyles.style;
  // Text on a film is white, whichever way it fills the slide.
  const white = !isBand && sheet.white;
  return (
    <View style={[sheet.filmPage, isBand && sheet.page]}>
      {film && (
        <View style={isBand ? sheet.filmBand : StyleSheet.absoluteFill}>
          <VideoPlayer url={film} paused={!isPlayed} resizeMode={isBand ? 'contain' : 'cover'} controls={isBand} fullscreenType="none" />
        </View>
      )}
      {!isBand && <View pointerEvents="none" style={sheet.veil} />}
      <View pointerEvents="box-none" style={isBand ? sheet.belowFilm : sheet.onFilm}>
        {isExplained ? (
          <Feedback message={message} text={question.endMessage?.text} isWhite={!isBand} onNext={onNext} />
        ) : (
          <Animated.View accessibilityRole="radiogroup" exiting={leaving} style={sheet.question}>
            <Text accessibilityRole="header" style={[sheet.questionText, white]}>
              {question.text}
            </Text>
            {choices.map(({ answer, isTrue }, index) => {
              const isChosen = chosen === index;
              const look = isChosen && (isTrue ? sheet.pillRight : sheet.pillWrong);
              return (
                <Touchable
                  // oxlint-disable-next-line react/no-array-index-key -- an answer is known by its place
                  key={index}
                  accessibilityLabel={answer}
                  accessibilityRole="radio"
                  aria-checked={isChosen}
                  disabled={chosen !== undefined}
                  onPress={() => choose(index)}
                  style={[sheet.pill, !isBand && sheet.pillOnFilm, look]}
                >
                  <Text style={[sheet.answerText, (isChosen || !isBand) && sheet.white]}>{answer}</Text>
                </Touchable>
              );
            })}
          </Animated.View>
        )}
      </View>
    </View>
  );
}
