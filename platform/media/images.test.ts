import { ImageManipulator } from 'expo-image-manipulator';

const { images, shrinkPickedFile } = jest.requireActual<typeof import('./images')>('./images');

const resize = jest.fn();
jest.mock('expo-image-manipulator', () => ({ ImageManipulator: { manipulate: jest.fn() }, SaveFormat: {} }));
const manipulate = jest.mocked(ImageManipulator.manipulate);
beforeEach(() => {
  const saved = { saveAsync: async () => ({ uri: 'small' }), release() {} };
  manipulate.mockReturnValue({ resize, renderAsync: async () => saved, release() {} } as never);
});

test.each([
  [{ width: 4000, height: 3000 }, { width: 2048 }],
  [{ width: 3000, height: 4000 }, { height: 2048 }],
  [
    { width: 6000, height: 1 },
    { width: 2048, height: 1 },
  ],
  [
    { width: 2, height: 6000 },
    { width: 1, height: 2048 },
  ],
])('scales an image down, but never to nothing: %j becomes %j', async (size, expected) => {
  expect(await images.limit('large', 2048, 1, 'image/jpeg', size)).toBe('small');
  expect(JSON.parse(JSON.stringify(resize.mock.lastCall![0]))).toEqual(expected);
});

test('an image that cannot be scaled down is uploaded as it is', async () => {
  jest.spyOn(console, 'warn').mockImplementationOnce(() => {});
  manipulate.mockImplementationOnce(() => {
    throw new Error('out of memory');
  });
  const picked = { uri: 'large', width: 9000, height: 9000 };
  expect(await shrinkPickedFile(picked, { maxSide: 2048, quality: 1 })).toEqual(picked);
});
