import { useEffect, useEffectEvent } from 'react';
import { type Connected, connected } from '@/common/components/connected';
import * as fileTransfer from '@/features/media/data/fileTransfer';
import { showImagePicker } from '@/features/media/data/pickMedia';

const mapSelectors = { isOpen: fileTransfer.selectors.connectedCameraOpened };
const mapActions = { requestUploadCamera: fileTransfer.actions.requestUploadCamera, closeCamera: fileTransfer.actions.closeCamera };

/** Shows the device's camera whenever a task asks for a picture, and answers it in every case: the task waits. */
function CameraConnectedView({ isOpen, requestUploadCamera, closeCamera, t }: Connected<typeof mapSelectors, typeof mapActions>) {
  const take = useEffectEvent(async (isWanted: () => boolean) => {
    const taken = await showImagePicker({}, 'launchCamera', t);
    if (!isWanted()) return;
    const uri = taken.ok ? taken.data[0]?.uri : undefined;
    if (uri) requestUploadCamera(uri);
    else closeCamera();
  });

  useEffect(() => {
    if (!isOpen) return undefined;
    let isWanted = true;
    void take(() => isWanted);
    return () => {
      isWanted = false;
    };
  }, [isOpen]);

  return null;
}

export const CameraConnected = connected(mapSelectors, mapActions, CameraConnectedView);
