import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Modal } from '@/platform/views/Modal';
import { useLocalize } from '@/src/state/storeHooks';
import { useCloseOnBlur } from '../hooks/useCloseOnBlur';
import { CardComponent } from './CardComponent';
import { cardComponentStyles } from './CardComponent.styles';

/** Shows a document's card in a modal that closes on a tap on the backdrop. `children` replaces the default card. */
export function CardModal({ docId, onClose, children }: { docId: string; onClose: () => void; children?: ReactNode }) {
  const t = useLocalize();
  useCloseOnBlur(onClose);
  return (
    <Modal transparent animationType="fade" onRequestClose={onClose}>
      <View style={cardComponentStyles.style.window}>
        <Pressable accessibilityLabel={t('close')} onPress={onClose} style={StyleSheet.absoluteFill} />
        {children ?? <CardComponent docId={docId} onClose={onClose} />}
      </View>
    </Modal>
  );
}
