import type { ReactNode } from 'react';
import { Modal } from 'react-native';
import { GestureRoot } from '@/platform/GestureRoot';
import { LightStatusBar } from '../LightStatusBar';
import { HeaderContext } from '../Page';
import { useLeftBehind } from '../useLeftBehind';

/** Lies over everything, for pictures and films. The back button closes it, and a push that leads to another page. */
export function FullScreenModal({ onClose, children }: { onClose: () => void; children: ReactNode }) {
  useLeftBehind(onClose);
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
