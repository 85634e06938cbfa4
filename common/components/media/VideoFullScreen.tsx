import { View } from 'react-native';
import { BasicPlayer } from './BasicPlayer';
import { RotationContext } from './SeekBar';
import { ROTATIONS, useDeviceOrientation, useRotatedBox } from './rotation';
import { viewerStyles } from './viewer.styles';
import { type ViewerActions, ViewerHeader } from './ViewerHeader';

type Props = ViewerActions & {
  source: { uri?: string | null };
  /** The video starts paused by default. With false it plays at once, e.g. because the user has just tapped it. */
  paused?: boolean;
  /** Pass false when the caller renders its own close button. */
  withHeader?: boolean;
  /** True when the video is an off-screen page of a pager. The player is then unmounted. */
  isHidden?: boolean;
  backgroundColor?: string;
};

/** A full-screen video that rotates with the device. Render it inside a `FullScreenModal`. */
export function VideoFullScreen({
  source,
  paused,
  withHeader = true,
  isHidden = false,
  backgroundColor = 'black',
  ...actions
}: Props) {
  const held = useDeviceOrientation(!isHidden);
  const turn = ROTATIONS[held ?? 'PORTRAIT'];
  const { box, insets } = useRotatedBox(turn);
  const sheet = viewerStyles.style;
  return (
    <View style={[sheet.screen, { backgroundColor }]}>
      <View style={box}>
        {!isHidden && source.uri && (
          <RotationContext value={turn}>
            <BasicPlayer
              key={source.uri}
              url={source.uri}
              paused={paused}
              containerStyle={[sheet.fill, { backgroundColor }]}
              controlsContainerStyle={{
                paddingLeft: insets.left + 14,
                paddingRight: insets.right + 14,
                paddingBottom: insets.bottom + 24,
              }}
            />
          </RotationContext>
        )}
        {withHeader && <ViewerHeader {...actions} insets={insets} />}
      </View>
    </View>
  );
}
