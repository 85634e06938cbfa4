import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { Icon } from '@/common/components/Icon';
import { useLocalize } from '@/common/components/connected';
import { Touchable } from '@/common/components/Touchable';
import { type ActionName, commandOf } from './conversationActions';
import { swipeActionsStyles } from './SwipeActions.styles';

type Props = {
  names: readonly ActionName[];
  side: 'left' | 'right';
  /** The width and height of each button. */
  size: number;
  /** From 0, closed, to 1, open. */
  progress: SharedValue<number>;
  onPress: (name: ActionName) => void;
};

/** The buttons behind a conversation's row; they slide in as it opens. */
export const SwipeActions = ({ names, side, size, progress, onPress }: Props) =>
  names.map((name, index) => {
    // On the left both come one button's width, on the right each comes from the edge of the screen.
    const travel = side === 'left' ? -size : size * (names.length - index);
    return <SwipeAction key={name} {...{ name, size, progress, travel }} onPress={() => onPress(name)} />;
  });

type ActionProps = Pick<Props, 'size' | 'progress'> & { name: ActionName; travel: number; onPress: () => void };

function SwipeAction({ name, size, progress, travel, onPress }: ActionProps) {
  const t = useLocalize();
  const slide = useAnimatedStyle(() => ({ transform: [{ translateX: (1 - Math.min(progress.value, 1)) * travel }] }));
  const { icon, isEmphasised } = name === 'more' ? { icon: 'more-horizontal' as const, isEmphasised: false } : commandOf(name);
  const sheet = swipeActionsStyles.style;
  return (
    <Animated.View style={slide}>
      <Touchable
        accessibilityLabel={t(`conversation_${name}`)}
        onPress={onPress}
        style={[sheet.button, isEmphasised && sheet.emphasised, { width: size, height: size }]}
      >
        <Icon icon={icon} size={name === 'more' ? 40 : 25} style={isEmphasised ? sheet.emphasisedGlyph : sheet.glyph} />
      </Touchable>
    </Animated.View>
  );
}
