import { type RunningBackend, startBackend } from '@/backend/testing';
import { type RunningApp, startApp } from './startApp';

/** One back end, and the adviser's app against it, for all tests of a file. What a test lets fail ends with it. */
export function shareApp(take: (backend: RunningBackend, alice: RunningApp) => void) {
  let backend: RunningBackend;
  let alice: RunningApp;
  beforeAll(async () => {
    backend = await startBackend();
    alice = await startApp({ backend, as: 'adviser@example.com' });
    take(backend, alice);
  });
  afterEach(() => backend.clear());
  afterAll(async () => {
    alice.stop();
    await backend.stop();
  });
}
