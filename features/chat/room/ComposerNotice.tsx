import { Text, View } from 'react-native';
import { useLocalize, useSelect } from '@/common/components/connected';
import { IconButton } from '@/common/components/IconButton';
import { getFullName } from '@/src/core/getFullName';
import { selectors } from '../data/conversations';
import { previewOf } from '../messagePreview';
import { composerNoticeStyles } from './ComposerNotice.styles';

type Props = {
  messageId: string;
  /** A translation key; the author's name without it. */
  title?: string;
  onClose: () => void;
};

/** Above the field: the message that is being answered or changed. */
export function ComposerNotice({ messageId, title, onClose }: Props) {
  const t = useLocalize();
  const message = useSelect(selectors.messageById, messageId);
  const sheet = composerNoticeStyles.style;
  return (
    <View style={sheet.notice}>
      <View style={sheet.rule} />
      <View style={sheet.text}>
        <Text numberOfLines={1} style={sheet.title}>
          {title ? t(title) : getFullName(message?.user)}
        </Text>
        <Text numberOfLines={1} style={sheet.preview}>
          {previewOf(t, message).text}
        </Text>
      </View>
      <IconButton icon="close" size={14} accessibilityLabel={t('cancel')} onPress={onClose} />
    </View>
  );
}
