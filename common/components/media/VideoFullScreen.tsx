import { View } from 'react-native';
import { BasicPlayer } from './BasicPlayer';
import { TurnContext } from './SeekBar';
import { TURNS, useHeld, useTurnedBox } from './turn';
import { viewerStyles } from './viewer.styles';
import { type ViewerActions, ViewerHeader } from './ViewerHeader';

type Props = ViewerActions & {
  source: { uri?: string | null };
  /** False for a film that the user has just pressed. */
  paused?: boolean;
  /** False where the caller draws its own way out. */
  withHeader?: boolean;
  /** It is a page beside the one on show: then there is no player. */
  isHidden?: boolean;
  backgroundColor?: string;
};

/** One film over the whole screen; it turns with the phone. Its caller shows it in a `FullScreenModal`. */
export function VideoFullScreen({
  source,
  paused,
  withHeader = true,
  isHidden = false,
  backgroundColor = 'black',
  ...actions
}: Props) {
  const held = useHeld(!isHidden);
  const turn = TURNS[held ?? 'PORTRAIT'];
  const { box, insets } = useTurnedBox(turn);
  const sheet = viewerStyles.style;
  return (
    <View style={[sheet.screen, { backgroundColor }]}>
      <View style={box}>
        {!isHidden && source.uri && (
          <TurnContext value={turn}>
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
          </TurnContext>
        )}
        {withHeader && <ViewerHeader {...actions} insets={insets} />}
      </View>
    </View>
  );
}
