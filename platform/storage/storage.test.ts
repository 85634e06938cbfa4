/*
 * Runs the native `openStorage` on Node's built-in SQLite, so that its SQL and transactions are
 * really executed. The mock of `expo-sqlite` delays each statement and can refuse to open a
 * database. The tests use this to check the order of overlapping calls, the rollback and the
 * reopening.
 */
import * as mockSqlite from 'node:sqlite';

/** jest.setup.js mocks `storage`; this test needs the real module. */
const { openStorage } = jest.requireActual<typeof import('./storage')>('./storage');

/** Each mocked SQL statement is faster than the previous one, so concurrent statements finish out of order. */
let mockPause = 20;
let mockIsBusy = false;
jest.mock('expo-sqlite', () => ({
  openDatabaseAsync: async () => {
    if (mockIsBusy) throw new Error('busy');
    // Each opening gets a new, empty database, so the tests share no rows although they use the
    // same name.
    const database = new mockSqlite.DatabaseSync(':memory:');
    const late = async <T>(run: () => T) => {
      // Opening takes two statements, which wait 10 and 5 ms; the first write then waits 2.5 ms.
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

test('concurrent storage writes and removals take effect in the order of the calls', async () => {
  const storage = openStorage('state');
  const changes = [
    storage.write({ draft: 'H', other: '1' }),
    storage.write({ draft: 'Hel' }),
    storage.write({ draft: 'Hello' }),
  ];
  // With a key to remove, the write runs as a transaction of several statements, unlike the three
  // before it.
  changes.push(storage.write({ message: 'Hello' }, ['draft']));
  // The writes are deliberately not awaited first: the read has to queue behind them.
  expect(await storage.read(['draft', 'message', 'other'])).toEqual({ message: 'Hello', other: '1' });
  await Promise.all(changes);
  expect((await storage.keys()).sort()).toEqual(['message', 'other']);
  expect(await storage.readAll()).toEqual({ message: 'Hello', other: '1' });
});

test('a failed write is rolled back, and the storage stays usable', async () => {
  const storage = openStorage('state');
  await storage.write({ draft: 'Hello' });
  // The null violates `NOT NULL`, so the insert fails after `BEGIN`. Without the rollback, the
  // transaction would stay open and disturb later operations.
  await expect(storage.write({ message: null as unknown as string }, ['draft'])).rejects.toThrow();
  expect(await storage.read(['draft', 'message'])).toEqual({ draft: 'Hello' });
});

test('storage that could not be opened is opened again by the next operation', async () => {
  const storage = openStorage('state');
  // Setting this after `openStorage` is early enough, because the database is opened only by the
  // first operation.
  mockIsBusy = true;
  await expect(storage.readAll()).rejects.toThrow('busy');
  mockIsBusy = false;
  // Uses the same `storage` object, which would reject again if it had remembered the failed
  // opening.
  expect(await storage.readAll()).toEqual({});
});
