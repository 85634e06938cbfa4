import { ask } from '@/src/core/sagas/requests';
import type { Saga } from '@/src/core/sagas/watch';
import { actions } from './fileTransfer';
import type { CaptureOptions } from './imagePickerOptions';

/** Opens the camera and uploads the photo. Returns the photo's URL, or undefined on cancel or failure. */
export function* takeAndUpload(options: CaptureOptions, statusId: string): Saga<string | undefined> {
  const { requestTakePictureAndUpload, takePictureAndUploadSuccess, takePictureAndUploadFail } = actions;
  const isOutcome = (action: { type: string }) =>
    (takePictureAndUploadSuccess.match(action) || takePictureAndUploadFail.match(action)) &&
    action.payload.statusId === statusId;
  const [outcome] = yield* ask(requestTakePictureAndUpload(options, statusId), [isOutcome]);
  return takePictureAndUploadSuccess.match(outcome) ? outcome.payload.url : undefined;
}
