/*
 * Moves files between the device and the server and keeps the file transfer state in step. Picking
 * a file first stores an entry with its local URI and then, unless `noUpload` is set, puts an
 * upload action. The upload saga sends the file and uses that local URI to find the entry it
 * replaces or removes. A download ends in a short-lived result message, unless the file was
 * opened. The sagas hand work to each other through actions, so `loop` has to be running for an
 * upload to follow a pick.
 */
import { images } from '@/platform/media/images';
import type { CallResult } from '@/src/core/callResult';
import type { Action } from '@/src/core/slice';
import { call, delay, put, select } from '@/src/core/sagas/effects';
import { withRequest } from '@/src/core/sagas/requests';
import { every, type Saga, watch } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import * as app from '@/src/state/app';
import * as appConfig from '@/src/state/appConfig';
import * as i18nState from '@/src/state/i18nState';
import { offerSettings } from './cameraPermission';
import { downloadAttachment, downloadName } from './downloadMedia';
import { lastSegment } from './fileName';
import { actions, selectors } from './fileTransfer';
import { DELETE_MEDIA } from './media.graphql';
import { showDocumentPicker, showImagePicker } from './pickMedia';
import type { UploadedMedia } from './uploadedMedia';
import { uploadMedia } from './uploadMedia';
import { mimeOf } from './uploadName';

/**
 * The action that the named creator returns, so a saga's payload type follows the creator's
 * signature.
 */
type Request<Name extends keyof typeof actions> = ReturnType<(typeof actions)[Name]>;

/** How long the banner with a download's result is shown. */
const BANNER_DURATION_MS = 3000;
/**
 * Used when the size of an image cannot be determined, so that an uploaded entry still has
 * dimensions.
 */
const UNKNOWN_SIZE = { width: 200, height: 200 };
/** The `mediaId` of a file without an id on the server, whether it is uploaded or not. */
const NO_MEDIA_ID = -1;

/**
 * An entry waits for its upload while it has neither a `mediaId` nor a server URL. Entries stored
 * with `NO_MEDIA_ID` because of `noUpload` keep their local URI but don't count, or the loading
 * flag would stay on for them.
 */
const isUploading = ({ uri, mediaId }: UploadedMedia) => mediaId === undefined && !uri.startsWith('http');

/** Runs a file picker (`choose`), with a loading flag set for as long as it is open. Run it with `call`. */
function* whileLoading<T>(setLoading: (value: boolean) => Action, choose: () => Promise<T>): Saga<T> {
  yield* put(setLoading(true));
  try {
    return yield* call(choose);
  } finally {
    // In `finally`, so that a picker that throws doesn't leave the flag on.
    yield* put(setLoading(false));
  }
}

/** Uploads a file. A failed upload removes the file from the screen, so an error banner says why. */
function* upload(media: UploadedMedia): Saga<string | undefined> {
  const storedUrl = yield* uploadMedia({ media });
  if (!storedUrl) yield* put(app.actions.requestSetBannerConfig({ type: 'error', text: 'upload_failed' }));
  return storedUrl;
}

/** Picks, uploads and downloads files for the whole app. */
export class FileTransferSagas {
  static takePicture = withRequest(
    'take picture',
    {},
    function* ({ payload: { fn, options, noUpload } }: Request<'takePicture'>) {
      const { allowVideos: withVideos } = yield* select(appConfig.selectors.appConfig);
      const t = yield* select(i18nState.selectors.translator);
      const picked = yield* call(whileLoading<CallResult<UploadedMedia[]>>, actions.setPictureLoading, () =>
        showImagePicker({ withVideos, ...options }, fn, t),
      );
      if (!picked.ok) {
        // Puts an action instead of calling `offerSettings` here, so the request ends without
        // waiting for the user to answer the alert.
        if (picked.error.includes('not granted')) yield* put(actions.checkPermissionsFailed());
        return picked;
      }
      // The entries must be in the state before the uploads start, because `uploadPicture` later
      // updates them by their local URI.
      yield* put(
        actions.setPictures(
          picked.data.map((picture) => ({ ...picture, mediaId: noUpload ? NO_MEDIA_ID : undefined })),
        ),
      );
      if (!noUpload) for (const picture of picked.data) yield* put(actions.uploadPicture(picture));
      return picked;
    },
  );

  /** Adds a photo from the camera to the picked images. */
  static *setCameraPicture({ payload: { item, noUpload } }: Request<'setCameraPicture'>): Saga {
    const mime = item.mime ?? 'image/jpeg';
    const picture: UploadedMedia = {
      uri: item.uri,
      url: item.uri,
      mediaId: noUpload ? NO_MEDIA_ID : undefined,
      mime,
      type: mime,
    };
    yield* put(actions.setPicture(picture));
    if (!noUpload) yield* put(actions.uploadPicture(picture));
  }

  /** Uploads a picked image and replaces its entry with the uploaded one. Removes the entry if the upload fails. */
  static *uploadPicture({ payload: { picture } }: Request<'uploadPicture'>): Saga {
    yield* put(actions.setPictureLoading(true));
    const dimensions = (yield* call(images.sizeOf, picture.uri)) ?? UNKNOWN_SIZE;
    const uri = yield* upload(picture);
    // Without a known type, the extension of the stored URL decides: ".../1_media_5.png" gives
    // "image/png". After a failed upload this value is unused, since the entry is removed.
    const mime = mimeOf(picture) ?? `image/${uri?.slice(uri.lastIndexOf('.') + 1)}`;
    const size = picture.fileSize ?? picture.size;
    const { mediaId } = picture;
    yield* put(
      actions.updatePicture(
        picture.uri,
        uri ? { name: lastSegment(uri), uri, type: 'image', mediaId, size, dimensions, mime } : undefined,
      ),
    );
    // Read after the entry was updated, so this picture no longer counts. With two pictures, the
    // first to finish leaves the flag on because the other still has a local URI, and the second
    // turns it off.
    yield* put(actions.setPictureLoading((yield* select(selectors.uploadedPictures)).some(isUploading)));
  }

  static takeFile = withRequest('take file', {}, function* ({ payload: { noUpload } }: Request<'takeFile'>) {
    const picked = yield* call(whileLoading<CallResult<UploadedMedia>>, actions.setFileLoading, showDocumentPicker);
    if (!picked.ok) return picked;
    const file = { ...picked.data, mediaId: noUpload ? NO_MEDIA_ID : undefined };
    yield* put(actions.setFile(file));
    if (!noUpload) yield* put(actions.uploadFile(file));
    return picked;
  });

  static *uploadFile({ payload: { file } }: Request<'uploadFile'>): Saga {
    yield* put(actions.setFileLoading(true));
    const uri = yield* upload(file);
    // Unlike a picture, an uploaded file without an id is stored with `NO_MEDIA_ID`, which
    // `deleteMedia` then skips.
    const { name, size, mediaId = NO_MEDIA_ID } = file;
    yield* put(
      actions.updateFile(file.uri, uri ? { name, uri, type: 'file', mediaId, size, mime: mimeOf(file) } : undefined),
    );
    yield* put(actions.setFileLoading((yield* select(selectors.uploadedFiles)).some(isUploading)));
  }

  static *deleteMedia({ payload: { mediaId } }: Request<'deleteMedia'>): Saga {
    // A file without an id on the server has nothing to delete there, so no request is sent.
    if (mediaId !== undefined && mediaId !== NO_MEDIA_ID)
      yield* AuthService.getService().mutate(DELETE_MEDIA, { mediaId: String(mediaId) });
  }

  static *downloadMedia({ payload: { attachement, id } }: Request<'downloadMedia'>): Saga {
    const result = yield* call(downloadAttachment, attachement);
    // The failure message below is still shown in this case, in addition to the settings alert.
    if (!result.ok && /denied/i.test(result.error)) yield* put(actions.checkPermissionsFailed());
    // True only if the download succeeded and the file was opened. A file that was merely saved
    // gives false and gets the "download_success" message.
    const wasShown = result.ok && result.data;
    if (wasShown) yield* put(actions.setDownloadedMedia(null, null, id));
    else
      yield* FileTransferSagas.sendDownloadMessage(
        downloadName(attachement),
        result.ok ? 'download_success' : 'download_fail',
        id,
      );
  }

  private static *sendDownloadMessage(fileName: string, wording: string, id?: string): Saga {
    yield* put(actions.setDownloadedMedia(fileName, wording, id));
    const shown = yield* select(selectors.downloading);
    yield* delay(BANNER_DURATION_MS);
    // Clears the message only if the state still holds the object read before the delay. If
    // another download has set its own message within those 3000 ms, that one stays and is cleared
    // by its own run.
    if ((yield* select(selectors.downloading)) === shown) yield* put(actions.setDownloadedMedia());
  }

  static *checkPermissionsFailed(): Saga {
    yield* call(offerSettings, yield* select(i18nState.selectors.translator));
  }

  static *loop(): Saga {
    // Uploads use `every`, not `latest`, because `takePicture` puts one action per picture and a
    // later one must not cancel those before it.
    yield* watch(
      every(actions.takePicture, FileTransferSagas.takePicture),
      every(actions.setCameraPicture, FileTransferSagas.setCameraPicture),
      every(actions.uploadPicture, FileTransferSagas.uploadPicture),
      every(actions.takeFile, FileTransferSagas.takeFile),
      every(actions.uploadFile, FileTransferSagas.uploadFile),
      every(actions.deleteMedia, FileTransferSagas.deleteMedia),
      every(actions.downloadMedia, FileTransferSagas.downloadMedia),
      every(actions.checkPermissionsFailed, FileTransferSagas.checkPermissionsFailed),
    );
  }
}
