/*
 * Runs the saga on a plain object instead of a real store, to check that a request started offline
 * is repeated.
 */
import { runSaga } from 'redux-saga';
import { fail, success } from '@/src/core/callResult';
import { whenOnline } from './whenOnline';

test('repeats a request that was sent offline, even if it fails only after the network has returned', async () => {
  const state = { network: { isConnected: false } };
  const responses = [fail('timeout'), success('tags')];
  const request = function* () {
    // The network returns during the first request. The saga then sees a connection after the
    // failure and repeats at once, without waiting for `networkIsOnline`, which nothing here
    // dispatches.
    state.network.isConnected = true;
    return responses.shift()!;
  };
  const result = await runSaga({ getState: () => state }, whenOnline<string>, request).toPromise();
  expect(result).toEqual(success('tags'));
});
