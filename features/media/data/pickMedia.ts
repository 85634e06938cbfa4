import { shrinkPickedFile } from '@/platform/media/images';
import { pickers } from '@/platform/media/pickers';
import type { PickedFile } from '@/platform/media/pickers.types';
import { type CallResult, fail, messageOf, success } from '@/src/core/callResult';
import { AppConstants } from '@/src/core/constants';
import type { Translate } from '@/src/core/translate';
import { requestCameraPermission } from './cameraPermission';
import type { PickerName, PickOptions } from './fileTransfer';
import type { UploadedMedia } from './uploadedMedia';

const QUALITY = 0.85;

const typeOf = (mime = '') => (mime.startsWith('video') ? 'video' : mime);

export const toPicture = ({ uri, name, size, mime, width, height, source }: PickedFile): UploadedMedia => ({
  uri,
  fileName: name,
  fileSize: size,
  mime,
  type: typeOf(mime),
  width,
  height,
  source,
});

/** Opens the photo library or the camera. Fails with "canceled" if the user cancels or denies the permission. */
export async function showImagePicker(
  { multiple = false, withVideos = false, maxSide = AppConstants.MAX_IMAGE_SIZE }: PickOptions,
  fn: PickerName,
  t: Translate,
): Promise<CallResult<UploadedMedia[]>> {
  try {
    if (fn === 'launchCamera' && !(await requestCameraPermission(t))) return fail('canceled');
    const limit = maxSide === null ? undefined : { quality: QUALITY, maxSide };
    const options = { isMultiple: multiple, withVideos, limit };
    const picked = fn === 'launchCamera' ? await pickers.camera(options) : await pickers.library(options);
    return picked ? success(picked.map(toPicture)) : fail('canceled');
  } catch (error) {
    return fail(messageOf(error));
  }
}

/** Scales down an image that `showImagePicker` left as it is. */
export async function shrinkPicture(picture: UploadedMedia, maxSide: number): Promise<UploadedMedia> {
  const { uri, fileName: name, fileSize: size, mime, width, height, source } = picture;
  const file = { uri, name: name ?? undefined, size, mime, width, height, source };
  return toPicture(await shrinkPickedFile(file, { quality: QUALITY, maxSide }));
}

export async function showDocumentPicker(): Promise<CallResult<UploadedMedia>> {
  try {
    const picked = await pickers.document();
    return picked
      ? success({ uri: picked.uri, name: picked.name, size: picked.size, mime: picked.mime, type: 'file' })
      : fail('canceled');
  } catch (error) {
    return fail(messageOf(error));
  }
}
