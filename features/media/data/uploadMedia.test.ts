import { runSaga } from 'redux-saga';
import * as auth from '@/features/auth/data/auth';
import * as me from '@/features/people/data/me';
import { upload } from '@/platform/files/upload';
import { AuthService } from '@/src/services/AuthService';
import { uploadMedia } from './uploadMedia';

jest.mock('@/platform/files/upload', () => ({ upload: jest.fn() }));

test('cancels an upload after a minute without progress, regardless of its total duration', async () => {
  jest.useFakeTimers();
  const cancel = jest.fn();
  let onProgress!: (sent: number, total: number) => void;
  jest.mocked(upload).mockImplementation((request) => {
    onProgress = request.onProgress;
    return { response: new Promise(() => {}), cancel };
  });
  AuthService.setService({ getToken: () => 'Bearer x' } as never);
  const getState = () => ({ auth: auth.initialState, me: me.initialState });
  const task = runSaga({ getState, dispatch: () => {} }, uploadMedia, { media: { uri: 'file:///film.mp4' } });

  for (const percent of [10, 11, 12]) {
    await jest.advanceTimersByTimeAsync(50_000);
    onProgress(percent, 100);
  }
  await jest.advanceTimersByTimeAsync(50_000);
  expect([task.isRunning(), cancel.mock.calls.length]).toEqual([true, 0]);
  await jest.advanceTimersByTimeAsync(15_000);
  expect([task.isRunning(), task.result(), cancel.mock.calls.length]).toEqual([false, undefined, 1]);
  jest.useRealTimers();
});
