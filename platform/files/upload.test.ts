const { upload } = jest.requireActual<typeof import('./upload')>('./upload.ios');

jest.mock('./files', () => ({ uniqueFile: () => new (jest.requireMock('expo-file-system').File)() }));
jest.mock('./cacheFolders', () => ({ uploadsFolder: () => {} }));
jest.mock('expo-file-system', () => {
  class Task {
    isReleased = false;
    release = () => void (this.isReleased = true);
    /** A task that never started still calls its native object, which a release has deleted. */
    cancel() {
      if (this.isReleased) throw new Error('the native object was released');
    }
  }
  class File {
    copy = () => Promise.reject(new Error('no such file'));
    createUploadTask = () => new Task();
  }
  return { File, UploadType: {} };
});

test('on iOS the upload of a missing file fails, and can still be cancelled', async () => {
  const file = { uri: 'file:///a.jpg', name: 'a.jpg', type: 'image/jpeg' };
  const { response, cancel } = upload({ url: '', headers: {}, field: 'photos', file, onProgress() {} });
  expect(await response).toBeUndefined();
  expect(cancel).not.toThrow();
});
