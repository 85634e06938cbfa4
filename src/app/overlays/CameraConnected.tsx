import { useEffect } from 'react';
import { Camera } from '@/common/components/media/Camera';
import * as fileTransfer from '@/features/media/data/fileTransfer';
import { NavigationService } from '@/src/core/NavigationService';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';

/** Opens the camera when a saga asks for a photo. Always dispatches a result, because the saga is waiting for one. */
export function CameraConnected() {
  const dispatch = useAppDispatch();
  const isOpen = useSelect(fileTransfer.selectors.connectedCameraOpened);
  const side = useSelect(fileTransfer.selectors.cameraSide);
  // The camera covers all screens, so close it when another screen opens, e.g. by a push notification.
  useEffect(() => {
    if (!isOpen) return undefined;
    const screen = NavigationService.getCurrentRoute()?.key;
    return NavigationService.getNavigator()?.addListener('state', () => {
      if (NavigationService.getCurrentRoute()?.key !== screen) dispatch(fileTransfer.actions.closeCamera());
    });
  }, [isOpen, dispatch]);
  return (
    <Camera
      isOpen={isOpen}
      side={side}
      onComplete={([picture]) =>
        picture
          ? dispatch(fileTransfer.actions.requestUploadCamera(picture.uri))
          : dispatch(fileTransfer.actions.closeCamera())
      }
      onClose={() => dispatch(fileTransfer.actions.closeCamera())}
    />
  );
}
