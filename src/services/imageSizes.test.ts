// Runs the image size cache on a fake clock with a fake measurement of 40 by 30, so a result of 1
// by 2 can only come from storage. Saving is delayed by 3 seconds, so tests that read the storage
// back advance the clock first.
jest.mock('@/platform/media/remoteImageSize', () => ({
  remoteImageSize: jest.fn(async () => ({ width: 40, height: 30 })),
}));
const HOUR = 3_600_000;

let keyValue: (typeof import('@/platform/storage/keyValue'))['keyValue'];

/** Resets the modules, so that each test is like a new launch. */
beforeEach(() => {
  jest.resetModules();
  jest.useFakeTimers({ now: 100 * HOUR });
  // Required after the reset, so that the test and `imageSizes` share one new instance.
  ({ keyValue } = require('@/platform/storage/keyValue'));
});
afterEach(() => jest.useRealTimers());

async function ask(url: string) {
  const { getSize } = require('./imageSizes') as typeof import('./imageSizes');
  const onSize = jest.fn();
  await getSize(url, onSize);
  return onSize.mock.calls[0];
}

test("an image's size is measured once, and forgotten two days after its last use", async () => {
  // At hour 100, `new` is 47 hours old and stays, while `old` is 49 hours old and exceeds the
  // limit of 48.
  await keyValue.set(
    '@imageSizes',
    JSON.stringify({ new: { w: 1, h: 2, d: 53 * HOUR }, old: { w: 1, h: 2, d: 51 * HOUR } }),
  );
  expect(await ask('new')).toEqual([1, 2]);
  expect(await ask('old')).toEqual([40, 30]);
  expect(await ask('old')).toEqual([40, 30]);
  expect(require('@/platform/media/remoteImageSize').remoteImageSize).toHaveBeenCalledTimes(1);
  await jest.advanceTimersByTimeAsync(3000);
  expect(JSON.parse((await keyValue.get('@imageSizes'))!)).toMatchObject({ new: { d: 100 * HOUR }, old: { w: 40 } });
});

test('measures images even if the stored sizes cannot be read', async () => {
  jest.spyOn(keyValue, 'get').mockRejectedValueOnce(new Error('storage is blocked'));
  expect(await ask('new')).toEqual([40, 30]);
});

test("after a sign-out, saving the image size cache does not write back the previous user's entries", async () => {
  await ask('hers');
  await jest.advanceTimersByTimeAsync(3000);
  await keyValue.clear();
  // Measured at the very millisecond of the last save. The entry survives because only strictly
  // older ones are dropped.
  await ask('his');
  await jest.advanceTimersByTimeAsync(3000);
  expect(Object.keys(JSON.parse((await keyValue.get('@imageSizes'))!))).toEqual(['his']);
});
