/**
 * The whole app as a phone draws it, against a running back end: only what a phone's own system does is played. The
 * other tests have stand-ins for `platform/` or run in the browser.
 */
import * as mockSqlite from 'node:sqlite';
import { configure, render, screen, userEvent, waitFor } from '@testing-library/react-native';
import { type RunningBackend, startBackend } from '@/backend/testing';
import { testDevice } from '@/platform/testing/device';
import './testing/timers';

for (const name of Object.keys(testDevice.modules)) jest.unmock(`@/platform/${name}`);

const mockSecrets = new Map<string, string>();
jest.mock('expo-secure-store', () => ({
  getItemAsync: async (key: string) => mockSecrets.get(key) ?? null,
  setItemAsync: async (key: string, text: string) => void mockSecrets.set(key, text),
  deleteItemAsync: async (key: string) => void mockSecrets.delete(key),
}));
jest.mock('expo-sqlite', () => ({
  openDatabaseAsync: async () => {
    const database = new mockSqlite.DatabaseSync(':memory:');
    return {
      execAsync: async (text: string) => database.exec(text),
      getAllAsync: async (text: string, ...values: string[]) => database.prepare(text).all(...values),
      runAsync: async (text: string, ...values: string[]) => database.prepare(text).run(...values),
    };
  },
}));
jest.mock('expo-network', () => ({ getNetworkStateAsync: async () => ({ isConnected: true }), addNetworkStateListener: () => ({ remove() {} }) }));
jest.mock('react-native-safe-area-context', () => jest.requireActual('react-native-safe-area-context/jest/mock').default);

let backend: RunningBackend;
beforeAll(async () => {
  // Without a layout the list of messages complains; it draws its first rows all the same.
  for (const way of ['info', 'warn'] as const) jest.spyOn(console, way).mockImplementation(() => {});
  backend = await startBackend();
  process.env.EXPO_PUBLIC_BACKEND_URL = backend.url;
  configure({ asyncUtilTimeout: 30_000 });
});
afterAll(() => backend.stop());

const user = userEvent.setup();
const press = async (name: string) => user.press((await screen.findAllByRole('button', { name })).at(-1)!);
const pressText = async (text: string) => user.press((await screen.findAllByText(text)).at(-1)!);
/** A page that slides in takes no touch yet. */
const fill = (label: string, text: string) =>
  waitFor(async () => {
    await user.paste(screen.getByLabelText(label), text);
    screen.getByDisplayValue(text);
  });

test('somebody signs in, writes to a colleague, looks into the directory and signs out', async () => {
  const { EnvSelectorScreen } = require('./entry/EnvSelectorScreen') as typeof import('./entry/EnvSelectorScreen');
  await render(<EnvSelectorScreen />);
  await screen.findByText('Welcome to Lumacrest');
  await press('Sign in');
  await fill('E-mail', 'adviser@example.com');
  await fill('Password', 'Lumacrest1!');
  await press('Sign in');

  await user.press((await screen.findAllByText('Theo Trainer'))[0]!);
  await fill('Message', 'Hello from a phone');
  await press('Send');
  await press('Back');
  await screen.findByText('Hello from a phone');

  await press('Open your menu');
  await pressText('Directory');
  await screen.findAllByText(/^Aarav/);
  await press('Back');
  await press('Open your menu');
  // With a message that has not been delivered the app would ask first.
  await pressText('Sign out');
  await screen.findByText('Welcome to Lumacrest');
  await waitFor(() => expect([...mockSecrets.values()].join()).toContain('"idToken":""'));
});
