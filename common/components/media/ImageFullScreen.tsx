import { type ComponentProps, useState } from 'react';
import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { isGif } from '@/features/media/data/isGif';
import type { ImageFormat } from '@/src/services/imageUri';
import { useLocalize } from '@/src/state/storeHooks';
import { Icon } from '../icons/Icon';
import { ImageOpti } from '../pictures/ImageOpti';
import { Zoomable } from '../player/Zoomable';
import { Touchable } from '../buttons/Touchable';
import { ImageEditor } from './ImageEditor';
import { ROTATIONS, useDeviceOrientation, useRotatedBox } from './rotation';
import { viewerStyles } from './viewer.styles';
import { type ViewerActions, ViewerHeader } from './ViewerHeader';

type Props = ViewerActions & {
  source: { uri?: string | null };
  format?: ImageFormat;
  /** Pass false when the caller renders its own close button. */
  withHeader?: boolean;
  /** Shows the edit button. With `onSend`, the edited image also gets a send button. */
  allowEdit?: boolean;
  onSend?: (address: string) => void;
  /** The URI of the edited image, if the user has edited this image before. */
  edited?: string;
  /** Called with the edited image as soon as the editor returns it. */
  onEdited?: (address: string) => void;
  /** Rotates the image to stay upright in any device orientation. */
  allowRotation?: boolean;
  /** `disableScroll` lets a surrounding pager stop scrolling while the image is zoomed. */
  zoomParams?: { disableScroll?: (isHeld: boolean) => void };
  /** True when the image is an off-screen page of a pager. */
  isHidden?: boolean;
  /** The image's accessibility label. */
  name?: string;
  enablePadding?: boolean;
  backgroundColor?: string;
};

/** A zoomable full-screen image. Render it inside a `FullScreenModal`. */
export function ImageFullScreen({
  source,
  format = 'fullScreen',
  name,
  withHeader = true,
  allowEdit = false,
  allowRotation = false,
  ...props
}: Props) {
  const {
    onSend,
    edited: kept,
    onEdited,
    zoomParams,
    isHidden = false,
    enablePadding = false,
    backgroundColor = 'black',
    ...actions
  } = props;
  const insets = useSafeAreaInsets();
  const held = useDeviceOrientation(allowRotation && !isHidden);
  const { box } = useRotatedBox(ROTATIONS[held ?? 'PORTRAIT']);
  const [isEditing, setEditing] = useState(false);
  /** The edited image's URI, and in `of` the original's URI: `source` may change to another image. */
  const [edited, setEdited] = useState(kept === undefined ? undefined : { of: source.uri, address: kept });
  const [failed, setFailed] = useState<typeof source.uri>();
  const address = edited && edited.of === source.uri ? edited.address : undefined;
  const sheet = viewerStyles.style;
  return (
    <View style={[sheet.screen, { backgroundColor }]}>
      <Zoomable isActive={!isHidden} onHold={zoomParams?.disableScroll}>
        <View style={box}>
          <ImageOpti
            key={address ?? source.uri}
            source={address ? { uri: address } : source}
            format={format}
            resizeMode="contain"
            accessibilityLabel={name}
            disableProgressive
            useLoader
            noCache={isGif(address ?? source.uri)}
            onError={() => setFailed(source.uri)}
            onLoad={() => setFailed(undefined)}
            style={enablePadding ? sheet.padded : sheet.fill}
          />
        </View>
      </Zoomable>
      {failed !== undefined && failed === source.uri && !address && <Failure />}
      {withHeader && (
        <ViewerHeader {...actions} insets={insets} onEdit={allowEdit ? () => setEditing(true) : undefined} />
      )}
      {address && onSend && <SendButton bottom={insets.bottom} onPress={() => onSend(address)} />}
      {isEditing && (
        <ImageEditor
          source={{ uri: address ?? source.uri }}
          onClose={() => setEditing(false)}
          onEdited={(picture) => {
            setEdited({ of: source.uri, address: picture });
            setEditing(false);
            onEdited?.(picture);
          }}
        />
      )}
    </View>
  );
}

function Failure() {
  const t = useLocalize();
  return (
    <View pointerEvents="none" style={viewerStyles.style.failure}>
      <Text style={viewerStyles.style.failureText}>{t('picture_failed')}</Text>
    </View>
  );
}

function SendButton({ bottom, onPress }: { bottom: number; onPress: ComponentProps<typeof Touchable>['onPress'] }) {
  const t = useLocalize();
  const sheet = viewerStyles.style;
  return (
    <Touchable
      accessibilityLabel={t('send')}
      hitSlop={10}
      onPress={onPress}
      style={[sheet.send, { bottom: bottom + 24 }]}
    >
      <Icon icon="send" size={24} style={sheet.sendGlyph} />
    </Touchable>
  );
}
