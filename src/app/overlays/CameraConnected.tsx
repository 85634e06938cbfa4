import { useEffect } from 'react';
import { type Connected, connected } from '@/common/components/connected';
import { Camera } from '@/common/components/media/Camera';
import * as fileTransfer from '@/features/media/data/fileTransfer';
import { NavigationService } from '@/src/core/NavigationService';

const mapSelectors = { isOpen: fileTransfer.selectors.connectedCameraOpened, side: fileTransfer.selectors.cameraSide };
const mapActions = {
  requestUploadCamera: fileTransfer.actions.requestUploadCamera,
  closeCamera: fileTransfer.actions.closeCamera,
};

/** Opens the camera when a saga asks for a photo. Always dispatches a result, because the saga is waiting for one. */
function CameraConnectedView({
  isOpen,
  side,
  requestUploadCamera,
  closeCamera,
}: Connected<typeof mapSelectors, typeof mapActions>) {
  // The camera covers all screens, so close it when another screen opens, e.g. by a push notification.
  useEffect(() => {
    if (!isOpen) return undefined;
    const screen = NavigationService.getCurrentRoute()?.key;
    return NavigationService.getNavigator()?.addListener('state', () => {
      if (NavigationService.getCurrentRoute()?.key !== screen) closeCamera();
    });
  }, [isOpen, closeCamera]);
  return (
    <Camera
      isOpen={isOpen}
      side={side}
      onComplete={([picture]) => (picture ? requestUploadCamera(picture.uri) : closeCamera())}
      onClose={closeCamera}
    />
  );
}

export const CameraConnected = connected(mapSelectors, mapActions, CameraConnectedView);
