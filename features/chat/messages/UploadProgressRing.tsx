import { useEffect, useState } from 'react';
import { Animated, View } from 'react-native';
import { useSelect } from '@/common/components/connected';
import { APP_STYLE } from '@/common/components/theme/theme';
import { useAnimatedValue } from '@/common/components/useAnimatedValue';
import * as fileTransfer from '@/features/media/data/fileTransfer';
import { drawing } from '@/platform/drawing';
import type { ChatMessage } from '../data/types';
import { mediaStyles } from './media.styles';

const { Svg, Circle } = drawing;
const SIDE = 100;
const STROKE = 12;
const RADIUS = (SIDE - STROKE) / 2;
const AROUND = 2 * Math.PI * RADIUS;
const GLIDE = 300;

/** How much of something is sent, in percent. It is never quite full: what is sent still has to be taken in. */
export function UploadProgressRing({ value = 0, size = 48 }: { value?: number; size?: number }) {
  const target = Math.min(value, 99);
  const glide = useAnimatedValue(target);
  const [shown, setShown] = useState(target);
  useEffect(() => {
    const listener = glide.addListener((step) => setShown(Math.round(step.value)));
    return () => glide.removeListener(listener);
  }, [glide]);
  useEffect(() => {
    const animation = Animated.timing(glide, { toValue: target, duration: GLIDE, useNativeDriver: false });
    animation.start();
    return () => animation.stop();
  }, [glide, target]);
  const circle = { cx: SIDE / 2, cy: SIDE / 2, r: RADIUS, fill: 'none', strokeWidth: STROKE };
  return (
    <View accessibilityRole="progressbar" aria-valuenow={target} style={{ width: size, height: size }}>
      <Svg viewBox={`0 0 ${SIDE} ${SIDE}`} width={size} height={size}>
        <Circle {...circle} stroke="rgba(42, 42, 42, 0.35)" />
        <Circle
          {...circle}
          stroke={String(APP_STYLE.$accentLightColor)}
          strokeLinecap="round"
          strokeDasharray={`${(AROUND * shown) / 100} ${AROUND}`}
          transform={`rotate(-90 ${SIDE / 2} ${SIDE / 2})`}
        />
      </Svg>
    </View>
  );
}

/** Over a medium while it is on its way. */
export function UploadOverlay({ message, address, size }: { message: ChatMessage; address?: string | null; size?: number }) {
  const progress = useSelect(fileTransfer.selectors.uploadingMedia, address ?? '');
  if (!message.isSending && (message.resend || progress === undefined)) return null;
  return (
    <View pointerEvents="none" style={mediaStyles.style.overlay}>
      <UploadProgressRing value={progress} size={size} />
    </View>
  );
}
