/** jest.setup.js mocks `secrets`; this test needs the real module. */
const { secrets } = jest.requireActual<typeof import('./secrets')>('./secrets');

const mockEntries = new Map<string, string>();
/**
 * Infinity stays infinite when decremented, so all writes succeed. With 2, the third write throws.
 */
let mockWritesLeft = Number.POSITIVE_INFINITY;

jest.mock('expo-secure-store', () => ({
  getItemAsync: async (key: string) => mockEntries.get(key) ?? null,
  deleteItemAsync: async (key: string) => void mockEntries.delete(key),
  setItemAsync: async (key: string, text: string) => {
    if (mockWritesLeft === 0) throw new Error('killed');
    mockWritesLeft -= 1;
    mockEntries.set(key, text);
  },
}));

const lengthOf = async () => (await secrets.read(['token'])).token?.length;

test('a secret keeps its old value if the app is killed while it saves a new one', async () => {
  await secrets.write({ token: '1'.repeat(5000) });
  // 4000 characters need three pieces (1800, 1800 and 400) plus the entry that switches slots.
  // Stopping after 0 to 3 writes therefore covers each point before the switch.
  for (const writes of [0, 1, 2, 3]) {
    mockWritesLeft = writes;
    await secrets.write({ token: 'x'.repeat(4000) }).catch(() => {});
    mockWritesLeft = Number.POSITIVE_INFINITY;
    // The number of writes is compared too, so that a failure shows which round it was.
    expect([writes, await lengthOf()]).toEqual([writes, 5000]);
  }
  await secrets.write({ token: '2'.repeat(2000) });
  expect(await secrets.read(['token', 'other'])).toEqual({ token: '2'.repeat(2000) });
  await secrets.remove(['token']);
  expect(await secrets.read(['token'])).toEqual({});
  // The interrupted writes left a third piece in slot `b`. The two-piece value ignores it, but
  // removal must still find it.
  expect(mockEntries.size).toBe(0);
});
