import { type Connected, connected } from '@/common/components/connected';
import { Camera } from '@/common/components/media/Camera';
import * as fileTransfer from '@/features/media/data/fileTransfer';

const mapSelectors = { isOpen: fileTransfer.selectors.connectedCameraOpened };
const mapActions = { requestUploadCamera: fileTransfer.actions.requestUploadCamera, closeCamera: fileTransfer.actions.closeCamera };

/** Opens the camera whenever a task asks for a picture, and answers it in every case: the task waits. */
const CameraConnectedView = ({ isOpen, requestUploadCamera, closeCamera }: Connected<typeof mapSelectors, typeof mapActions>) => (
  <Camera isOpen={isOpen} hasReview onComplete={([picture]) => (picture ? requestUploadCamera(picture.uri) : closeCamera())} onClose={closeCamera} />
);

export const CameraConnected = connected(mapSelectors, mapActions, CameraConnectedView);
