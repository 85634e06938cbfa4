import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withDelay, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { TemplateSlot } from '@/common/components/templates';
import type { Thumb } from '@/features/content/data/types';
import { readCard } from './cards/readCard';
import { feedItemStyles } from './FeedItem.styles';

type Props = {
  data: Thumb;
  currentlyOnScreen: boolean;
  /** What people say about it. */
  children?: ReactNode;
};

/** Templates that leave room for comments. */
const COMMENTED: readonly string[] = ['FeedQuizzTemplate', 'PeanutTemplate'];
const FOLD = 300;
const COLLAPSE_AFTER = 400;

/** A document of type "card": it brings its own template, and can be closed. One that cannot be read is left out. */
export function PageItem({ data, currentlyOnScreen, children }: Props) {
  const [height, setHeight] = useState(0);
  const [isClosed, setClosed] = useState(false);
  const fold = useSharedValue(0);
  const rest = useSharedValue(1);
  const card = readCard(data);

  const folding = useAnimatedStyle(() => ({ opacity: 1 - fold.get(), transform: [{ perspective: 1000 }, { rotateX: `${fold.get() * 90}deg` }] }));
  const collapsing = useAnimatedStyle(() => ({ height: height * rest.get() }));
  if (!card) return null;
  if (isClosed) return <Animated.View style={[feedItemStyles.style.closed, collapsing]} />;

  const isQuiz = card.template === 'FeedQuizzTemplate';
  const isCommentable = Boolean(children) && COMMENTED.includes(card.template);
  function close() {
    const finish = () => setClosed(true);
    fold.set(withTiming(1, { duration: FOLD }, () => scheduleOnRN(finish)));
    rest.set(withDelay(COLLAPSE_AFTER, withTiming(0, { duration: FOLD })));
  }
  return (
    <Animated.View
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      style={[feedItemStyles.style.frame, isQuiz && { minHeight: height }, isQuiz && folding]}
    >
      <TemplateSlot
        category="homeFlow"
        name={card.template}
        props={{ data: card.data, document: data, docId: data.docId, currentlyOnScreen, isCommentable, handleClose: close }}
      />
      {isCommentable && <View>{children}</View>}
    </Animated.View>
  );
}
