import { type ComponentProps, useState } from 'react';
import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { isGif } from '@/features/media/data/isGif';
import type { ImageFormat } from '@/src/services/imageUri';
import { useLocalize } from '../connected';
import { Icon } from '../icons/Icon';
import { ImageOpti } from '../pictures/ImageOpti';
import { Zoomable } from '../player/Zoomable';
import { Touchable } from '../buttons/Touchable';
import { ImageEditor } from './ImageEditor';
import { TURNS, useHeld, useTurnedBox } from './turn';
import { viewerStyles } from './viewer.styles';
import { type ViewerActions, ViewerHeader } from './ViewerHeader';

type Props = ViewerActions & {
  source: { uri?: string | null };
  format?: ImageFormat;
  /** False where the caller draws its own way out. */
  withHeader?: boolean;
  /** Offers the photo editor; what it gives back can be sent when there is an `onSend`. */
  allowEdit?: boolean;
  onSend?: (address: string) => void;
  /** What the editor made of it before, where the caller keeps that. */
  edited?: string;
  /** Gets it at once, where nothing more has to be decided. */
  onEdited?: (address: string) => void;
  /** The picture stands upright however the phone is held. */
  allowRotation?: boolean;
  /** Further properties of the zoom: pages around hand in what holds them still. */
  zoomParams?: { disableScroll?: (isHeld: boolean) => void };
  /** It is a page beside the one on show. */
  isHidden?: boolean;
  /** What it shows, for those who cannot see it. */
  name?: string;
  enablePadding?: boolean;
  backgroundColor?: string;
};

/** One picture over the whole screen, to be zoomed. Its caller shows it in a `FullScreenModal`. */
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
  const held = useHeld(allowRotation && !isHidden);
  const { box } = useTurnedBox(TURNS[held ?? 'PORTRAIT']);
  const [isEditing, setEditing] = useState(false);
  /** What the editor made of the picture; another picture drops it. */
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
