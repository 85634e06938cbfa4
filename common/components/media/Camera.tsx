import { type Ref, useRef } from 'react';
import type { UploadedMedia } from '@/features/media/data/uploadedMedia';
import { lazily } from '../page/lazily';
import { FullScreenModal } from './FullScreenModal';

export type CameraProps = {
  /** Collects what is taken until the user is done, in place of handing over each picture at once. */
  multiple?: boolean;
  /** How many files the system's picker lets the user choose at a time. */
  maxCountGallery?: number;
  /** Lets films be picked too; the camera itself takes pictures only. */
  withVideos?: boolean;
  /** Which of the phone's cameras it begins with. */
  side?: 'back' | 'front';
  /** While collecting: what the caller has already. */
  pictures?: readonly UploadedMedia[];
  onDelete?: (picture: UploadedMedia, index: number) => void;
  /** Gets what was taken or picked; the caller closes the camera. */
  onComplete: (media: readonly UploadedMedia[]) => void;
  onClose: () => void;
};

/** `close`: as its own button does, which asks first when something would be lost. */
export type CameraScreenHandle = { close: () => void };

const CameraScreen = lazily<CameraProps & { ref?: Ref<CameraScreenHandle>; onPressBack: () => void }>(
  () => import('./CameraScreen'),
  { isPart: true },
);

/** The app's own camera, over everything. It only hands over: its caller uploads and keeps. */
export function Camera({ isOpen, ...props }: CameraProps & { isOpen: boolean }) {
  const screen = useRef<CameraScreenHandle>(null);
  if (!isOpen) return null;
  return (
    <FullScreenModal onClose={() => (screen.current ? screen.current.close() : props.onClose())}>
      <CameraScreen ref={screen} {...props} onPressBack={props.onClose} />
    </FullScreenModal>
  );
}
Camera.preload = CameraScreen.preload;
