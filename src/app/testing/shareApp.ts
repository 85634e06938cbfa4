import type { RunningBackend } from '@/backend/testing';
import { type RunningApp, startApp } from './startApp';

/** One user's app for all tests of a file: the adviser's, unless told otherwise. */
export function shareApp(backend: RunningBackend, as = 'adviser@example.com'): RunningApp {
  const app = {} as RunningApp;
  beforeAll(async () => void Object.assign(app, await startApp({ backend, as })));
  return app;
}
