import { useEffect } from 'react';
import { Animated, Text, View } from 'react-native';
import { Icon } from '@/common/components/icons/Icon';
import { Touchable } from '@/common/components/buttons/Touchable';
import { useAnimatedValue } from '@/common/components/hooks/useAnimatedValue';
import { useNativeDriver } from '@/platform/views/animation';
import { useLocalize } from '@/src/state/storeHooks';
import { jumpButtonStyles } from './JumpButton.styles';

const MAX_COUNT = 49;

/** The scroll-to-bottom button, with a count of the messages that arrived since the user scrolled up. */
export function JumpButton({ count, onPress }: { count: number; onPress: () => void }) {
  const t = useLocalize();
  const size = useAnimatedValue(0);
  const sheet = jumpButtonStyles.style;
  useEffect(() => {
    Animated.timing(size, { toValue: 1, duration: 100, useNativeDriver }).start();
  }, [size]);
  return (
    <Animated.View style={[sheet.place, { opacity: size, transform: [{ scale: size }] }]}>
      <Touchable
        accessibilityLabel={count > 0 ? t('go_to_new_messages', { count }) : t('go_to_newest_message')}
        onPress={onPress}
        style={sheet.button}
      >
        <Icon icon="down-open" size={16} style={sheet.glyph} />
      </Touchable>
      {count > 0 && (
        <View aria-hidden pointerEvents="none" style={sheet.badge}>
          <Text allowFontScaling={false} style={sheet.count}>
            {count > MAX_COUNT ? `${MAX_COUNT}+` : count}
          </Text>
        </View>
      )}
    </Animated.View>
  );
}
