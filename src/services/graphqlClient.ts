import { type Client, createClient } from 'graphql-ws/client';
import { parseJson } from '@/src/core/parseJson';
import { withTimeLimit } from '@/src/core/withTimeLimit';
import { normalizeResponse } from './normalizeResponse';

/** A failed GraphQL request. Carries only the message and no request data, because errors may be logged. */
export class GraphQLCallError extends Error {}

/** The error message of a request that got no response. */
export const NETWORK_FAILURE = 'Network request failed';
const NO_ANSWER = 'The back end answered with status';
/**
 * Errors that don't mean that the back end rejected the request: no network, a captive portal or gateway page, an
 * expired token, a sign-out.
 */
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
/** Matches HTTP 400 and 413, for which a retry can never succeed. */
const IMPOSSIBLE = new RegExp(`${NO_ANSWER} (400|413)$`);

/** The error message for a response that is not a GraphQL result. `isRejection` reads the status from it. */
export const strangeAnswer = (status: number) => `${NO_ANSWER} ${status}`;

/**
 * Whether an error is a permanent rejection; after any other error a retry may succeed. A request that its saga
 * abandoned has no error and counts as rejected.
 */
export const isRefusal = (error = '') => IMPOSSIBLE.test(error) || !PASSING.some((known) => error.includes(known));

/** GraphQL variables. A file must be a `Blob`; a native file URI is not uploaded. */
export type Variables = Readonly<Record<string, unknown>>;
type Answer = { data?: unknown; errors?: readonly { message: string }[] };

/** A request that takes longer fails as a network failure. */
const PATIENCE = 30_000;
/** The interval between WebSocket pings, and the time that the back end has to answer one. */
const KEEP_ALIVE = 20_000;
const ANSWER_TIME = 5000;
/**
 * The delay before restarting a subscription that the back end ended. Doubles after each rejection, because an older
 * back end may not support the subscription at all.
 */
const RESTART_DELAY = 5000;
const LONGEST_DELAY = 1_800_000;
/** A restarted subscription counts as connected if it is not rejected within this time. */
const REFUSAL_TIME = 1000;

/** Replaces each file in the variables with null and collects it under its path, for a multipart upload. */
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

/**
 * The GraphQL transport: queries and mutations over HTTP, subscriptions over one WebSocket. `authorization` is read for
 * each request and connection.
 */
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
  /** True after an intentional disconnect, so that the first reconnect skips the backoff. */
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
      // Losing the network does not close the socket, so it is terminated when a ping goes unanswered.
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

  /** Sends a query or mutation. `change` is the idempotency key by which the back end recognizes a retry. */
  async function send(query: string, variables: Variables, change = ''): Promise<unknown> {
    const body = requestBody(query, variables);
    // Uploads have no timeout, because a large file can take long.
    const request =
      typeof body === 'string' ? withTimeLimit(PATIENCE, (signal) => post(body, change, signal)) : post(body, change);
    const { status, text } = await request.catch(() => {
      throw new GraphQLCallError(NETWORK_FAILURE);
    });
    const answer = parseJson<Answer>(text, {});
    if (answer.errors?.length) throw new GraphQLCallError(messagesOf(answer.errors));
    // A gateway in front of an unavailable back end responds too, often with JSON of its own.
    if (!answer.data) throw new GraphQLCallError(strangeAnswer(status));
    normalizeResponse(query, answer.data);
    return answer.data;
  }

  /**
   * Calls `onEvent` with every event until the returned function is called. Resubscribes after a disconnect or
   * rejection.
   */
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

  /** Drops the WebSocket. Active subscriptions reconnect immediately with the current authorization. */
  function reconnect() {
    isRenewing = hasConnection;
    socket.terminate();
    stopWaiting();
  }

  /** Calls `listener` whenever subscriptions resume, so that it can fetch the events it missed. */
  function onConnected(listener: () => void): () => void {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  }

  return { send, subscribe, reconnect, onConnected, isConnected: () => hasConnection };
}

export type GraphQLClient = ReturnType<typeof createGraphQLClient>;
