import { type ReactNode, use, useState } from 'react';
import { Animated, View } from 'react-native';
import { Icon } from '@/common/components/icons/Icon';
import { type Draggable, SwipeContext } from '@/common/components/lists/SwipeArea';
import { dragAside } from '@/platform/gestures/dragAside';
import { tapFinger } from '@/platform/system/haptics';
import { replySwipeStyles } from './replySwipe.styles';

/** How far a message must be dragged to be answered, and how far it goes at most. */
const CATCH = 25;
const END = 60;

type Props = {
  enabled: boolean;
  onReply: () => void;
  /** Stays where it is. */
  beside?: ReactNode;
  children: ReactNode;
};

/** A message that can be dragged to the right, to answer it, and slides back by itself. At rest it costs next to nothing. */
export function ReplySwipe({ enabled, onReply, beside, children }: Props) {
  const takeHold = use(SwipeContext);
  const [offset, setOffset] = useState<Animated.Value>();
  const sheet = replySwipeStyles.style;

  function createDrag(): Draggable {
    const value = new Animated.Value(0);
    let isCaught = false;
    return {
      begin: () => setOffset(value),
      drag(distance) {
        value.setValue(distance < CATCH ? Math.max(0, distance) : Math.min(END, CATCH + (distance - CATCH) / 2));
        if (!isCaught && distance >= CATCH) tapFinger();
        isCaught = distance >= CATCH;
      },
      release() {
        Animated.timing(value, { toValue: 0, duration: 180, useNativeDriver: false }).start(() => setOffset(undefined));
        if (isCaught) onReply();
      },
    };
  }

  return (
    <View onTouchStart={enabled ? () => takeHold?.(createDrag()) : undefined} style={dragAside}>
      {offset && (
        <Animated.View
          style={[
            sheet.glyph,
            { opacity: offset.interpolate({ inputRange: [0, CATCH], outputRange: [0, 1], extrapolate: 'clamp' }) },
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
