/**
 * People use the app in bad weather: calls are cut, slow or refused for a moment, answers are lost, tokens end, phones lose
 * the network and apps are killed at any moment. `bench/outbox.mjs` lets it last.
 */
import type { RunningBackend } from '@/backend/testing';
import { createTestDevice } from '@/platform/testing/device';
import * as outbox from '@/src/state/outbox';
import { startApp } from './startApp';

/** What people do, and what goes wrong, comes again with its seed; how calls meet depends on the machine too. */
const SEED = Number(process.env.SEED ?? Math.floor(Math.random() * 1e6));
export const CHANGES = Number(process.env.CHANGES ?? 120);

/** The same numbers for the same seed, from 0 to below 1. */
function createRandom(seed: number) {
  let state = seed;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
}

export const random = createRandom(SEED);
export const oneOf = <T>(list: readonly T[]): T => list[Math.floor(random() * list.length)]!;
const rest = (milliseconds: number) => new Promise((done) => setTimeout(done, milliseconds));

/** A phone whose app can be killed. */
export async function openPhone(backend: RunningBackend, email: string) {
  const device = createTestDevice();
  const user = {
    phone: await startApp({ backend, as: email, device }),
    kills: 0,
    /** Ends the app at this very moment, without a last word, and opens it again. */
    async kill() {
      user.phone.stop();
      user.kills += 1;
      user.phone = await startApp({ backend, device });
    },
  };
  return user;
}
type User = Awaited<ReturnType<typeof openPhone>>;

/** What can go wrong with the next calls, or with the phone. */
async function trouble(backend: RunningBackend, { phone, kill }: User) {
  const [chance, times] = [random(), 1 + Math.floor(random() * 4)];
  if (chance < 0.2) await backend.failNext('*', 'cut', { times });
  else if (chance < 0.4) await backend.failNext('*', 'lost', { times });
  else if (chance < 0.5) await backend.delayNext('*', random() * 800, { times });
  else if (chance < 0.6) await backend.lagNext('*', random() * 800, { times });
  else if (chance < 0.65) await backend.failNext('*', { status: 503 }, { times });
  else if (chance < 0.72) await backend.expireTokens();
  else if (chance < 0.8) phone.device.connect(!phone.device.isConnected);
  else await kill();
}

type Life<U> = {
  changes: number;
  /** Does one of the things that people do. */
  act: (user: U) => void;
  /** Runs after each, to see whether the screen tells the truth. */
  look?: (user: U) => void;
  /** Presses "send" again for all that stands in forms and is not on its way. */
  sendAgain: (user: U) => void;
};

/** Then the weather clears, and everything that waits goes out. */
export async function runWithFaults<U extends User>(
  backend: RunningBackend,
  people: readonly U[],
  { changes, act, look, sendAgain }: Life<U>,
) {
  for (let done = 0; done < changes; done += 1) {
    const user = oneOf(people);
    act(user);
    if (random() < 0.15) await trouble(backend, user);
    if (random() < 0.5) await rest(random() * 30);
    look?.(user);
  }
  const calls = (await backend.received()).length;
  await backend.clear();
  for (const user of people) {
    user.phone.device.connect(true);
    await user.phone.until((state) => !outbox.selectors.hasWaiting(state));
    await user.phone.until((state) => {
      sendAgain(user);
      return !outbox.selectors.hasUnsent(state);
    });
    expect(user.phone.sent(outbox.actions.refused)).toEqual([]);
    // The test itself asks the back end next.
    const { run, service } = user.phone;
    await run(() => service.renewToken(service.getToken()));
  }
  process.stdout.write(
    `seed ${SEED}: ${changes} changes, ${calls} calls, ${people.map(({ kills }) => kills).join(' + ')} killed apps\n`,
  );
}
