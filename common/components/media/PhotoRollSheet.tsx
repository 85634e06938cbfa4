import { useState } from 'react';
import { FlatList, View } from 'react-native';
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler';
import Animated, {
  clamp,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import type { RollPhoto } from '@/platform/media/photoRoll.types';
import { useLocalize } from '@/src/state/storeHooks';
import { Touchable } from '../buttons/Touchable';
import { cameraStyles } from './Camera.styles';
import { MediaThumb } from './MediaThumb';
import { usePhotoRoll } from './usePhotoRoll';

/** The height of the photo strip, which is how far the sheet moves between collapsed and expanded. */
const STRIP_HEIGHT = 110;
/** A short, fast flick also opens or closes the sheet: a drag counts as if it had continued for this long. */
const MOMENTUM_SECONDS = 0.1;
/** The tilt, in degrees, of the two bars that form the arrow on the collapsed sheet. */
const TILT = 20;

/** A handle in the camera that pulls up a strip of the device's newest photos. Renders nothing without photos. */
export function PhotoRollSheet({ onPick }: { onPick: (photo: RollPhoto) => void }) {
  const t = useLocalize();
  const { photos, loadMore } = usePhotoRoll();
  const [isOpen, setOpen] = useState(false);
  /** 0 when collapsed, 1 when expanded. */
  const progress = useSharedValue(0);
  function snap(open: boolean) {
    setOpen(open);
    progress.set(withTiming(open ? 1 : 0, { duration: 200 }));
  }
  const drag = usePanGesture({
    runOnJS: true,
    activeOffsetY: [-5, 5],
    onUpdate: ({ changeY }) => progress.set(clamp(progress.get() - changeY / STRIP_HEIGHT, 0, 1)),
    onDeactivate: ({ velocityY }) => snap(progress.get() - (velocityY * MOMENTUM_SECONDS) / STRIP_HEIGHT > 0.5),
  });
  const revealed = useAnimatedStyle(() => ({ height: progress.get() * STRIP_HEIGHT, opacity: progress.get() }));

  const sheet = cameraStyles.style;
  if (photos.length === 0) return null;
  return (
    <GestureDetector gesture={drag}>
      <View collapsable={false}>
        <Touchable
          accessibilityLabel={t('camera_roll')}
          aria-expanded={isOpen}
          onPress={() => snap(!isOpen)}
          style={sheet.handle}
        >
          <HandleBar progress={progress} tilt={-TILT} />
          <HandleBar progress={progress} tilt={TILT} />
        </Touchable>
        <Animated.View aria-hidden={!isOpen} style={[sheet.roll, revealed]}>
          <FlatList
            testID="photo roll"
            horizontal
            data={photos}
            keyExtractor={({ uri }) => uri}
            renderItem={({ item }) => <MediaThumb uri={item.uri} onPress={() => onPick(item)} style={sheet.rollTile} />}
            showsHorizontalScrollIndicator={false}
            onEndReached={() => void loadMore()}
            onEndReachedThreshold={1}
            contentContainerStyle={sheet.stripContent}
          />
        </Animated.View>
      </View>
    </GestureDetector>
  );
}

/** One of the two bars of the drag handle: together an arrow while the sheet is closed, a line while it is open. */
function HandleBar({ progress, tilt }: { progress: SharedValue<number>; tilt: number }) {
  const tilted = useAnimatedStyle(() => ({ transform: [{ rotate: `${(1 - progress.get()) * tilt}deg` }] }));
  return <Animated.View style={[cameraStyles.style.handleBar, tilted]} />;
}
