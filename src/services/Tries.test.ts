import { AuthService } from './AuthService';
import { statusFailure } from './graphqlClient';
import { Tries } from './Tries';

test.each([
  [400, 1],
  [403, 3],
  [500, 10],
  [401, Infinity],
  [503, Infinity],
])('status %i is final at try %d, but only if the back end answers other requests', (status, last) => {
  const service = { lastSuccessAt: 0 };
  jest.spyOn(AuthService, 'getService').mockReturnValue(service as never);
  const [tries, failure] = [new Tries(), statusFailure(status)];
  for (let count = 1; count < Math.min(last, 20); count += 1) {
    expect(tries.isFinal(failure)).toBe(false);
    tries.add(failure);
  }
  expect(tries.isFinal(failure)).toBe(last === 1);
  service.lastSuccessAt = Date.now() + 1;
  expect(tries.isFinal(failure)).toBe(last < Infinity);
});
