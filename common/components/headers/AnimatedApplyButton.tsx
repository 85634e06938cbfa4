import { type ComponentProps, useEffect } from 'react';
import { Animated } from 'react-native';
import { useAnimatedValue } from '@/common/components/hooks/useAnimatedValue';
import { useNativeDriver } from '@/platform/views/animation';
import { PrimaryButton } from '../buttons/PrimaryButton';
import { applyButtonStyles } from './AnimatedApplyButton.styles';

/** Far enough for the shadow to be gone too. */
const HIDDEN = 100;

/** The button that slides up at the bottom of a filter page once there is something to apply. */
export function AnimatedApplyButton({
  isOpening,
  ...button
}: ComponentProps<typeof PrimaryButton> & { isOpening: boolean }) {
  const offset = useAnimatedValue(HIDDEN);
  useEffect(() => {
    Animated.timing(offset, { toValue: isOpening ? 0 : HIDDEN, duration: 250, useNativeDriver }).start();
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
