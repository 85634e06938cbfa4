import { type Ref, useRef } from 'react';
import type { UploadedMedia } from '@/features/media/data/uploadedMedia';
import type { PickedFile } from '@/platform/media/pickers.types';
import { lazily } from '../page/lazily';
import { FullScreenModal } from './FullScreenModal';

export type CameraProps = {
  /** Collects photos until the user presses Done, or a link closes the camera, instead of returning each one at once. */
  multiple?: boolean;
  /** More than 1 lets the user select several files in the system picker. The exact number is not enforced here. */
  maxCountGallery?: number;
  /** Also allows picking videos from the library. The camera itself takes only photos. */
  withVideos?: boolean;
  /** The camera to start with. */
  side?: 'back' | 'front';
  /** With `multiple`: images that were selected before the camera opened. They are shown beside the new photos. */
  pictures?: readonly UploadedMedia[];
  onDelete?: (picture: UploadedMedia, index: number) => void;
  /** Called with the captured or picked media. The caller must close the camera. */
  onComplete: (media: readonly PickedFile[]) => void;
  onClose: () => void;
};

/** `close` acts like the close button: it asks for confirmation when photos would be lost. */
export type CameraScreenHandle = { close: () => void };

const CameraScreen = lazily<CameraProps & { ref?: Ref<CameraScreenHandle>; onPressBack: () => void }>(
  () => import('./CameraScreen'),
  { isPart: true },
);

/** The in-app camera, in a full-screen modal. It only returns the media; the caller uploads and stores it. */
export function Camera({ isOpen, ...props }: CameraProps & { isOpen: boolean }) {
  const screen = useRef<CameraScreenHandle>(null);
  if (!isOpen) return null;
  return (
    <FullScreenModal onClose={() => (screen.current ? screen.current.close() : props.onClose())} onBlur={props.onClose}>
      <CameraScreen ref={screen} {...props} onPressBack={props.onClose} />
    </FullScreenModal>
  );
}
Camera.preload = CameraScreen.preload;
