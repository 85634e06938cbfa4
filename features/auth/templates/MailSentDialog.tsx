import { Text, View } from 'react-native';
import { Icon, ICON_NAMES } from '@/common/components/icons/Icon';
import { PrimaryButton } from '@/common/components/buttons/PrimaryButton';
import { Touchable } from '@/common/components/buttons/Touchable';
import { Modal } from '@/platform/views/Modal';
import { useLocalize } from '@/src/state/storeHooks';
import { styles } from './MailSentDialog.styles';

/** Confirms that the password reset e-mail was sent. */
export function MailSentDialog({ onClose }: { onClose: () => void }) {
  const t = useLocalize();
  return (
    <Modal transparent animationType="fade" onRequestClose={onClose}>
      <View style={styles.style.backdrop}>
        <View style={styles.style.card}>
          <Touchable accessibilityLabel={t('close')} style={styles.style.close} onPress={onClose}>
            <Icon icon={ICON_NAMES.CLOSE} size={15} />
          </Touchable>
          <Text style={styles.style.text}>{t('reset_password_email')}</Text>
          <PrimaryButton label={t('ok')} onPress={onClose} />
        </View>
      </View>
    </Modal>
  );
}
