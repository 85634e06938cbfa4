import { type Steps, watch } from '@/src/core/tasks/watch';
import { uploadMedia } from './uploadMedia';

/** Moves files between the device and the back end, for the whole app. */
export class FileTransferSagas {
  static uploadMedia = uploadMedia;

  static *loop(): Steps {
    yield* watch();
  }
}
