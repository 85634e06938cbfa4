import { type Client, createClient } from 'graphql-ws/client';
import { type Failure, fail, notYet } from '@/src/core/callResult';
import { parseJson, toWellFormed } from '@/src/core/parseJson';
import { withTimeout } from '@/src/core/withTimeout';
import { normalizeResponse } from './normalizeResponse';

/** A failed GraphQL request. Carries only the message and no request data, because errors may be logged. */
export class GraphQLCallError extends Error {
  constructor(readonly failure: Failure) {
    super(failure.error);
  }
}

/** The error message of a request that got no response. */
export const NETWORK_FAILURE = 'Network request failed';
/** The back end's errors about the token. With a new one, the same request may succeed. */
const TOKEN_ERROR = /jwt expired|no Token Found|invalid signature|Authentication error/;
/** Statuses that reject a request, and those that say nothing about it: an expired token, a slow line, much load. */
const [PERMANENT, TEMPORARY] = [new Set([400, 413]), new Set([401, 408, 425, 429])];

function triesFor(status: number): number | undefined {
  if (PERMANENT.has(status)) return undefined;
  // The request may crash the back end, now and always.
  if (status === 500) return 10;
  // A Wi-Fi login page may answer with 403 too.
  return status >= 400 && status < 500 && !TEMPORARY.has(status) ? 3 : Infinity;
}

/** The failure for a response that is not a GraphQL result. */
export const statusFailure = (status: number): Failure => ({
  ok: false,
  error: `The back end answered with status ${status}`,
  retry: triesFor(status),
});

/** GraphQL variables. A file must be a `Blob`; a native file URI is not uploaded. */
export type Variables = Readonly<Record<string, unknown>>;
type GraphQLResponse = { data?: unknown; errors?: readonly { message: string }[] };

/** A request that takes longer fails as a network failure. */
const REQUEST_TIMEOUT_MS = 30_000;
/** How often to ping the back end over the WebSocket, to notice a lost connection. */
const PING_INTERVAL_MS = 20_000;
const PONG_TIMEOUT_MS = 5000;
/** The delay before restarting an ended subscription. Doubles each time the back end rejects the subscription. */
const RESUBSCRIBE_DELAY_MS = 5000;
const MAX_RESUBSCRIBE_DELAY_MS = 1_800_000;
/** The back end does not confirm subscriptions. Without a rejection within this time, the subscription is active. */
const REJECTION_WAIT_MS = 1000;

/** Replaces each file in the variables with null and collects it under its path, for a multipart upload. */
function extractFiles(value: unknown, path: string, files: Map<string, Blob>): unknown {
  if (value instanceof Blob) {
    files.set(path, value);
    return null;
  }
  if (Array.isArray(value)) return value.map((item, index) => extractFiles(item, `${path}.${index}`, files));
  if (typeof value !== 'object' || value === null) return value;
  return Object.fromEntries(
    Object.entries(value).map(([key, item]) => [key, extractFiles(item, `${path}.${key}`, files)]),
  );
}

function requestBody(query: string, variables: Variables): string | FormData {
  const files = new Map<string, Blob>();
  const operations = JSON.stringify({ query, variables: extractFiles(variables, 'variables', files) });
  if (files.size === 0) return operations;
  const form = new FormData();
  form.append('operations', operations);
  form.append('map', JSON.stringify(Object.fromEntries([...files.keys()].map((path, index) => [index, [path]]))));
  [...files.values()].forEach((file, index) => form.append(String(index), file));
  return form;
}

function failureOf(errors: readonly { message: string }[]): Failure {
  const message = errors.map((each) => each.message).join('\n');
  return TOKEN_ERROR.test(message) ? notYet(message) : fail(message);
}

/** Sends queries and mutations over HTTP, and subscriptions over one WebSocket. */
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
  const notifyConnected = () => listeners.forEach((listener) => listener());
  let hasConnection = false;
  let stopWaiting = () => {};
  /** True if `reconnect` closed the WebSocket on purpose. The next connection attempt then starts at once. */
  let isRenewing = false;
  let pongTimer: ReturnType<typeof setTimeout> | undefined;
  const socket: Client = createClient({
    url: graphWs,
    connectionParams: () => ({ Authorization: authorization() }),
    jsonMessageReviver: toWellFormed,
    lazy: true,
    keepAlive: PING_INTERVAL_MS,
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
        notifyConnected();
      },
      // Close the socket if the back end does not answer a ping. Without a network, the socket would stay open.
      ping: (isReceived) => {
        if (!isReceived) pongTimer = setTimeout(() => socket.terminate(), PONG_TIMEOUT_MS);
      },
      pong: (isReceived) => {
        if (isReceived) clearTimeout(pongTimer);
      },
      closed: () => {
        hasConnection = false;
        clearTimeout(pongTimer);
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
      typeof body === 'string'
        ? withTimeout(REQUEST_TIMEOUT_MS, (signal) => post(body, change, signal))
        : post(body, change);
    const { status, text } = await request.catch(() => {
      throw new GraphQLCallError(notYet(NETWORK_FAILURE));
    });
    const answer = parseJson<GraphQLResponse>(text, {});
    if (answer.errors?.length) throw new GraphQLCallError(failureOf(answer.errors));
    // If the back end is down, its gateway may answer with its own JSON, which has no `data`.
    if (!answer.data) throw new GraphQLCallError(statusFailure(status));
    normalizeResponse(query, answer.data);
    return answer.data;
  }

  /** Calls `onEvent` for every event, also after a reconnect, until the returned function is called. */
  function subscribe(
    query: string,
    onEvent: (event: GraphQLResponse) => void,
    onError: (message: string) => void,
  ): () => void {
    let isWanted = true;
    let stop = () => {};
    let timer: ReturnType<typeof setTimeout> | undefined;
    let rejections = 0;
    function startAgain() {
      clearTimeout(timer);
      if (isWanted)
        timer = setTimeout(restart, Math.min(RESUBSCRIBE_DELAY_MS * 2 ** rejections, MAX_RESUBSCRIBE_DELAY_MS));
    }
    function restart() {
      timer = setTimeout(notifyConnected, REJECTION_WAIT_MS);
      start();
    }
    function start() {
      stop = socket.subscribe(
        { query },
        {
          next: (event) => {
            rejections = 0;
            normalizeResponse(query, event.data);
            onEvent(event as GraphQLResponse);
          },
          error: (error) => {
            const failure = Array.isArray(error) ? failureOf(error) : notYet(NETWORK_FAILURE);
            onError(failure.error);
            startAgain();
            if (!failure.retry) rejections += 1;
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
