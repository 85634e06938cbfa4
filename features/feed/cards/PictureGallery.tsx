/*
 * Hosts the lazily loaded gallery in a modal and passes its props straight through. Leaving the
 * screen, the system's close request and the gallery's own close button all end in the caller's
 * onClose, which has to unmount this component, as it keeps no open state itself.
 */
import { lazily } from '@/common/components/page/lazily';
import { LightStatusBar } from '@/common/components/page/LightStatusBar';
import { HeaderContext } from '@/common/components/page/Page';
import { useCloseOnBlur } from '@/common/components/hooks/useCloseOnBlur';
import { GestureRoot } from '@/platform/gestures/GestureRoot';
import { Modal } from '@/platform/views/Modal';

export type GalleryProps = {
  /** The image URLs. */
  pictures: readonly string[];
  /** The images' accessibility labels. */
  names: readonly string[];
  openAt: number;
  docId?: string;
  noActions?: boolean;
  /**
   * Receives the zero-based index once a page has come to rest.
   */
  onTurn: (place: number) => void;
  onClose: () => void;
};

/**
 * Gallery itself does not read onPressBack, hence the widened props type.
 */
const Gallery = lazily<GalleryProps & { onPressBack: () => void }>(() => import('./Gallery'), { isPart: true });

/** A full-screen modal in which a card's images can be swiped and zoomed. */
export function PictureGallery(props: GalleryProps) {
  useCloseOnBlur(props.onClose);
  return (
    <Modal
      transparent
      animationType="fade"
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={props.onClose}
    >
      <GestureRoot>
        <LightStatusBar />
        <HeaderContext value={false}>
          <Gallery {...props} onPressBack={props.onClose} />
        </HeaderContext>
      </GestureRoot>
    </Modal>
  );
}
