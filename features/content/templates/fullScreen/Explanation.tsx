/*
 * Places a popover beside a marker and reveals it once its content has its final look. The parent
 * chooses the side and supplies a zero-sized box at the marker's centre, from which the offsets
 * here are measured.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { Touchable } from '@/common/components/buttons/Touchable';
import { APP_STYLE } from '@/common/components/theme/theme';
import type { MarkerPoint } from './cardData';
import { fullScreenStyles } from './fullScreen.styles';
import { EXPLANATION_REM, MARKER_REM } from './markerPosition';

type Props = { point: MarkerPoint; isAbove: boolean; isRight: boolean; onPress: () => void };

/** A marker's popover. Hidden until its image has loaded, so that its size does not change while visible. */
export function Explanation({ point: { image, description }, isAbove, isRight, onPress }: Props) {
  // Without an image there is nothing to wait for. A failed image also counts as ready, or its
  // description would stay invisible.
  const [isReady, setReady] = useState(!image);
  const half = (MARKER_REM / 2) * APP_STYLE.$rem!;
  const sheet = fullScreenStyles.style;
  // Half a marker is left free in both directions, so the popover's corner meets the marker's
  // corner instead of covering the icon. On the left, the popover's own width is subtracted as
  // well.
  const place = {
    left: isRight ? half : -half - EXPLANATION_REM * APP_STYLE.$rem!,
    ...(isAbove ? { bottom: half } : { top: half }),
  };
  return (
    <Touchable
      aria-live="polite"
      activeOpacity={0.9}
      onPress={onPress}
      style={[sheet.explanation, place, { opacity: isReady ? 1 : 0 }]}
    >
      {image && (
        <ImageOpti
          source={{ uri: image }}
          format="card"
          disableProgressive
          onLoad={() => setReady(true)}
          onError={() => setReady(true)}
          style={sheet.explanationPicture}
        />
      )}
      {description && (
        <Text numberOfLines={3} style={sheet.explanationText}>
          {description}
        </Text>
      )}
    </Touchable>
  );
}
