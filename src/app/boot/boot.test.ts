import { type RunningBackend, startBackend } from '@/backend/testing';
import * as auth from '@/features/auth/data/auth';
import * as me from '@/features/people/data/me';
import { startApp } from '@/src/app/testing/startApp';

let backend: RunningBackend;
beforeAll(async () => {
  backend = await startBackend();
});
afterAll(() => backend.stop());

test('a signed-in user arrives in the app', async () => {
  const app = await startApp({ backend, as: 'adviser@example.com' });
  expect(app.read(me.selectors.userId)).toBeTruthy();
  expect(app.read(auth.selectors.logged)).toBe(true);
  app.stop();
});
