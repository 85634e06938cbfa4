import { pickers } from '@/platform/media/pickers';
import type { PickedFile } from '@/platform/media/pickers.types';
import { type CallResult, fail, messageOf, success } from '@/src/core/callResult';
import { AppConstants } from '@/src/core/constants';
import type { Translate } from '@/src/core/translate';
import { requestCameraPermission } from './cameraPermission';
import type { PickerName, PickOptions } from './fileTransfer';

const QUALITY = 0.85;

/** Opens the photo library or the camera. Fails with "canceled" if the user cancels or denies the permission. */
export async function showImagePicker(
  { multiple = false, withVideos = false, maxSide = AppConstants.MAX_IMAGE_SIZE }: PickOptions,
  fn: PickerName,
  t: Translate,
): Promise<CallResult<PickedFile[]>> {
  try {
    if (fn === 'launchCamera' && !(await requestCameraPermission(t))) return fail('canceled');
    const limit = maxSide === null ? undefined : { quality: QUALITY, maxSide };
    const options = { isMultiple: multiple, withVideos, limit };
    const picked = fn === 'launchCamera' ? await pickers.camera(options) : await pickers.library(options);
    return picked ? success(picked) : fail('canceled');
  } catch (error) {
    return fail(messageOf(error));
  }
}

export async function showDocumentPicker(): Promise<CallResult<PickedFile & { type: 'file' }>> {
  try {
    const picked = await pickers.document();
    return picked ? success({ ...picked, type: 'file' }) : fail('canceled');
  } catch (error) {
    return fail(messageOf(error));
  }
}
