import type { RunningBackend } from '@/backend/testing';
import { type RunningApp, startApp } from './startApp';

/** Starts one signed-in app that all tests of a file share. It signs in as adviser@example.com by default. */
export function shareApp(backend: RunningBackend, as = 'adviser@example.com'): RunningApp {
  const app = {} as RunningApp;
  beforeAll(async () => void Object.assign(app, await startApp({ backend, as })));
  return app;
}
