import { type ComponentProps, useEffect } from 'react';
import { Animated } from 'react-native';
import { useAnimatedValue } from '@/common/components/hooks/useAnimatedValue';
import { useNativeDriver } from '@/platform/views/animation';
import { PrimaryButton } from '../buttons/PrimaryButton';
import { applyButtonStyles } from './AnimatedApplyButton.styles';

/** The button's offset while hidden: far enough to hide its shadow too. */
const HIDDEN_OFFSET = 100;

/** The apply button of the filter modal. It slides up from the bottom once there are changes to apply. */
export function AnimatedApplyButton({
  isOpening,
  ...button
}: ComponentProps<typeof PrimaryButton> & { isOpening: boolean }) {
  const offset = useAnimatedValue(HIDDEN_OFFSET);
  useEffect(() => {
    Animated.timing(offset, { toValue: isOpening ? 0 : HIDDEN_OFFSET, duration: 250, useNativeDriver }).start();
  }, [offset, isOpening]);

  return (
    <Animated.View
      aria-hidden={!isOpening}
      pointerEvents={isOpening ? 'box-none' : 'none'}
      style={[applyButtonStyles.style.layer, { transform: [{ translateY: offset }] }]}
    >
      <PrimaryButton {...button} style={[applyButtonStyles.style.button, button.style]} />
    </Animated.View>
  );
}
