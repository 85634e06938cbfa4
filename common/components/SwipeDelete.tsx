import { Animated } from 'react-native';
import { useLocalize } from './connected';
import { Icon } from './Icon';
import { swipeDeleteStyles } from './SwipeDelete.styles';
import { Touchable } from './Touchable';

const WIDTH = 80;

/** The button behind a row that can be deleted; it slides in as the row is dragged to the left. */
export function SwipeDelete({ offset, label = 'delete', onPress }: { offset: Animated.Value; /** A translation key. */ label?: string; onPress: () => void }) {
  const t = useLocalize();
  const sheet = swipeDeleteStyles.style;
  const translateX = offset.interpolate({ inputRange: [-WIDTH, 0], outputRange: [0, WIDTH], extrapolate: 'clamp' });
  return (
    <Animated.View style={{ transform: [{ translateX }] }}>
      <Touchable accessibilityLabel={t(label)} onPress={onPress} style={[sheet.button, { width: WIDTH }]}>
        <Icon icon="delete" size={26} style={sheet.glyph} />
      </Touchable>
    </Animated.View>
  );
}
