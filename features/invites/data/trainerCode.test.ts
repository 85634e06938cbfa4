import { shareBackend } from '@/backend/testing';
import { startApp } from '@/src/app/testing/startApp';
import * as app from '@/src/state/app';
import { actions, CREATE_CODE, selectors } from './trainerCode';

const backend = shareBackend();

test('does not show a new invite code that arrives after the user has left the screen that requested it', async () => {
  const theo = await startApp({ backend, as: 'trainer@example.com' });
  const make = () => theo.dispatch(actions.createTrainerCode({ lang: 'en', tags: [], endDate: null }));
  await backend.lagNext('createTrainerCode', 300);
  make();
  theo.dispatch(actions.clearTrainerCode());
  await theo.until((state) => app.selectors.request(state, CREATE_CODE).success && selectors.inviteCodes(state));
  expect(theo.read(selectors.code)).toBeNull();

  make();
  await theo.until(selectors.code);
});
