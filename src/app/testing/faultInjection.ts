/** Runs random user actions while requests fail, tokens expire, devices go offline and apps are killed. */
import type { RunningBackend } from '@/backend/testing';
import { createTestDevice } from '@/platform/testing/device';
import * as outbox from '@/src/state/outbox';
import { startApp } from './startApp';

/** The same seed repeats the same user actions and faults, but not the exact timing of the requests. */
const SEED = Number(process.env.SEED ?? Math.floor(Math.random() * 1e6));
/** The number of user actions. `bench/outbox.mjs` sets a higher number for a longer test. */
export const CHANGES = Number(process.env.CHANGES ?? 120);

/** A seeded random number generator for the range [0, 1). */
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
const sleep = (milliseconds: number) => new Promise((done) => setTimeout(done, milliseconds));

/** Starts the app on a mock device, with a `kill` method. */
export async function openPhone(backend: RunningBackend, email: string) {
  const device = createTestDevice();
  const user = {
    phone: await startApp({ backend, as: email, device }),
    kills: 0,
    /** Kills the app without flushing its state, and launches it again. */
    async kill() {
      user.phone.stop();
      user.kills += 1;
      user.phone = await startApp({ backend, device });
    },
  };
  return user;
}
type User = Awaited<ReturnType<typeof openPhone>>;

/** Injects one random fault: failing or slow requests, expired tokens, a network change or a killed app. */
async function injectFault(backend: RunningBackend, { phone, kill }: User) {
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

type Scenario<U> = {
  changes: number;
  /** Performs one random user action. */
  act: (user: U) => void;
  /** Runs after each action, to assert on the state that the user would see. */
  look?: (user: U) => void;
  /** Submits the user's failed input again, e.g. a comment or an event. Skips input that is being sent. */
  sendAgain?: (user: U) => void;
};

/** Runs random user actions with random faults, then removes the faults and waits until everything is sent. */
export async function runWithFaults<U extends User>(
  backend: RunningBackend,
  people: readonly U[],
  { changes, act, look, sendAgain }: Scenario<U>,
) {
  for (let done = 0; done < changes; done += 1) {
    const user = oneOf(people);
    act(user);
    if (random() < 0.15) await injectFault(backend, user);
    if (random() < 0.5) await sleep(random() * 30);
    look?.(user);
  }
  const calls = (await backend.received()).length;
  await backend.clear();
  for (const user of people) {
    user.phone.device.connect(true);
    await user.phone.until((state) => !outbox.selectors.hasWaiting(state));
    await user.phone.until((state) => {
      sendAgain?.(user);
      return !outbox.selectors.hasUnsent(state);
    });
    expect(user.phone.sent(outbox.actions.refused)).toEqual([]);
    // Gets a fresh auth token: the injected faults may have expired it, and the test needs it to query the back end.
    const { run, service } = user.phone;
    await run(() => service.renewToken(service.getToken()));
  }
  process.stdout.write(
    `seed ${SEED}: ${changes} changes, ${calls} calls, ${people.map(({ kills }) => kills).join(' + ')} killed apps\n`,
  );
}
