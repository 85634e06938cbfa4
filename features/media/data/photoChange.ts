/** Photos that replace one image, such as the cover of an event. They are kept on the device until they are saved. */
import { files } from '@/platform/files/files';
import { images } from '@/platform/media/images';
import { type CallResult, success } from '@/src/core/callResult';
import { call, put, race, take } from '@/src/core/sagas/effects';
import type { Saga } from '@/src/core/sagas/watch';
import * as app from '@/src/state/app';
import { type Call, type Change, pendingChange, pendingChangesSince, save, wish } from '@/src/state/changes';
import { actions } from './fileTransfer';
import type { CaptureOptions } from './imagePickerOptions';
import { persistPhoto } from './persistPhoto';
import { uploadFile } from './uploadMedia';

/** `target` is what the photo belongs to, e.g. the event's id. `uri` is the local file. */
type Photo = { target: string; uri: string };
type PhotoChange = Change<Photo, string>;

/** The URLs of uploaded photos by local URI, so that a retry does not upload a photo again. */
const uploadedUrls = new Map<string, string>();

/** Uploads a photo, unless it is already uploaded, and returns its URL. */
export function* uploadPhoto(uri: string): Saga<CallResult<string>> {
  const known = uploadedUrls.get(uri);
  if (known) return success(known);
  const mime = (yield* call(files.typeOf, uri)) ?? 'image/jpeg';
  const stored = yield* uploadFile({ media: { uri, mime } });
  if (stored.ok) uploadedUrls.set(uri, stored.data);
  return stored;
}

type Handling = {
  /** Saves the URL of the uploaded photo. */
  send: (target: string, url: string, call: Call) => Saga<CallResult>;
  /** Shows the saved photo. */
  accepted: (target: string, url: string) => Saga;
};

/** Declares the change that uploads and saves a photo. For each target, the newest photo wins. */
export const photoChange = (name: string, { send, accepted }: Handling): PhotoChange =>
  wish<Photo, string>(name, {
    about: ({ target }) => target,
    *send({ target, uri }, call) {
      const stored = yield* uploadPhoto(uri);
      if (!stored.ok) return stored;
      const saved = yield* send(target, stored.data, call);
      return saved.ok ? stored : saved;
    },
    accepted: ({ target }, url) => accepted(target, url),
    *refused() {
      yield* put(app.actions.requestSetBannerConfig({ type: 'error', text: 'upload_failed' }));
    },
    showsOwnError: true,
  });

/** Opens the camera, and saves the photo that the user takes. */
export function* takePhoto(change: PhotoChange, target: string, options: CaptureOptions): Saga {
  yield* put(actions.openCamera(options.side));
  const { shot } = yield* race({
    shot: take(actions.requestUploadCamera),
    closed: take([actions.closeCamera, actions.openCamera]),
  });
  if (!shot) return;
  yield* put(actions.closeCamera());
  const uri = yield* call(persistPhoto, shot.payload, options);
  // A browser's file dialog also offers images that it cannot display, such as HEIC photos.
  if (yield* call(images.sizeOf, uri)) yield* save(change, { target, uri });
  else yield* put(app.actions.requestSetBannerConfig({ type: 'error', text: 'picture_failed' }));
}

/** The local URI of a photo that is not saved yet. */
export const pendingPhoto = (state: Parameters<typeof pendingChange>[0], change: PhotoChange, target: string) =>
  pendingChange(state, change, target)?.uri;

/** The URLs of new photos by target. The response to a request made at `since` may lack them. */
export function* photosSince(change: PhotoChange, since: number): Saga<Readonly<Record<string, string>>> {
  const photos = Object.values(yield* pendingChangesSince(change, since));
  return Object.fromEntries(
    photos.flatMap(({ target, uri }) => (uploadedUrls.has(uri) ? [[target, uploadedUrls.get(uri)!]] : [])),
  );
}
