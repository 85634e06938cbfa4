import { buffers, eventChannel } from 'redux-saga';
import * as auth from '@/features/auth/data/auth';
import * as me from '@/features/people/data/me';
import { files } from '@/platform/files/files';
import { upload } from '@/platform/files/upload';
import type { DeviceFile } from '@/platform/files/upload.types';
import { type CallResult, fail, notYet, success } from '@/src/core/callResult';
import { AppConstants } from '@/src/core/constants';
import { call, delay, put, race, select, takeFrom } from '@/src/core/sagas/effects';
import type { Saga } from '@/src/core/sagas/watch';
import { createFileFromBase64, deleteFileFromPath, parseDataUri } from './dataUri';
import { AuthService } from '@/src/services/AuthService';
import { NETWORK_FAILURE, statusFailure } from '@/src/services/graphqlClient';
import { PerfTelemetry } from '@/src/services/telemetry/PerfTelemetry';
import { actions } from './fileTransfer';
import { isDataUri, progressKey } from './uploadedMedia';
import { type MediaToUpload, mimeOf, uploadName } from './uploadName';

/** How often to check an upload's progress. It fails after `MAX_STALLED_CHECKS` checks in a row without progress. */
const STALL_CHECK_INTERVAL_MS = 5000;
const MAX_STALLED_CHECKS = 12;
const FILE_NOT_FOUND = 'there is no such file any more';
/** The HTTP status for an expired token. */
const HTTP_UNAUTHORIZED = 401;

const endpoint = () => AppConstants.IMAGE_OPTI_URL.replace(/\/image.*$/s, '/upload');
const stepOf = (percent: number) => Math.floor(percent / 20);

type Options = {
  media?: MediaToUpload | null;
  /** When true, the store shows 0 % until the upload ends. Used for messages with many images. */
  ignoreStatus?: boolean;
};

/** Uploads a local file and returns its server URL, or undefined on failure. */
export function* uploadMedia(options: Options): Saga<string | undefined> {
  const stored = yield* uploadFile(options);
  return stored.ok ? stored.data : undefined;
}

/** Uploads a local file and returns its server URL. */
export function* uploadFile(options: Options): Saga<CallResult<string>> {
  return yield* call(sendFile, options);
}

function* sendFile({ media, ignoreStatus = false }: Options): Saga<CallResult<string>> {
  const localUri = media?.uri ?? media?.url;
  if (!media || !localUri) {
    yield* put(actions.uploadMediaFailed());
    return fail(FILE_NOT_FOUND);
  }
  if (localUri.startsWith('https://')) return success(localUri);
  const key = progressKey(localUri);
  let stored: CallResult<string> = notYet(NETWORK_FAILURE);
  yield* put(actions.setUploadMedia(key, 0));
  try {
    const file = yield* fileToSend(media, localUri);
    const report = (percent: number) => (ignoreStatus ? undefined : actions.setUploadMedia(key, percent));
    const service = AuthService.getService();
    const sentToken = service.getToken();
    let answer = yield* send(file, report);
    if (answer?.status === HTTP_UNAUTHORIZED && (yield* service.renewToken(sentToken)))
      answer = yield* send(file, report);
    if (answer)
      stored =
        // A captive portal, e.g. a hotel's Wi-Fi login, may answer with HTML instead of a URL.
        answer.status === 200 && /^https?:/.test(answer.body) ? success(answer.body) : statusFailure(answer.status);
    else if (!(yield* call(exists, file.uri))) stored = fail(FILE_NOT_FOUND);
    if (file.uri !== localUri) yield* call(deleteFileFromPath, file.uri);
  } finally {
    yield* put(stored.ok ? actions.uploadMediaCompleted(stored.data, key) : actions.uploadMediaFailed(key));
  }
  return stored;
}

const exists = async (localUri: string) => (await files.size(localUri).catch(() => undefined)) !== undefined;

/** Describes the file to upload. A data URI is first written to a local file. */
function* fileToSend(media: MediaToUpload, localUri: string): Saga<DeviceFile> {
  const userId = yield* select(me.selectors.userId);
  const known = mimeOf(media);
  const defaultMime = media.type === 'file' ? 'application/octet-stream' : 'image/jpeg';
  if (!isDataUri(localUri))
    return { uri: localUri, name: uploadName(userId, localUri, known), type: known ?? defaultMime };
  const mime = known ?? parseDataUri(localUri)?.mime ?? defaultMime;
  const name = uploadName(userId, localUri, mime);
  const uri = yield* call(createFileFromBase64, localUri, media.fileName ?? media.name ?? name, 'image', mime);
  return { uri: uri ?? localUri, name, type: mime };
}

type Answer = { status: number; body: string };
type Report = { percent: number; size: number } | { answer?: Answer };

function* send(
  file: DeviceFile,
  toAction: (percent: number) => ReturnType<typeof actions.setUploadMedia> | undefined,
): Saga<Answer | undefined> {
  const { idToken } = yield* select(auth.selectors.token);
  const reports = eventChannel<Report>((emit) => {
    const transfer = upload({
      url: endpoint(),
      headers: { Authorization: `Bearer ${idToken}` },
      field: 'photos',
      file,
      onProgress: (sent, total) => emit({ percent: Math.round((sent * 100) / (total || 1)), size: total }),
    });
    transfer.response.then(
      (answer) => emit({ answer }),
      () => emit({}),
    );
    return transfer.cancel;
  }, buffers.expanding());
  const start = Date.now();
  let size = -1;
  let stalledChecks = 0;
  let shown = -1;
  try {
    // Count the checks without progress, not the time: the phone may sleep during the upload.
    while (stalledChecks < MAX_STALLED_CHECKS) {
      const { report } = yield* race({ report: takeFrom(reports), timeout: delay(STALL_CHECK_INTERVAL_MS) });
      stalledChecks = report ? 0 : stalledChecks + 1;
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
