import { Text, View } from 'react-native';
import { Icon } from '@/common/components/icons/Icon';
import { IconButton } from '@/common/components/buttons/IconButton';
import { useLocalize, useSelect } from '@/src/state/storeHooks';
import { selectors } from '../../data/conversations';
import { previewOf } from '../../messagePreview';
import { editNoticeStyles } from './EditNotice.styles';

/** Shown above the composer while editing a message: its current text and a cancel button. */
export function EditNotice({ messageId, onClose }: { messageId: string; onClose: () => void }) {
  const t = useLocalize();
  const message = useSelect(selectors.messageById, messageId);
  const sheet = editNoticeStyles.style;
  return (
    <View style={sheet.notice}>
      <Icon icon="pencil" size={18} style={sheet.glyph} />
      <View style={sheet.text}>
        <Text style={sheet.title}>{t('edit_message')}</Text>
        <Text numberOfLines={1} style={sheet.preview}>
          {previewOf(t, message).text}
        </Text>
      </View>
      <IconButton
        icon="close"
        size={18}
        accessibilityLabel={t('edit_cancel')}
        iconStyle={sheet.cancel}
        onPress={onClose}
      />
    </View>
  );
}
