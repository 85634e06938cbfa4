import { Text, View } from 'react-native';
import type { UserRecord } from '@/features/people/data/userRecord';
import { getFullName } from '@/src/core/getFullName';
import { useLocalize } from '@/src/state/storeHooks';
import { IconButton } from '../buttons/IconButton';
import { textReplyPreviewStyles } from './TextReplyPreview.styles';

type Props = {
  /** An excerpt of the message being replied to. */
  messageText: string;
  /** The author of the message being replied to. */
  owner?: Pick<UserRecord, 'profile'> | null;
  /** True when the user replies to their own message. */
  isOwner?: boolean;
  onCancel: () => void;
};

/** A preview, above the composer, of the message that the user is replying to. */
export function TextReplyPreview({ messageText, owner, isOwner = false, onCancel }: Props) {
  const t = useLocalize();
  const sheet = textReplyPreviewStyles.style;
  return (
    <View style={sheet.quote}>
      <View style={sheet.words}>
        <Text numberOfLines={1} style={sheet.author}>
          {isOwner ? t('you') : getFullName(owner)}
        </Text>
        <Text numberOfLines={2} style={sheet.text}>
          {messageText}
        </Text>
      </View>
      <IconButton
        icon="close"
        size={18}
        accessibilityLabel={t('reply_cancel')}
        iconStyle={sheet.cancel}
        onPress={onCancel}
      />
    </View>
  );
}
