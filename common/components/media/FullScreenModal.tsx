import type { ReactNode } from 'react';
import { Modal } from 'react-native';
import { GestureRoot } from '@/platform/gestures/GestureRoot';
import { LightStatusBar } from '../page/LightStatusBar';
import { HeaderContext } from '../page/Page';
import { useCloseOnBlur } from '../hooks/useCloseOnBlur';

/** Lies over everything, for pictures and films. The back button closes it, and a push that leads to another page. */
export function FullScreenModal({ onClose, children }: { onClose: () => void; children: ReactNode }) {
  useCloseOnBlur(onClose);
  return (
    <Modal visible animationType="fade" statusBarTranslucent navigationBarTranslucent onRequestClose={onClose}>
      <LightStatusBar />
      {/* The route's header is covered: a `Page` in here needs its own. */}
      <HeaderContext value={false}>
        <GestureRoot>{children}</GestureRoot>
      </HeaderContext>
    </Modal>
  );
}
