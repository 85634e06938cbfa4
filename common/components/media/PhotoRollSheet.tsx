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
import { useLocalize } from '../connected';
import { Touchable } from '../buttons/Touchable';
import { cameraStyles } from './Camera.styles';
import { MediaThumb } from './MediaThumb';
import { usePhotoRoll } from './usePhotoRoll';

/** Points between the two resting heights: the height of the revealed strip. */
const TRAVEL = 110;
/** Seconds of the release velocity that count toward where a drag ends. */
const MOMENTUM = 0.1;
/** Degrees by which the handle's bars tilt while the sheet is down. */
const TILT = 20;

/** The top of the camera's bottom sheet: a handle that pulls up the device's newest photos. Absent where the system gives none. */
export function PhotoRollSheet({ onPick }: { onPick: (photo: RollPhoto) => void }) {
  const t = useLocalize();
  const { photos, loadMore } = usePhotoRoll();
  const [isOpen, setOpen] = useState(false);
  /** 0 at the lower resting height, 1 at the upper one. */
  const progress = useSharedValue(0);
  function snap(open: boolean) {
    setOpen(open);
    progress.set(withTiming(open ? 1 : 0, { duration: 200 }));
  }
  const drag = usePanGesture({
    runOnJS: true,
    activeOffsetY: [-5, 5],
    onUpdate: ({ changeY }) => progress.set(clamp(progress.get() - changeY / TRAVEL, 0, 1)),
    onDeactivate: ({ velocityY }) => snap(progress.get() - (velocityY * MOMENTUM) / TRAVEL > 0.5),
  });
  const revealed = useAnimatedStyle(() => ({ height: progress.get() * TRAVEL, opacity: progress.get() }));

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
            keyExtractor={({ address }) => address}
            renderItem={({ item }) => (
              <MediaThumb uri={item.address} onPress={() => onPick(item)} style={sheet.rollTile} />
            )}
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

/** Half of the handle: an upward chevron that straightens as the sheet rises. */
function HandleBar({ progress, tilt }: { progress: SharedValue<number>; tilt: number }) {
  const tilted = useAnimatedStyle(() => ({ transform: [{ rotate: `${(1 - progress.get()) * tilt}deg` }] }));
  return <Animated.View style={[cameraStyles.style.handleBar, tilted]} />;
}
