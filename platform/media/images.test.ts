import { ImageManipulator } from 'expo-image-manipulator';

const { images, shrinkPickedFile } = jest.requireActual<typeof import('./images')>('./images');

jest.mock('expo-image-manipulator', () => ({ ImageManipulator: { manipulate: jest.fn() }, SaveFormat: {} }));
const manipulate = jest.mocked(ImageManipulator.manipulate);
beforeEach(() => {
  const saved = { saveAsync: async () => ({ uri: 'copy' }), release() {} };
  manipulate.mockReturnValue({ renderAsync: async () => saved, release() {} } as never);
});

test.each([
  ['a large JPEG', 'image/jpeg', 2049, 'copy'],
  ['a small JPEG', 'image/jpeg', 2048, 'original'],
  ['a small HEIC photo', 'image/heic', 2048, 'copy'],
])('only images that are too large or have a rare format are copied: %s', async (_name, mime, width, uri) => {
  expect(await images.limit('original', 2048, 1, mime, { width, height: 100 })).toBe(uri);
});

test('an image that cannot be scaled down is uploaded as it is', async () => {
  jest.spyOn(console, 'warn').mockImplementationOnce(() => {});
  manipulate.mockImplementationOnce(() => {
    throw new Error('out of memory');
  });
  const picked = { uri: 'large', width: 9000, height: 9000 };
  expect(await shrinkPickedFile(picked, { maxSide: 2048, quality: 1 })).toEqual(picked);
});
