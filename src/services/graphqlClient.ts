import { type Client, createClient } from 'graphql-ws/client';
import { parseJson } from '@/src/core/parseJson';
import { withTimeLimit } from '@/src/core/withTimeLimit';
import { normalizeResponse } from './normalizeResponse';

/** What went wrong, and nothing of the request: errors may be logged. */
export class GraphQLCallError extends Error {}

/** The message of a call that never reached the back end. */
export const NETWORK_FAILURE = 'Network request failed';
const NO_ANSWER = 'The back end answered with status';
/** What says nothing about the call itself: no network, the page of a hotel or a gateway, a token that has ended, a user who has gone. */
const PASSING = [
  NETWORK_FAILURE,
  NO_ANSWER,
  'jwt expired',
  'no Token Found',
  'too many atemps',
  'signed out',
  'invalid signature',
  'Authentication error',
];
/** The statuses of a call that no gateway will ever let through. */
const IMPOSSIBLE = new RegExp(`${NO_ANSWER} (400|413)$`);

/** What an answer says that is none of the back end's own; the number tells whether another try makes sense. */
export const strangeAnswer = (status: number) => `${NO_ANSWER} ${status}`;

/** Whether a failed call was turned down for good; any other may succeed later. One that its task has given up has no error. */
export const isRefusal = (error = '') => IMPOSSIBLE.test(error) || !PASSING.some((known) => error.includes(known));

/** A file among them is a `Blob`; others, such as a phone's file addresses, do not travel. */
export type Variables = Readonly<Record<string, unknown>>;
type Answer = { data?: unknown; errors?: readonly { message: string }[] };

/** Milliseconds that a call may take; after them it counts as one that never reached the back end. */
const PATIENCE = 30_000;
/** Milliseconds between two signs of life on the live connection, and those that the back end has to answer one. */
const KEEP_ALIVE = 20_000;
const ANSWER_TIME = 5000;
/** Milliseconds until a stream that the back end has ended is asked for again; twice as long after each refusal, for an older back end may not know it. */
const RESTART_DELAY = 5000;
const LONGEST_DELAY = 1_800_000;
/** Milliseconds in which a refusal arrives. */
const REFUSAL_TIME = 1000;

/** Takes the files out of the variables: they travel beside the text, each under its path in it. */
function liftFiles(value: unknown, path: string, files: Map<string, Blob>): unknown {
  if (value instanceof Blob) {
    files.set(path, value);
    return null;
  }
  if (Array.isArray(value)) return value.map((item, index) => liftFiles(item, `${path}.${index}`, files));
  if (typeof value !== 'object' || value === null) return value;
  return Object.fromEntries(
    Object.entries(value).map(([key, item]) => [key, liftFiles(item, `${path}.${key}`, files)]),
  );
}

function requestBody(query: string, variables: Variables): string | FormData {
  const files = new Map<string, Blob>();
  const operations = JSON.stringify({ query, variables: liftFiles(variables, 'variables', files) });
  if (files.size === 0) return operations;
  const form = new FormData();
  form.append('operations', operations);
  form.append('map', JSON.stringify(Object.fromEntries([...files.keys()].map((path, index) => [index, [path]]))));
  [...files.values()].forEach((file, index) => form.append(String(index), file));
  return form;
}

const messagesOf = (errors: Answer['errors']) => (errors ?? []).map(({ message }) => message).join('\n');

/** The wire: operations over HTTP, live events over one WebSocket. `authorization` is read for each request and connection. */
export function createGraphQLClient({
  graph,
  graphWs,
  authorization,
}: {
  graph: string;
  graphWs: string;
  authorization: () => string;
}) {
  const listeners = new Set<() => void>();
  const tellConnected = () => listeners.forEach((listener) => listener());
  let hasConnection = false;
  let stopWaiting = () => {};
  /** True until the first try of a connection that the app itself has dropped. */
  let isRenewing = false;
  let silence: ReturnType<typeof setTimeout> | undefined;
  const socket: Client = createClient({
    url: graphWs,
    connectionParams: () => ({ Authorization: authorization() }),
    lazy: true,
    keepAlive: KEEP_ALIVE,
    retryAttempts: Number.POSITIVE_INFINITY,
    shouldRetry: () => true,
    retryWait: (retries) =>
      new Promise((done) => {
        const timer = setTimeout(
          done,
          isRenewing ? 0 : Math.min(30_000, 500 * 2 ** retries) * (0.5 + Math.random() / 2),
        );
        isRenewing = false;
        stopWaiting = () => {
          clearTimeout(timer);
          done();
        };
      }),
    on: {
      connected: () => {
        hasConnection = true;
        tellConnected();
      },
      // A network that is gone closes no connection: one that does not answer is given up.
      ping: (isReceived) => {
        if (!isReceived) silence = setTimeout(() => socket.terminate(), ANSWER_TIME);
      },
      pong: (isReceived) => {
        if (isReceived) clearTimeout(silence);
      },
      closed: () => {
        hasConnection = false;
        clearTimeout(silence);
      },
    },
  });

  async function post(body: string | FormData, change: string, signal?: AbortSignal) {
    const headers: Record<string, string> = { accept: 'application/json', Authorization: authorization() };
    if (change) headers['x-change'] = change;
    if (typeof body === 'string') headers['content-type'] = 'application/json';
    const response = await fetch(graph, { method: 'POST', body, headers, signal });
    return { status: response.status, text: await response.text() };
  }

  /** `change` names what the call changes, so that the back end can tell a repeated call from a new one. */
  async function send(query: string, variables: Variables, change = ''): Promise<unknown> {
    const body = requestBody(query, variables);
    // A large file may take its time.
    const request =
      typeof body === 'string' ? withTimeLimit(PATIENCE, (signal) => post(body, change, signal)) : post(body, change);
    const { status, text } = await request.catch(() => {
      throw new GraphQLCallError(NETWORK_FAILURE);
    });
    const answer = parseJson<Answer>(text, {});
    if (answer.errors?.length) throw new GraphQLCallError(messagesOf(answer.errors));
    // What stands in front of a back end that is out of order answers too, often with a JSON text of its own.
    if (!answer.data) throw new GraphQLCallError(strangeAnswer(status));
    normalizeResponse(query, answer.data);
    return answer.data;
  }

  /** Calls `onEvent` with every event until the returned function is called; survives a lost connection and a refusal. */
  function subscribe(query: string, onEvent: (event: Answer) => void, onError: (message: string) => void): () => void {
    let isWanted = true;
    let stop = () => {};
    let timer: ReturnType<typeof setTimeout> | undefined;
    let refusals = 0;
    function startAgain() {
      clearTimeout(timer);
      if (isWanted) timer = setTimeout(restart, Math.min(RESTART_DELAY * 2 ** refusals, LONGEST_DELAY));
    }
    function restart() {
      timer = setTimeout(tellConnected, REFUSAL_TIME);
      start();
    }
    function start() {
      stop = socket.subscribe(
        { query },
        {
          next: (event) => {
            refusals = 0;
            normalizeResponse(query, event.data);
            onEvent(event as Answer);
          },
          error: (error) => {
            const message = Array.isArray(error) ? messagesOf(error) : NETWORK_FAILURE;
            onError(message);
            startAgain();
            if (isRefusal(message)) refusals += 1;
          },
          complete: startAgain,
        },
      );
    }
    start();
    return () => {
      isWanted = false;
      clearTimeout(timer);
      stop();
    };
  }

  /** Drops the connection; what is subscribed comes back at once on a new one, with fresh authorization. */
  function reconnect() {
    isRenewing = hasConnection;
    socket.terminate();
    stopWaiting();
  }

  /** Tells each time live events begin to come again, so that what was missed meanwhile can be fetched. */
  function onConnected(listener: () => void): () => void {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  }

  return { send, subscribe, reconnect, onConnected, isConnected: () => hasConnection };
}

export type GraphQLClient = ReturnType<typeof createGraphQLClient>;
