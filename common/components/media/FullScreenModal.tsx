import type { ReactNode } from 'react';
import { GestureRoot } from '@/platform/gestures/GestureRoot';
import { Modal } from '@/platform/views/Modal';
import { LightStatusBar } from '../page/LightStatusBar';
import { HeaderContext } from '../page/Page';
import { useCloseOnBlur } from '../hooks/useCloseOnBlur';

type Props = {
  onClose: () => void;
  /** Called instead of `onClose` when the screen loses focus, if `onClose` may ask the user. */
  onBlur?: () => void;
  children: ReactNode;
};

/** A full-screen modal for images and videos. It closes on the back button and when its screen loses focus. */
export function FullScreenModal({ onClose, onBlur = onClose, children }: Props) {
  useCloseOnBlur(onBlur);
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
