import type { ReactNode } from 'react';
import { Modal } from 'react-native';
import { GestureRoot } from '@/platform/GestureRoot';

/** Lies over everything, for pictures and films. The back button closes it. */
export const FullScreenModal = ({ onClose, children }: { onClose: () => void; children: ReactNode }) => (
  <Modal visible animationType="fade" statusBarTranslucent navigationBarTranslucent onRequestClose={onClose}>
    <GestureRoot>{children}</GestureRoot>
  </Modal>
);
