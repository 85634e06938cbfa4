/*
 * Shows a quiz question on a card and, once it is answered, turns the card to the result. An
 * answer goes into local state and, if the card may act on its document, into the store as well.
 * The turn is an animation on the UI thread that swaps the content halfway, when the card stands
 * edge on. Heights measured before the turn give the result its room.
 */
import { useState } from 'react';
import { type LayoutChangeEvent, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withSpring, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { FeedBar } from '@/common/components/documents/FeedBar';
import { NOT_ACCESSIBLE, Touchable } from '@/common/components/buttons/Touchable';
import * as document from '@/features/content/data/document';
import type { Thumb } from '@/features/content/data/types';
import { parseJson } from '@/src/core/parseJson';
import { useAppDispatch } from '@/src/state/storeHooks';
import type { CardTemplateProps } from '../cards/cardContracts';
import {
  type ChosenAnswer,
  type QuizAnswer,
  type QuizData,
  QuizEnd,
  QuizPicture,
  QuizQuestion,
} from '../cards/quizParts';
import { useReadMark } from '../cards/useReadMark';

/** The answer that the user gave to this quiz earlier, on this device or another. */
function answerOf(marks: Thumb['me']): ChosenAnswer | undefined {
  const answer = parseJson<unknown>(marks?.quizzAnswerParams, undefined);
  // `typeof null` is also `'object'`, hence the second check. The index is stored apart from the
  // answer and is joined to it here.
  return typeof answer === 'object' && answer !== null
    ? { ...answer, index: marks?.quizzAnswer ?? undefined }
    : undefined;
}

/** The height of everything on a card except its image and the quiz's result. Cards with comments have an extra bar. */
const RESERVED_HEIGHT = { comments: 70, alone: 30 };

/** A quiz card with one question. It flips when answered, and remembers the answer. */
export default function FeedQuizzTemplate({ data, docId, document: preview, ...host }: CardTemplateProps<QuizData>) {
  const { currentlyOnScreen = false, isCommentable = false, noActions = false, handleClose, onPassivePress } = host;
  const dispatch = useAppDispatch();
  const [chosen, setChosen] = useState<ChosenAnswer>();
  const [isEnd, setEnd] = useState(false);
  const [heights, setHeights] = useState<{ card?: number; picture?: number }>({});
  // The stored answer wins. `chosen` covers the time until the store has it, and cards that store
  // nothing because of `noActions` or a missing `docId`.
  const answer = answerOf(preview?.me) ?? chosen;

  const read = () => docId && !noActions && dispatch(document.actions.requestReadDocument(docId, preview?.langId ?? 0));
  useReadMark(currentlyOnScreen, read);

  const turn = useSharedValue(0);
  // At rest the list of transforms is empty, so the perspective applies only while the card turns.
  const turning = useAnimatedStyle(() => ({
    transform: turn.get() === 0 ? [] : [{ perspective: 1000 }, { rotateX: `${turn.get()}deg` }],
  }));
  // Also runs when the user presses a card that was answered earlier, to show its result.
  function flip() {
    const showEnd = () => setEnd(true);
    turn.set(
      withTiming(90, undefined, () => {
        // The callback runs on the UI thread, but React state may only be set on the RN thread.
        // `showEnd` is created outside the callback for this reason.
        scheduleOnRN(showEnd);
        turn.set(withSpring(0));
      }),
    );
  }
  function choose(choice: QuizAnswer, index: number) {
    setChosen({ ...choice, index });
    if (docId && !noActions) {
      read();
      dispatch(document.actions.setQuizzAnswer(docId, choice, index));
    }
    flip();
  }
  /** Records a height only once, so that the card keeps its size after it flips. */
  const measure = (part: 'card' | 'picture') => (event: LayoutChangeEvent) => {
    const { height } = event.nativeEvent.layout;
    setHeights((held) => (held[part] === undefined ? { ...held, [part]: height } : held));
  };

  // The result keeps the question's image if it has none of its own.
  const picture = isEnd && data?.endImage?.url ? data.endImage : data?.image;
  // With a card of 500 points and a picture of 200, the result gets at least 230 points with
  // comments and 270 without. A picture height of 0 is valid, so it is compared with `undefined`.
  const resultHeight =
    heights.card && heights.picture !== undefined
      ? heights.card - heights.picture - (isCommentable ? RESERVED_HEIGHT.comments : RESERVED_HEIGHT.alone)
      : undefined;
  return (
    <Touchable {...NOT_ACCESSIBLE} activeOpacity={1} onPress={answer && !isEnd ? flip : onPassivePress}>
      <Animated.View onLayout={measure('card')} style={turning}>
        <View onLayout={measure('picture')} style={{ maxHeight: heights.picture || undefined }}>
          <QuizPicture picture={picture} />
        </View>
        {isCommentable && docId && <FeedBar docId={docId} date={preview?.updateDate} hideLike hideBookmark />}
        {isEnd ? (
          <QuizEnd data={data} answer={answer} minHeight={resultHeight} onClose={handleClose} />
        ) : (
          <QuizQuestion data={data} answer={answer} onAnswer={choose} />
        )}
      </Animated.View>
    </Touchable>
  );
}
