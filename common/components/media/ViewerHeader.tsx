import { View } from 'react-native';
import type { UserRecord } from '@/features/people/data/userRecord';
import { useLocalize } from '../connected';
import { Icon, type IconName } from '../icons/Icon';
import { Touchable } from '../buttons/Touchable';
import { DownloadNotice } from './DownloadNotice';
import { UserMiniActionCard } from './UserMiniActionCard';
import { viewerStyles } from './viewer.styles';

export type ViewerActions = {
  /** May ask the user, and then tells whether they leave. */
  onClose?: () => void | Promise<boolean>;
  /** Each of these has its button only when it is given. */
  onDownload?: () => void;
  onShare?: () => void;
  onDelete?: () => void;
  /** Gets the message's id, and the number of its picture in a gallery. */
  showDetails?: (messageId: string, index?: number) => void;
  /** "12", or "12_index0" for a picture of the gallery in message 12. */
  messageId?: string;
  /** Who has shared it. */
  owner?: UserRecord | null;
};

type Props = ViewerActions & {
  onEdit?: () => void;
  insets: { top: number; left: number; right: number };
};

/** How far the buttons keep from the upper edge of a screen that is all there to see. */
const EDGE = 21;

/** What lies over a picture or film that fills the screen. */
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
          { paddingTop: Math.max(insets.top, EDGE), marginLeft: insets.left, marginRight: insets.right },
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
      {/* Covers the buttons whole, not by half. */}
      <DownloadNotice top={Math.max(insets.top, EDGE) + 9} />
    </View>
  );
}

const Button = ({ icon, label, onPress }: { icon: IconName; label: string; onPress: () => void }) => (
  <Touchable accessibilityLabel={label} hitSlop={10} onPress={onPress} style={viewerStyles.style.button}>
    <Icon icon={icon} size={24} style={viewerStyles.style.glyph} />
  </Touchable>
);
