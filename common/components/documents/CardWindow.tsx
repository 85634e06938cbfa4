import { Modal, Pressable, StyleSheet, View } from 'react-native';
import { useLocalize } from '../connected';
import { CardComponent } from './CardComponent';
import { cardComponentStyles } from './CardComponent.styles';

/** A document's card over what the user is looking at; a touch beside it closes it. */
export function CardWindow({ docId, onClose }: { docId: string; onClose: () => void }) {
  const t = useLocalize();
  return (
    <Modal transparent animationType="fade" onRequestClose={onClose}>
      <View style={cardComponentStyles.style.window}>
        <Pressable accessibilityLabel={t('close')} onPress={onClose} style={StyleSheet.absoluteFill} />
        <CardComponent docId={docId} onClose={onClose} />
      </View>
    </Modal>
  );
}
