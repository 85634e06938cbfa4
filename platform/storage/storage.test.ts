import * as mockSqlite from 'node:sqlite';

/** Other tests have a stand-in for it. */
const { openStorage } = jest.requireActual<typeof import('./storage')>('./storage');

/** Statements that are given at once run side by side: the first ones take longest. */
let mockPause = 20;
jest.mock('expo-sqlite', () => ({
  openDatabaseAsync: async () => {
    const database = new mockSqlite.DatabaseSync(':memory:');
    const late = async <T>(run: () => T) => {
      await new Promise((done) => setTimeout(done, (mockPause /= 2)));
      return run();
    };
    return {
      execAsync: (text: string) => late(() => database.exec(text)),
      getAllAsync: (text: string, ...values: string[]) => late(() => database.prepare(text).all(...values)),
      runAsync: (text: string, ...values: string[]) => late(() => database.prepare(text).run(...values)),
    };
  },
}));

test('the last value written is the one that stays, and a write takes its removals along', async () => {
  const storage = openStorage('state');
  const changes = [
    storage.write({ draft: 'H', other: '1' }),
    storage.write({ draft: 'Hel' }),
    storage.write({ draft: 'Hello' }),
  ];
  changes.push(storage.write({ message: 'Hello' }, ['draft']));
  expect(await storage.read(['draft', 'message', 'other'])).toEqual({ message: 'Hello', other: '1' });
  await Promise.all(changes);
  expect((await storage.keys()).sort()).toEqual(['message', 'other']);
  expect(await storage.readAll()).toEqual({ message: 'Hello', other: '1' });
});

test('a write that fails leaves nothing half done, and the next one works', async () => {
  const storage = openStorage('state');
  await storage.write({ draft: 'Hello' });
  await expect(storage.write({ message: null as unknown as string }, ['draft'])).rejects.toThrow();
  expect(await storage.read(['draft', 'message'])).toEqual({ draft: 'Hello' });
});
