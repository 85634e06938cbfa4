/** Starts the development back end for a test, as a process of its own on a free port. */
import { spawn } from 'node:child_process';
import os from 'node:os';
import path from 'node:path';
import type { Failure, Rule } from './controls.ts';
import { developmentEnvironment } from './environment.ts';
import type { Arrival } from './received.ts';

type Options = {
  /** 0, or nothing, takes a free port. */
  port?: number;
  /** Seconds that an identity token lasts. */
  tokenLifetime?: number;
  /** The folder of a built app to serve too. */
  appFolder?: string;
  /** Off by default: their modal would cover the home screen of every test. */
  hasReleaseNotes?: boolean;
};
type RuleOptions = Pick<Rule, 'times' | 'every'>;

const root = process.cwd();

export async function startBackend({ port = 0, tokenLifetime, appFolder, hasReleaseNotes = false }: Options = {}) {
  const program = spawn(path.join(root, 'node_modules', '.bin', 'node'), [path.join(root, 'backend', 'main.ts')], {
    env: {
      ...process.env,
      // Dozens of test files start one each: the next starts take what this one has compiled.
      NODE_COMPILE_CACHE: path.join(os.tmpdir(), 'lumacrest-compiled'),
      BACKEND_PORT: String(port),
      TEST_CONTROLS: '1',
      RELEASE_NOTES: hasReleaseNotes ? '1' : '0',
      ...(tokenLifetime && { TOKEN_LIFETIME: String(tokenLifetime) }),
      ...(appFolder && { APP_FOLDER: appFolder }),
    },
    // The message channel lets the server end with the test, whatever becomes of it.
    stdio: ['ignore', 'pipe', 'inherit', 'ipc'],
  });
  const ended = new Promise<void>((done) => program.once('exit', () => done()));
  const url = await new Promise<string>((done, fail) => {
    program.once('exit', () => fail(new Error('The back end did not start.')));
    program.stdout!.on('data', (output: Buffer) => {
      const found = /answers at (\S+)/.exec(output.toString());
      if (found) done(found[1]!);
    });
  });

  const control = async (action: string, body?: unknown) => {
    const response = await fetch(`${url}/test-controls/${action}`, {
      method: 'POST',
      body: JSON.stringify(body ?? {}),
    });
    if (!response.ok) throw new Error(`The back end does not know the control "${action}".`);
    return response;
  };

  return {
    url,
    /** The app's settings for this server. */
    environment: developmentEnvironment(url),
    /**
     * Lets the next call of a GraphQL operation (by its name, "*" for any) or of a path ("/oauth/token") fail: as if the
     * network were down, unless told otherwise.
     */
    failNext: (name: string, failure: Failure = 'cut', options: RuleOptions = {}) =>
      control('rule', { name, failure, ...options }),
    delayNext: (name: string, delay: number, options: RuleOptions = {}) => control('rule', { name, delay, ...options }),
    /** The next call is carried out at once, but its answer takes its time. */
    lagNext: (name: string, lag: number, options: RuleOptions = {}) => control('rule', { name, lag, ...options }),
    /** Nobody reaches the server any more, until `clear`. The built app's own files come from it too: a page that is to open meanwhile needs `failNext('*', …)`. */
    refuse: () => control('refuse'),
    /** Sends every empty list as null, and a null entry in every other list, until `clear`. */
    sendNulls: () => control('sendNulls'),
    /** Sends live messages without their `messageId`, until `clear`. */
    omitMessageIds: () => control('omitMessageIds'),
    cutSockets: () => control('cutSockets'),
    /** Colleagues comment on as many documents that somebody may see. */
    comment: (userId: string, count = 1) => control('notify', { userId, count }),
    /** Sends the user one notification of the given type, with a text. */
    notify: (userId: string, type: string) => control('notify', { userId, type }),
    /** Ends all identity tokens that are out; refreshing still works. */
    expireTokens: () => control('expireTokens'),
    /** Takes back all failures and delays, lets calls go on that wait, and forgets what has arrived. */
    clear: () => control('clear'),
    /** Lets a new document come out; gives its id. */
    publish: async (): Promise<string> => ((await (await control('publish')).json()) as { docId: string }).docId,
    /** The operations, usage events, mails and uploads since the start or the last `clear`. */
    received: async (): Promise<Arrival[]> => (await control('received')).json(),
    stop: async () => {
      program.disconnect();
      await ended;
    },
  };
}

export type RunningBackend = Awaited<ReturnType<typeof startBackend>>;

/** One back end for all tests of a file. What a test lets fail ends with it. */
export function shareBackend(options?: Options): RunningBackend {
  const backend = {} as RunningBackend;
  beforeAll(async () => void Object.assign(backend, await startBackend(options)));
  afterEach(async () => void (await backend.clear()));
  afterAll(() => backend.stop());
  return backend;
}
