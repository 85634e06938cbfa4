import { Animated } from 'react-native';
import { swipeDeleteStyles } from './SwipeDelete.styles';
import { TrashDeleteButton } from './TrashDeleteButton';

const WIDTH = 80;

/** The delete button of a swipeable row. It slides in as the row is swiped to the left. */
export function SwipeDelete({
  offset,
  label = 'delete',
  onPress,
}: {
  offset: Animated.Value;
  /** Translation key of the button's label. */
  label?: string;
  onPress: () => void;
}) {
  const sheet = swipeDeleteStyles.style;
  const translateX = offset.interpolate({ inputRange: [-WIDTH, 0], outputRange: [0, WIDTH], extrapolate: 'clamp' });
  return (
    <Animated.View style={{ transform: [{ translateX }] }}>
      <TrashDeleteButton
        label={label}
        deleteCurrentDocument={onPress}
        style={{ button: [sheet.button, { width: WIDTH }], icon: sheet.glyph, size: 26 }}
      />
    </Animated.View>
  );
}
