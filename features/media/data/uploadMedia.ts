import { buffers, eventChannel } from 'redux-saga';
import * as auth from '@/features/auth/data/auth';
import * as me from '@/features/people/data/me';
import { files } from '@/platform/files/files';
import { upload } from '@/platform/files/upload';
import type { DeviceFile } from '@/platform/files/upload.types';
import { type CallResult, fail, success } from '@/src/core/callResult';
import { AppConstants } from '@/src/core/constants';
import { call, delay, put, race, select, takeFrom } from '@/src/core/sagas/effects';
import type { Saga } from '@/src/core/sagas/watch';
import { createFileFromBase64, deleteFileFromPath, readDataAddress } from './dataAddress';
import { AuthService } from '@/src/services/AuthService';
import { NETWORK_FAILURE, strangeAnswer } from '@/src/services/graphqlClient';
import { PerfTelemetry } from '@/src/services/telemetry/PerfTelemetry';
import { actions } from './fileTransfer';
import { isDataAddress, progressKey } from './uploadedMedia';
import { type MediaToUpload, mimeOf, uploadName } from './uploadName';

/** Milliseconds between two looks at a silent upload, and how many in a row end it. */
const LOOK = 5000;
const SILENT_LOOKS = 12;
const GONE = 'there is no such file any more';
/** The status of an answer to a token that has ended. */
const EXPIRED = 401;

const endpoint = () => AppConstants.IMAGE_OPTI_URL.replace(/\/image.*$/s, '/upload');
const stepOf = (percent: number) => Math.floor(percent / 20);

type Options = {
  media?: MediaToUpload | null;
  /** Leaves the progress at 0: for the many pictures of a gallery. */
  ignoreStatus?: boolean;
};

/** Uploads one file of the device and gives the address under which the back end keeps it, or nothing when that failed. */
export function* uploadMedia(options: Options): Saga<string | undefined> {
  const stored = yield* uploadFile(options);
  return stored.ok ? stored.data : undefined;
}

/**
 * Uploads one file of the device and gives the address under which the back end keeps it. `isRefusal` tells of a failure
 * whether the upload can succeed later.
 * - An "https://" address is stored already and comes back at once.
 * - The progress stands in the `fileTransfer` slice under the file's address, from 0, until the upload ends.
 * - An upload that sends nothing for about 60 seconds fails; time in which the phone sleeps does not count.
 * - When the calling task is cancelled, as at logout, the request is too.
 * - The answer begins with "http": the sign-in page of a hotel is not taken for an address.
 */
export function* uploadFile({ media, ignoreStatus = false }: Options): Saga<CallResult<string>> {
  const address = media?.uri ?? media?.url;
  if (!media || !address) {
    yield* put(actions.uploadMediaFailed());
    return fail(GONE);
  }
  if (address.startsWith('https://')) return success(address);
  const key = progressKey(address);
  let stored: CallResult<string> = fail(NETWORK_FAILURE);
  yield* put(actions.setUploadMedia(key, 0));
  try {
    const file = yield* fileToSend(media, address);
    const report = (percent: number) => (ignoreStatus ? undefined : actions.setUploadMedia(key, percent));
    const service = AuthService.getService();
    const sentToken = service.getToken();
    let answer = yield* send(file, report);
    if (answer?.status === EXPIRED && (yield* service.renewToken(sentToken))) answer = yield* send(file, report);
    if (answer)
      stored =
        answer.status === 200 && /^https?:/.test(answer.body)
          ? success(answer.body)
          : fail(strangeAnswer(answer.status));
    else if (!(yield* call(exists, file.uri))) stored = fail(GONE);
    if (file.uri !== address) yield* call(deleteFileFromPath, file.uri);
  } finally {
    yield* put(stored.ok ? actions.uploadMediaCompleted(stored.data, key) : actions.uploadMediaFailed(key));
  }
  return stored;
}

const exists = async (address: string) => (await files.size(address).catch(() => undefined)) !== undefined;

/** A file that is held in its own address is written to the device first. */
function* fileToSend(media: MediaToUpload, address: string): Saga<DeviceFile> {
  const userId = yield* select(me.selectors.userId);
  const known = mimeOf(media);
  const usual = media.type === 'file' ? 'application/octet-stream' : 'image/jpeg';
  if (!isDataAddress(address)) return { uri: address, name: uploadName(userId, address, known), type: known ?? usual };
  const mime = known ?? readDataAddress(address)?.mime ?? usual;
  const name = uploadName(userId, address, mime);
  const uri = yield* call(createFileFromBase64, address, media.fileName ?? media.name ?? name, 'image', mime);
  return { uri: uri ?? address, name, type: mime };
}

type Answer = { status: number; body: string };
type Report = { percent: number; size: number } | { answer?: Answer };

function* send(
  file: DeviceFile,
  toAction: (percent: number) => ReturnType<typeof actions.setUploadMedia> | undefined,
): Saga<Answer | undefined> {
  const { idToken } = yield* select(auth.selectors.token);
  const reports = eventChannel<Report>((tell) => {
    const transfer = upload({
      address: endpoint(),
      headers: { Authorization: `Bearer ${idToken}` },
      field: 'photos',
      file,
      onProgress: (sent, total) => tell({ percent: Math.round((sent * 100) / (total || 1)), size: total }),
    });
    transfer.answer.then(
      (answer) => tell({ answer }),
      () => tell({}),
    );
    return transfer.cancel;
  }, buffers.expanding());
  const start = Date.now();
  let size = -1;
  let silentLooks = 0;
  let shown = -1;
  try {
    while (silentLooks < SILENT_LOOKS) {
      const { report } = yield* race({ report: takeFrom(reports), silence: delay(LOOK) });
      silentLooks = report ? 0 : silentLooks + 1;
      if (!report) continue;
      if (!('percent' in report)) {
        if (report.answer && report.answer.status < 300) PerfTelemetry.trackFileUpload(size, Date.now() - start);
        return report.answer;
      }
      size = report.size;
      if (stepOf(report.percent) === shown) continue;
      shown = stepOf(report.percent);
      const progress = toAction(report.percent);
      if (progress) yield* put(progress);
    }
    return undefined;
  } finally {
    reports.close();
  }
}
