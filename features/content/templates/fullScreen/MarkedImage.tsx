/*
 * Overlays markers on an image that fills the box. Nothing is placed until the image has loaded or
 * failed, because a marker's position depends on the image's aspect ratio. One index in state says
 * which marker is open, and it drives both the marker's icon and the popover.
 */
import { useState } from 'react';
import { Pressable, View } from 'react-native';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { APP_STYLE } from '@/common/components/theme/theme';
import { useLocalize } from '@/src/state/storeHooks';
import type { MarkerPoint } from './cardData';
import { Explanation } from './Explanation';
import { fullScreenStyles } from './fullScreen.styles';
import { Marker } from './Marker';
import { markerPosition, explanationSide } from './markerPosition';

type Props = { picture: string; points: readonly MarkerPoint[]; width: number; height: number };

/** An image with pressable markers, each of which opens a popover with an explanation. Only one is open at a time. */
export function MarkedImage({ picture, points, width, height }: Props) {
  const t = useLocalize();
  /** The image's aspect ratio: undefined while loading, 0 if loading failed. */
  const [ratio, setRatio] = useState<number>();
  // The index in `points` of the open marker. Pressing marker 1 while it is open clears the index,
  // whereas pressing marker 2 replaces 1 with 2, which closes the first popover.
  const [open, setOpen] = useState<number>();
  const box = { width, height };
  const opened = open === undefined ? undefined : points[open];
  const sheet = fullScreenStyles.style;
  // Order matters here: the image's press area comes first so that markers receive their own
  // presses, and the popover comes last so that it covers neighbouring markers. Its key remounts
  // it for each marker, so that its loading state starts afresh.
  return (
    <View style={box}>
      <Pressable accessible={false} tabIndex={-1} onPress={() => setOpen(undefined)} style={sheet.fill}>
        <ImageOpti
          source={{ uri: picture }}
          format="fullScreen"
          disableProgressive
          onLoad={({ source }) => setRatio(source.width / source.height || 0)}
          onError={() => setRatio(0)}
          style={sheet.fill}
        />
      </Pressable>
      {ratio !== undefined &&
        points.map((point, index) => (
          <View key={index} style={[sheet.spot, markerPosition(point, ratio, box)]}>
            <Marker
              label={t('marker', { number: index + 1, count: points.length })}
              isOpen={index === open}
              onPress={() => setOpen(index === open ? undefined : index)}
            />
          </View>
        ))}
      {ratio !== undefined && opened && (
        <View key={open} style={[sheet.spot, markerPosition(opened, ratio, box)]}>
          <Explanation
            point={opened}
            {...explanationSide(opened, ratio, box, APP_STYLE.$rem!)}
            onPress={() => setOpen(undefined)}
          />
        </View>
      )}
    </View>
  );
}
