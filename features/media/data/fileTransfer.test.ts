/*
 * Runs picking, uploading and downloading through the whole app, with a mock device and a test
 * backend. A test sets what the device will return, dispatches an action, waits for the state to
 * settle, and then checks the state, the sent actions and what the backend received. The tests
 * share one app, so those that leave picked files in the state clear them at the end.
 */
import type { UnknownAction } from 'redux';
import { shareBackend } from '@/backend/testing';
import * as auth from '@/features/auth/data/auth';
import * as conversation from '@/features/chat/data/conversation';
import * as conversations from '@/features/chat/data/conversations';
import * as meProfile from '@/features/people/data/meProfile';
import { SHARED } from '@/src/app/testing/colleagues';
import { shareApp } from '@/src/app/testing/shareApp';
import * as app from '@/src/state/app';
import * as outbox from '@/src/state/outbox';
import * as fileTransfer from './fileTransfer';

const { actions, selectors } = fileTransfer;

const backend = shareBackend();
const alice = shareApp(backend);

const pickedImages = () => alice.read(selectors.uploadedPictures);
/** Creates an image file on the mock device and returns its URI. */
function putPicture(name: string) {
  const uri = `file:///photos/${name}`;
  alice.device.media.files.set(uri, Buffer.alloc(50_000, 7));
  return uri;
}
const uploads = async () =>
  (await backend.received())
    .filter(({ kind }) => kind === 'upload')
    .map(({ name, content }) => ({ name, ...(content as { size: number }) }));

test('uploads picked images with progress, and replaces their local URIs with server URLs', async () => {
  const uri = putPicture('a.jpg');
  alice.device.media.choice = [{ uri, name: 'a.jpg', size: 50_000, mime: 'image/jpeg' }];
  alice.dispatch(actions.takePicture('launchImageLibrary', { multiple: true }));
  // Waits for the flag too, because `uploadPicture` stores the server URL before it clears the
  // flag.
  await alice.until(() => pickedImages()[0]?.uri.startsWith('http') && !alice.read(selectors.loadingPicture));

  expect(pickedImages()).toEqual([
    expect.objectContaining({
      type: 'image',
      mime: 'image/jpeg',
      size: 50_000,
      dimensions: { width: 640, height: 480 },
    }),
  ]);
  // The loading flag is on while the picker is open, and again until the last image is uploaded.
  expect(alice.sent(actions.setPictureLoading).map(({ value }) => value)).toEqual([true, false, true, false]);
  // Progress has to run from 0 to 100 in at most seven actions, so that a large file doesn't flood
  // the store.
  const steps = alice.sent(actions.setUploadMedia).map(({ value }) => value);
  expect(steps[0]).toBe(0);
  expect(steps.at(-1)).toBe(100);
  expect(steps.length).toBeLessThanOrEqual(7);
  // Progress is kept under the local URI and has to be gone once the upload is over.
  expect(alice.read(selectors.uploadingMedia, uri)).toBeUndefined();
  expect(await uploads()).toEqual([
    { name: expect.stringMatching(/^1_media_\d+\.jpeg$/), size: 50_000, type: 'image/jpeg' },
  ]);
  const stored = await fetch(pickedImages()[0]!.uri);
  expect((await stored.arrayBuffer()).byteLength).toBe(50_000);
  // Empties the picked images. The next test counts entries and reads the first one, so a leftover
  // would break it.
  alice.dispatch(actions.setPicture());
});

test('a failed upload removes the image from the picked images, but an expired token only causes a retry', async () => {
  const picture = { uri: putPicture('b.jpg'), mime: 'image/jpeg' };
  // Waits for the token refresh after the start: a new token that is still on its way would expire too.
  await alice.until((state) => auth.selectors.token(state).expireAt > Date.now());
  // The upload below therefore starts with an expired token and must still end with a server URL.
  await backend.expireTokens();
  alice.dispatch(actions.setCameraPicture(picture));
  await alice.until(() => pickedImages()[0]?.uri.startsWith('http'));

  // The status is 200 but the body is a web page, as a Wi-Fi login page would send, so the status
  // alone must not count as success.
  await backend.failNext('/media/upload', { status: 200, body: '<html>Welcome to our wireless network</html>' });
  alice.dispatch(actions.setCameraPicture({ ...picture, uri: putPicture('c.jpg') }));
  // The entry appears before its upload ends, so the count first rises to 2 and then falls back to
  // 1 when the failed one is removed.
  await alice.until(() => pickedImages().length === 2);
  await alice.until(() => pickedImages().length === 1 && !alice.read(selectors.loadingPicture));
  expect(alice.read(app.selectors.bannerConfig)?.text).toBe('upload_failed');
  alice.dispatch(actions.setPicture());
});

test('uploads a document of unknown type under its own name, not as an image', async () => {
  // No MIME type is given, which is why the upload is expected as "application/octet-stream".
  alice.device.media.choice = [{ uri: putPicture('plan.sketch'), name: 'plan.sketch', size: 50_000 }];
  alice.dispatch(actions.takeFile());
  const file = () => alice.read(selectors.uploadedFiles)[0];
  await alice.until(() => file()?.uri.startsWith('http') && !alice.read(selectors.loadingFile));
  // The picked file has no id, so `uploadFile` fills in -1.
  expect(file()).toMatchObject({ name: 'plan.sketch', type: 'file', mediaId: -1 });
  expect(await uploads()).toEqual([
    { name: expect.stringMatching(/^1_\d+_plan\.sketch$/), size: 50_000, type: 'application/octet-stream' },
  ]);
  alice.dispatch(actions.setFile());
});

test('uploads a data URI as a file of the right type and deletes the temporary file', async () => {
  // Dispatches the upload directly, so there is no entry among the picked images to wait for. The
  // test waits for the completion action instead.
  alice.dispatch(
    actions.uploadPicture({
      uri: `data:image/png;base64,${Buffer.alloc(300, 1).toString('base64')}`,
      fileName: '../me',
    }),
  );
  await alice.until(() => alice.sent(actions.uploadMediaCompleted).some(({ oldUri }) => oldUri?.startsWith('data:')));
  expect(await uploads()).toEqual([
    { name: expect.stringMatching(/^1_media_\d+\.png$/), size: 300, type: 'image/png' },
  ]);
  expect([...alice.device.media.files.keys()].filter((uri) => uri.startsWith('file:///app/'))).toEqual([]);
});

test('each new photo is saved for what it was taken for, although others are still being uploaded', async () => {
  const pictureOf = (field: 'pic' | 'picBackground') => alice.read(meProfile.selectors.profile)[field];
  const groupPicture = () => alice.read(conversations.selectors.conversationById, SHARED)?.pic;
  // The request says what the next photo is for, so it must be dispatched before the photo. The
  // size in bytes is different for each photo and serves to recognize it later.
  const take = (request: UnknownAction, size: number) => {
    alice.dispatch(request);
    const uri = `file:///photos/${size}.jpg`;
    alice.device.media.files.set(uri, Buffer.alloc(size));
    alice.dispatch(actions.requestUploadCamera(uri));
  };
  const sizeOf = async (url?: string | null) => url && (await (await fetch(url)).arrayBuffer()).byteLength;
  // Delays all four uploads, so that they overlap and a mixed-up purpose would show.
  await backend.delayNext('/media/upload', 300, { times: 4 });
  take(meProfile.actions.requestUploadPicture(), 1001);
  take(conversation.actions.requestUploadPicture(SHARED), 1002);
  take(meProfile.actions.requestUploadPicture('picBackground'), 1003);
  take(meProfile.actions.requestUploadPicture(), 1004);
  // Closing the camera without a photo cancels nothing.
  alice.dispatch(meProfile.actions.requestUploadPicture());
  alice.dispatch(actions.closeCamera());
  // Waits until nothing is left in the outbox, since the uploads may finish before their results
  // are saved.
  await alice.until((state) => !outbox.selectors.hasWaiting(state) && groupPicture());

  const photos = [pictureOf('pic'), groupPicture(), pictureOf('picBackground')];
  // The profile picture was taken twice, as 1001 and 1004, and the later one has to win.
  expect(await Promise.all(photos.map(sizeOf))).toEqual([1004, 1002, 1003]);
});

test('clears the loading flag when the user cancels the picker or denies the camera permission', async () => {
  // The name must match the one that `takePicture` passes to `withRequest`. The loading flag is
  // read only after the request is done.
  const end = async () => {
    await alice.until(() => alice.read(app.selectors.request, 'take picture').done);
    return [alice.read(app.selectors.request, 'take picture').message, alice.read(selectors.loadingPicture)];
  };
  alice.device.media.choice = undefined;
  alice.dispatch(actions.takePicture());
  expect(await end()).toEqual(['canceled', false]);

  alice.device.media.isCameraRefused = true;
  alice.dispatch(actions.takePicture('launchCamera'));
  expect(await end()).toEqual(['canceled', false]);
  // The first denial passes without an alert. Only the second one offers the settings, and that
  // alert has to be answered before the request can end.
  alice.dispatch(actions.takePicture('launchCamera'));
  await alice.until(() => alice.device.alerts.length > 0);
  alice.device.alerts[0]!.press(alice.device.alerts[0]!.labels[0]!);
  expect(await end()).toEqual(['canceled', false]);
});

test('sanitizes the file name of a download, and downloads only http(s) URLs', async () => {
  const download = async (payload: object) => {
    alice.dispatch(actions.downloadMedia({ type: 'file', payload }, 'x'));
    await alice.until(() => alice.read(selectors.downloading).wording !== null);
    const { wording } = alice.read(selectors.downloading);
    // Resets the wording to null, or the wait in the next download would end at once with the old
    // result.
    alice.dispatch(actions.setDownloadedMedia(null, null));
    return wording;
  };
  expect(await download({ url: 'https://example.com/a b/report.pdf?v=2', mime: 'application/pdf' })).toBe(
    'download_success',
  );
  // The "%20" that is already in the URL must not be escaped again, whereas the space in the URL
  // above becomes "%20".
  expect(await download({ url: 'https://example.com/x%20y', name: '../../state.db' })).toBe('download_success');
  expect(await download({ url: 'file:///data/secrets', name: 'a' })).toBe('download_fail');
  // Only two entries are expected, because the "file:" URL is rejected before anything reaches the
  // device's downloads.
  expect(alice.device.media.downloaded.map(({ url, name }) => [url, name])).toEqual([
    ['https://example.com/a%20b/report.pdf?v=2', 'report.pdf'],
    ['https://example.com/x%20y', 'state.db'],
  ]);
});
