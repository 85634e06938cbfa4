import { type ReactNode, use, useState } from 'react';
import { Animated, View } from 'react-native';
import { Icon } from '@/common/components/Icon';
import { dragAside } from '@/platform/dragAside';
import { CATCH, ReplyContext } from './ReplyArea';
import { replySwipeStyles } from './replySwipe.styles';

type Props = {
  enabled: boolean;
  onReply: () => void;
  /** Stays where it is. */
  beside?: ReactNode;
  children: ReactNode;
};

/** A message that can be dragged aside, and slides back by itself. At rest it costs next to nothing. */
export function ReplySwipe({ enabled, onReply, beside, children }: Props) {
  const touch = use(ReplyContext);
  const [drag, setDrag] = useState<Animated.Value>();
  const sheet = replySwipeStyles.style;

  function begin() {
    let value: Animated.Value | undefined;
    touch?.({
      move(distance) {
        if (!value) setDrag((value = new Animated.Value(0)));
        value.setValue(distance);
      },
      release(isCaught) {
        if (!value) return;
        Animated.timing(value, { toValue: 0, duration: 180, useNativeDriver: false }).start(() => setDrag(undefined));
        if (isCaught) onReply();
      },
    });
  }

  return (
    <View onTouchStart={enabled ? begin : undefined} style={dragAside}>
      {drag && (
        <Animated.View style={[sheet.glyph, { opacity: drag.interpolate({ inputRange: [0, CATCH], outputRange: [0, 1], extrapolate: 'clamp' }) }]}>
          <Icon icon="reply" size={16} style={sheet.icon} />
        </Animated.View>
      )}
      <Animated.View style={drag && { transform: [{ translateX: drag }] }}>{children}</Animated.View>
      {beside}
    </View>
  );
}
