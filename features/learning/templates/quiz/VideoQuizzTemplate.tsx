import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { VideoPlayer } from '@/common/components/media/VideoPlayer';
import { PageScroll } from '@/common/components/player/PageScroll';
import { Touchable } from '@/common/components/buttons/Touchable';
import { Feedback, fadeOut } from './Feedback';
import { quizStyles } from './quiz.styles';
import { type QuestionProps, QuizPage, type QuizPageProps } from './QuizPage';
import { useAnswer } from './useAnswer';
import { useFocusOnEnter } from './useFocusOnEnter';

/** A multiple-choice quiz with a video per question, which plays while the question is visible. */
export default function VideoQuizzTemplate(page: QuizPageProps) {
  const isOnShow = page.subPageIndex === 0;
  return (
    <QuizPage
      page={page}
      renderQuestion={(question, isDone) => <VideoSlide {...question} isPlaying={!isDone && isOnShow} />}
    />
  );
}

function VideoSlide({ question, isPlaying, onPlain, onAnswer, onNext }: QuestionProps & { isPlaying: boolean }) {
  const { choices, chosen, isExplained, message, choose } = useAnswer(question, onAnswer);
  const theme = (isExplained && question.endMessage?.background?.theme) || question.background?.theme;
  const isBand = theme === 'header';
  useEffect(() => onPlain(isBand), [onPlain, isBand]);
  const videoUrl = question.background?.url;
  const answers = useFocusOnEnter();
  const sheet = quizStyles.style;
  // With the theme "header" (`isBand`), the text is below the video. Otherwise it is on top of the video, and white.
  const white = !isBand && sheet.onPicture;
  return (
    <View style={[sheet.videoPage, isBand && sheet.page]}>
      {videoUrl && (
        <View style={isBand ? sheet.videoBand : StyleSheet.absoluteFill}>
          <VideoPlayer
            url={videoUrl}
            paused={!isPlaying}
            resizeMode={isBand ? 'contain' : 'cover'}
            controls={isBand}
            fullscreenType="none"
          />
        </View>
      )}
      {!isBand && <View pointerEvents="none" style={sheet.veil} />}
      <View pointerEvents="box-none" style={isBand ? sheet.belowVideo : sheet.onVideo}>
        {isExplained ? (
          <Feedback message={message} text={question.endMessage?.text} isWhite={!isBand} onNext={onNext} />
        ) : (
          <Animated.View ref={answers} accessibilityRole="radiogroup" exiting={fadeOut} style={sheet.videoQuestion}>
            <PageScroll isCompact style={sheet.question}>
              <Text accessibilityRole="header" style={[sheet.questionText, white]}>
                {question.text}
              </Text>
              {choices.map(({ answer, isTrue }, index) => {
                const isChosen = chosen === index;
                const look = isChosen && (isTrue ? sheet.pillRight : sheet.pillWrong);
                return (
                  <Touchable
                    // oxlint-disable-next-line react/no-array-index-key -- answers have no id
                    key={index}
                    accessibilityLabel={answer}
                    accessibilityRole="radio"
                    aria-checked={isChosen}
                    disabled={chosen !== undefined}
                    onPress={() => choose(index)}
                    style={[sheet.pill, !isBand && sheet.pillOnVideo, look]}
                  >
                    <Text style={[sheet.answerText, (isChosen || !isBand) && sheet.white]}>{answer}</Text>
                  </Touchable>
                );
              })}
            </PageScroll>
          </Animated.View>
        )}
      </View>
    </View>
  );
}
