import { Animated } from 'react-native';
import { Icon } from '@/common/components/icons/Icon';
import { Touchable } from '@/common/components/buttons/Touchable';
import { useLocalize } from '@/src/state/storeHooks';
import { type ActionName, commandOf } from './conversationActions';
import { swipeActionsStyles } from './SwipeActions.styles';

type Props = {
  names: readonly ActionName[];
  side: 'left' | 'right';
  /** The width and height of each swipe action button. */
  size: number;
  /** The row's horizontal swipe offset. */
  offset: Animated.Value;
  onPress: (name: ActionName) => void;
};

/** The buttons behind a conversation row. They slide in as the row is swiped open. */
export const SwipeActions = ({ names, side, size, offset, onPress }: Props) =>
  names.map((name, index) => {
    const width = names.length * size;
    const slide =
      side === 'left'
        ? offset.interpolate({ inputRange: [0, width], outputRange: [-size, 0], extrapolate: 'clamp' })
        : offset.interpolate({
            inputRange: [-width, 0],
            outputRange: [0, size * (names.length - index)],
            extrapolate: 'clamp',
          });
    return (
      <Animated.View key={name} style={{ transform: [{ translateX: slide }] }}>
        <SwipeAction name={name} size={size} onPress={() => onPress(name)} />
      </Animated.View>
    );
  });

function SwipeAction({ name, size, onPress }: { name: ActionName; size: number; onPress: () => void }) {
  const t = useLocalize();
  const { icon, isEmphasised } =
    name === 'more' ? { icon: 'more-horizontal' as const, isEmphasised: false } : commandOf(name);
  const sheet = swipeActionsStyles.style;
  return (
    <Touchable
      accessibilityLabel={t(`conversation_${name}`)}
      onPress={onPress}
      style={[sheet.button, isEmphasised && sheet.emphasised, { width: size, height: size }]}
    >
      <Icon icon={icon} size={name === 'more' ? 40 : 25} style={isEmphasised ? sheet.emphasisedGlyph : sheet.glyph} />
    </Touchable>
  );
}
