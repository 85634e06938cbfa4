import type { ReactNode } from 'react';
import { GestureRoot } from '@/platform/gestures/GestureRoot';
import { Modal } from '@/platform/views/Modal';
import { LightStatusBar } from '../page/LightStatusBar';
import { HeaderContext } from '../page/Page';
import { useCloseOnBlur } from '../hooks/useCloseOnBlur';

/** A full-screen modal for images and videos. It closes on the back button and when its screen loses focus. */
export function FullScreenModal({ onClose, children }: { onClose: () => void; children: ReactNode }) {
  useCloseOnBlur(onClose);
  return (
    <Modal visible animationType="fade" statusBarTranslucent navigationBarTranslucent onRequestClose={onClose}>
      <LightStatusBar />
      {/* The modal covers the navigator's header, so a `Page` in the modal must render its own header. */}
      <HeaderContext value={false}>
        <GestureRoot>{children}</GestureRoot>
      </HeaderContext>
    </Modal>
  );
}
