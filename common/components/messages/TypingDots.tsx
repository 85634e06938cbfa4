import { useEffect } from 'react';
import { Animated, Easing, View } from 'react-native';
import { useNativeDriver } from '@/platform/views/animation';
import { typingDotsStyles } from './TypingDots.styles';
import { useAnimatedValue } from '../hooks/useAnimatedValue';

/** The typing indicator: three bouncing dots. */
export const TypingDots = () => (
  <View aria-hidden style={typingDotsStyles.style.dots}>
    {[0, 1, 2].map((place) => (
      <Dot key={place} place={place} />
    ))}
  </View>
);

const BEAT_MS = 300;

/** One bouncing dot, delayed according to its position. */
function Dot({ place }: { place: number }) {
  const height = useAnimatedValue(0);
  useEffect(() => {
    const move = (toValue: number) =>
      Animated.timing(height, { toValue, duration: BEAT_MS, easing: Easing.inOut(Easing.quad), useNativeDriver });
    const hops = Animated.loop(
      Animated.sequence([
        Animated.delay((place * BEAT_MS) / 2),
        move(-4),
        move(0),
        Animated.delay(BEAT_MS + ((2 - place) * BEAT_MS) / 2),
      ]),
    );
    hops.start();
    return () => hops.stop();
  }, [height, place]);
  return <Animated.View style={[typingDotsStyles.style.dot, { transform: [{ translateY: height }] }]} />;
}
