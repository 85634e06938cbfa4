/** Starts the development back end for a test, in a child process. */
import { spawn } from 'node:child_process';
import os from 'node:os';
import path from 'node:path';
import { setTimeout as pause } from 'node:timers/promises';
import type { Failure, Rule } from './controls.ts';
import { developmentEnvironment } from './environment.ts';
import type { LoggedRequest } from './requestLog.ts';

type Options = {
  /** The port to listen on. Defaults to 0, which picks a free one. */
  port?: number;
  /** How long an ID token is valid, in seconds. */
  tokenLifetime?: number;
  /** The folder of a web build of the app, to serve along with the API. */
  appFolder?: string;
  /** Off by default, because the release notes modal would cover the home screen in every test. */
  hasReleaseNotes?: boolean;
};
type RuleOptions = Pick<Rule, 'times' | 'every'>;

const root = process.cwd();

/** Polls until the condition is truthy, and returns its value. On timeout, throws an error with the condition's code. */
export async function until<T>(
  condition: () => T | Promise<T>,
  { timeout = 60_000, interval = 50, code = String(condition) } = {},
): Promise<Exclude<T, false | null | undefined>> {
  const end = Date.now() + timeout;
  for (;;) {
    const value = await condition();
    if (value) return value as Exclude<T, false | null | undefined>;
    if (Date.now() > end) throw new Error(`timed out waiting for ${code}`);
    await pause(interval);
  }
}

export async function startBackend({ port = 0, tokenLifetime, appFolder, hasReleaseNotes = false }: Options = {}) {
  const program = spawn(path.join(root, 'node_modules/node/bin/node'), [path.join(root, 'backend/main.ts')], {
    env: {
      ...process.env,
      // Dozens of test files each start a server; a shared compile cache speeds up their start.
      NODE_COMPILE_CACHE: path.join(os.tmpdir(), 'lumacrest-compiled'),
      BACKEND_PORT: String(port),
      TEST_CONTROLS: '1',
      RELEASE_NOTES: hasReleaseNotes ? '1' : '0',
      ...(tokenLifetime && { TOKEN_LIFETIME: String(tokenLifetime) }),
      ...(appFolder && { APP_FOLDER: appFolder }),
    },
    // The IPC channel makes the server exit when the test process ends, even if it crashes.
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
    if (!response.ok) throw new Error(`Unknown test control "${action}".`);
    return response;
  };

  const received = async (): Promise<LoggedRequest[]> => (await control('received')).json();

  return {
    url,
    /** The app's environment settings for this server. */
    environment: developmentEnvironment(url),
    /** Makes the next request fail. `name` is a GraphQL operation, "*" for any, or a path such as "/oauth/token". */
    failNext: (name: string, failure: Failure = 'cut', options: RuleOptions = {}) =>
      control('rule', { name, failure, ...options }),
    delayNext: (name: string, delay: number, options: RuleOptions = {}) => control('rule', { name, delay, ...options }),
    /** Executes the next matching request at once, but delays its response by `lag` milliseconds. */
    lagNext: (name: string, lag: number, options: RuleOptions = {}) => control('rule', { name, lag, ...options }),
    /** Makes the server unreachable, so the web app cannot load. To fail GraphQL only, use `failNext('*', …)`. */
    makeUnreachable: () => control('refuse'),
    /** Makes the server send null for empty lists, and add a null entry to all other lists. */
    sendNulls: () => control('sendNulls'),
    /** Leaves out the `messageId` of chat messages that arrive over the WebSocket. */
    omitMessageIds: () => control('omitMessageIds'),
    /** Makes the server post a repeated chat message twice. By default, it ignores a second post with the same id. */
    duplicateMessages: () => control('duplicateMessages'),
    cutSockets: () => control('cutSockets'),
    /** Sends the user `count` comment notifications. */
    comment: (userId: string, count = 1) => control('notify', { userId, count }),
    /** Sends the user one notification of the given type, with a sample text as its body. */
    notify: (userId: string, type: string) => control('notify', { userId, type }),
    /** Expires all ID tokens issued so far. Token refresh still works. */
    expireTokens: () => control('expireTokens'),
    /** Removes all injected failures and delays, releases delayed requests and clears the request log. */
    clear: () => control('clear'),
    /** Immediately publishes the next document that is scheduled for a future date, and returns its id. */
    publish: async (): Promise<string> => ((await (await control('publish')).json()) as { docId: string }).docId,
    /** The operations, usage events, e-mails and uploads received since the start or the last `clear`. */
    received,
    /** Waits until the server has received this GraphQL operation since the start or the last `clear`. */
    untilReceived: (operation: string) =>
      until(async () => (await received()).some(({ name }) => name === operation), { code: operation }),
    stop: async () => {
      program.disconnect();
      await ended;
    },
  };
}

export type RunningBackend = Awaited<ReturnType<typeof startBackend>>;

/** Starts one back end for all tests of a file. Injected faults are cleared after each test. */
export function shareBackend(options?: Options): RunningBackend {
  const backend = {} as RunningBackend;
  beforeAll(async () => void Object.assign(backend, await startBackend(options)));
  afterEach(async () => void (await backend.clear()));
  afterAll(() => backend.stop());
  return backend;
}
