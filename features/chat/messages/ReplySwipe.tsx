import { type ReactNode, use, useState } from 'react';
import { Animated, View } from 'react-native';
import { Icon } from '@/common/components/icons/Icon';
import { type Draggable, SwipeContext } from '@/common/components/lists/SwipeArea';
import { horizontalSwipeStyle } from '@/platform/gestures/horizontalSwipeStyle';
import { lightHaptic } from '@/platform/system/haptics';
import { replySwipeStyles } from './replySwipe.styles';

/** Swiping a message this many points to the right starts a reply. */
const REPLY_THRESHOLD = 25;
const MAX_OFFSET = 60;

type Props = {
  enabled: boolean;
  onReply: () => void;
  /** Rendered beside the message; does not move with the swipe. */
  beside?: ReactNode;
  children: ReactNode;
};

/** Swipe right to reply. The animated value is created only on touch, so idle rows stay cheap. */
export function ReplySwipe({ enabled, onReply, beside, children }: Props) {
  const takeHold = use(SwipeContext);
  const [offset, setOffset] = useState<Animated.Value>();
  const sheet = replySwipeStyles.style;

  function createDrag(): Draggable {
    const value = new Animated.Value(0);
    let isPastThreshold = false;
    return {
      begin: () => setOffset(value),
      drag(distance) {
        value.setValue(
          distance < REPLY_THRESHOLD
            ? Math.max(0, distance)
            : Math.min(MAX_OFFSET, REPLY_THRESHOLD + (distance - REPLY_THRESHOLD) / 2),
        );
        if (!isPastThreshold && distance >= REPLY_THRESHOLD) lightHaptic();
        isPastThreshold = distance >= REPLY_THRESHOLD;
      },
      release() {
        Animated.timing(value, { toValue: 0, duration: 180, useNativeDriver: false }).start(() => setOffset(undefined));
        if (isPastThreshold) onReply();
      },
    };
  }

  return (
    <View onTouchStart={enabled ? () => takeHold?.(createDrag()) : undefined} style={horizontalSwipeStyle}>
      {offset && (
        <Animated.View
          style={[
            sheet.glyph,
            {
              opacity: offset.interpolate({
                inputRange: [0, REPLY_THRESHOLD],
                outputRange: [0, 1],
                extrapolate: 'clamp',
              }),
            },
          ]}
        >
          <Icon icon="reply" size={16} style={sheet.icon} />
        </Animated.View>
      )}
      <Animated.View style={offset && { transform: [{ translateX: offset }] }}>{children}</Animated.View>
      {beside}
    </View>
  );
}
