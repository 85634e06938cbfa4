import { ImageManipulator } from 'expo-image-manipulator';

const { images, shrinkPickedFile } = jest.requireActual<typeof import('./images')>('./images');

jest.mock('expo-image-manipulator', () => ({
  ImageManipulator: { manipulate: jest.fn() },
  SaveFormat: { JPEG: 'jpeg', PNG: 'png' },
}));
const manipulate = jest.mocked(ImageManipulator.manipulate);
beforeEach(() => {
  const image = { saveAsync: async ({ format = '' }) => ({ uri: `copy.${format}` }), release() {} };
  manipulate.mockReturnValue({ renderAsync: async () => image, release() {} } as never);
});

test.each([
  ['photo.jpeg', 'image/jpeg', 2049, { uri: 'copy.jpeg', name: 'photo.jpg', mime: 'image/jpeg' }],
  ['photo.jpeg', 'image/jpeg', 2048, { uri: 'original', name: 'photo.jpeg', mime: 'image/jpeg' }],
  ['photo.heic', 'image/heic', 2048, { uri: 'copy.jpeg', name: 'photo.jpg', mime: 'image/jpeg' }],
  ['logo.png', 'image/png', 2049, { uri: 'copy.png', name: 'logo.png', mime: 'image/png' }],
])('%s (%s), %i pixels wide: copied if too large or of a rare format', async (name, mime, width, expected) => {
  const file = { uri: 'original', name, mime, width, height: 100 };
  expect(await images.limit(file, { maxSide: 2048, quality: 1 })).toMatchObject(expected);
});

test('an image that cannot be scaled down is uploaded as it is', async () => {
  jest.spyOn(console, 'warn').mockImplementationOnce(() => {});
  manipulate.mockImplementationOnce(() => {
    throw new Error('out of memory');
  });
  const picked = { uri: 'large', width: 9000, height: 9000 };
  expect(await shrinkPickedFile(picked, { maxSide: 2048, quality: 1 })).toEqual(picked);
});
