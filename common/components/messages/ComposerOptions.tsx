import { useEffect } from 'react';
import { Animated } from 'react-native';
import { keepFocus } from '@/platform/keyboard/keepFocus';
import { useLocalize } from '@/src/state/storeHooks';
import { Icon, type IconName } from '../icons/Icon';
import { Touchable } from '../buttons/Touchable';
import { useAnimatedValue } from '../hooks/useAnimatedValue';
import { composerStyles } from './composer.styles';

const OPTION_WIDTH = 38;
const DURATION_MS = 250;

/** `label` is a translation key. */
export type ComposerOption = { icon: IconName; label: string; onPress?: () => void };

/** The buttons to the left of the message input. An option without `onPress` is disabled. */
export function ComposerOptions({ options }: { options: readonly ComposerOption[] }) {
  const t = useLocalize();
  const toValue = options.length * OPTION_WIDTH;
  const width = useAnimatedValue(toValue);
  useEffect(() => {
    const animation = Animated.timing(width, { toValue, duration: DURATION_MS, useNativeDriver: false });
    animation.start();
    return () => animation.stop();
  }, [toValue, width]);

  const sheet = composerStyles.style;
  return (
    <Animated.View style={[sheet.options, { width }]}>
      {options.map(({ icon, label, onPress }, index) => (
        // Keyed by index, so that the first button stays mounted, and keeps the focus, when it changes its icon.
        <Touchable
          key={index}
          {...keepFocus}
          accessibilityLabel={t(label)}
          disabled={!onPress}
          onPress={onPress}
          style={sheet.option}
        >
          <Icon icon={icon} size={24} style={sheet.optionGlyph} />
        </Touchable>
      ))}
    </Animated.View>
  );
}
