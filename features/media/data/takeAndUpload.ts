import { ask } from '@/src/core/sagas/requests';
import type { Saga } from '@/src/core/sagas/watch';
import { actions } from './fileTransfer';
import type { CaptureOptions } from './imagePickerOptions';

/**
 * Has the user take a picture, and gives the address under which the back end keeps it; nothing when it did not come to that. The
 * screen follows it under `statusId`, which tells it from the pictures of others.
 */
export function* takeAndUpload(options: CaptureOptions, statusId: string): Saga<string | undefined> {
  const { requestTakePictureAndUpload, takePictureAndUploadSuccess, takePictureAndUploadFail } = actions;
  const isOutcome = (action: { type: string }) =>
    (takePictureAndUploadSuccess.match(action) || takePictureAndUploadFail.match(action)) &&
    action.payload.statusId === statusId;
  const [outcome] = yield* ask(requestTakePictureAndUpload(options, statusId), [isOutcome]);
  return takePictureAndUploadSuccess.match(outcome) ? outcome.payload.url : undefined;
}
