import { View } from 'react-native';
import type { UserRecord } from '@/features/people/data/userRecord';
import { useLocalize } from '@/src/state/storeHooks';
import { Icon, type IconName } from '../icons/Icon';
import { Touchable } from '../buttons/Touchable';
import { DownloadNotice } from './DownloadNotice';
import { UserMiniActionCard } from './UserMiniActionCard';
import { viewerStyles } from './viewer.styles';

export type ViewerActions = {
  /** Closes the viewer. May ask the user for confirmation, and then resolves to false if the viewer stays open. */
  onClose?: () => void | Promise<boolean>;
  /** Each action's button is shown only when its handler is set. */
  onDownload?: () => void;
  onShare?: () => void;
  onDelete?: () => void;
  /** Shows the details of the chat message. `index` is the position of the image in a message with several images. */
  showDetails?: (messageId: string, index?: number) => void;
  /** The id of the chat message, such as "12", or "12_index0" for the first of several images in the message. */
  messageId?: string;
  /** The user who shared the media. */
  owner?: UserRecord | null;
};

type Props = ViewerActions & {
  onEdit?: () => void;
  insets: { top: number; left: number; right: number };
};

/** The minimum top padding of the buttons, for screens without a safe area inset. */
const MIN_TOP_PADDING = 21;

/** The buttons and the sender's card that overlay a full-screen image or video. */
export function ViewerHeader({
  onClose = () => {},
  onEdit,
  onDownload,
  onShare,
  onDelete,
  showDetails,
  messageId = '',
  owner,
  insets,
}: Props) {
  const t = useLocalize();
  const sheet = viewerStyles.style;
  const showMessage = () => {
    const [id = '', index] = messageId.split('_index');
    showDetails?.(id, index === undefined ? undefined : Number(index));
  };
  const actions: readonly (readonly [IconName, string, (() => void) | undefined])[] = [
    ['edit', t('edit'), onEdit],
    ['download', t('message_download'), onDownload],
    ['share', t('share'), onShare],
    ['delete', t('delete'), onDelete],
    ['info', t('details'), showDetails && showMessage],
  ];
  return (
    <View pointerEvents="box-none" style={sheet.overlay}>
      <View
        pointerEvents="box-none"
        style={[
          sheet.header,
          { paddingTop: Math.max(insets.top, MIN_TOP_PADDING), marginLeft: insets.left, marginRight: insets.right },
        ]}
      >
        <Button icon="close" label={t('close')} onPress={onClose} />
        <View pointerEvents="none" style={sheet.space} />
        {actions.map(([icon, label, onPress]) => onPress && <Button key={icon} {...{ icon, label, onPress }} />)}
      </View>
      {owner && (
        <View style={[sheet.owner, { marginRight: insets.right + 10 }]}>
          <UserMiniActionCard user={owner} actionLabel="posted_by" onPress={onClose} keepNativePress />
        </View>
      )}
      {/* The extra top padding makes the download banner tall enough to cover the header's buttons. */}
      <DownloadNotice top={Math.max(insets.top, MIN_TOP_PADDING) + 9} />
    </View>
  );
}

const Button = ({ icon, label, onPress }: { icon: IconName; label: string; onPress: () => void }) => (
  <Touchable accessibilityLabel={label} hitSlop={10} onPress={onPress} style={viewerStyles.style.button}>
    <Icon icon={icon} size={24} style={viewerStyles.style.glyph} />
  </Touchable>
);
