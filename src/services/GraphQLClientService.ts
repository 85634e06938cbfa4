import * as auth from '@/features/auth/data/auth';
import * as grants from '@/features/people/data/grants';
import { type CallResult, fail, success } from '@/src/core/callResult';
import { AppConstants } from '@/src/core/constants';
import { parseJson } from '@/src/core/parseJson';
import { call, delay, put, race, select, take } from '@/src/core/tasks/effects';
import { ask } from '@/src/core/tasks/requests';
import type { Steps } from '@/src/core/tasks/watch';
import * as app from '@/src/state/app';
import * as i18nState from '@/src/state/i18nState';
import type { Document } from './graphql';
import { createGraphQLClient, type GraphQLClient, NETWORK_FAILURE, type Variables } from './graphqlClient';

type Method = 'query' | 'mutate';
type LiveEvent = { data?: unknown };
type Stream = { query: string; callback: (event: LiveEvent) => void; stop: () => void };
type GetState = () => Parameters<typeof auth.selectors.authorization>[0];

const MAX_ATTEMPTS = 10;
const NETWORK_RETRIES = 3;

/** Variables as a developer may see them: whatever is named like a password is hidden, at any depth. */
export function maskVariables(variables: Variables): string {
  return JSON.stringify(variables, (name, value: unknown) => (/password/i.test(name) ? '***' : value), 2);
}

/** The line of a document that names its operation. */
const operationLine = (document: string) =>
  document
    .split('\n')
    .find((line) => /^\s*(query|mutation|subscription)\b/.test(line))
    ?.trim() ?? '';

/** The app's one road to the back end. Its calls are steps of the task that makes them and never throw for an expected failure. */
export class GraphQLClientService {
  private readonly client: GraphQLClient;
  private readonly streams = new Map<string, Stream>();
  private readonly getState: GetState;

  constructor(graph: string, graphWs: string, getState: GetState) {
    this.getState = getState;
    this.client = createGraphQLClient({ graph, graphWs, authorization: () => this.getToken() });
  }

  /** The authorization of every request: the token type, a blank and the identity token. */
  getToken(): string {
    return auth.selectors.authorization(this.getState());
  }

  /** Reads; repeated after a lost connection. */
  query<Data, V extends Variables>(document: Document<Data, V>, variables: V = {} as V): Steps<CallResult<Data>> {
    return this.graph('query', String(document), variables, 0) as Steps<CallResult<Data>>;
  }

  /** Writes; never repeated after a lost connection. */
  mutate<Data, V extends Variables>(document: Document<Data, V>, variables: V = {} as V): Steps<CallResult<Data>> {
    return this.graph('mutate', String(document), variables, 0) as Steps<CallResult<Data>>;
  }

  private *graph(method: Method, document: string, variables: Variables, attempt: number): Steps<CallResult> {
    if (yield* select(app.selectors.isPaused)) yield* take(app.actions.appResume);
    if (attempt > MAX_ATTEMPTS) return fail('too many atemps');
    const sentToken = this.getToken();
    try {
      return success(yield* call(this.client.send, document, variables));
    } catch (error) {
      const message = error instanceof Error ? error.message : String(error);
      if (yield* this.isWorthRepeating(message, method, attempt)) return yield* this.graph(method, document, variables, attempt + 1);
      yield* this.report(message, method, document, variables, sentToken);
      return fail(message);
    }
  }

  /** Whether the call may succeed now; waits for a fresh token where that is what it takes. */
  private *isWorthRepeating(message: string, method: Method, attempt: number): Steps<boolean> {
    if (message.includes('jwt expired')) return yield* this.waitForToken();
    if (message.includes('no Token Found')) return auth.selectors.token(this.getState()).idToken !== '';
    return message.includes(NETWORK_FAILURE) && method === 'query' && attempt < NETWORK_RETRIES;
  }

  /** False when the user signs out meanwhile: the next user's token must not carry this user's call. */
  private *waitForToken(): Steps<boolean> {
    const { changeTokenSuccess, refreshTokenSuccess, checkTokenSuccess, checkToken } = auth.actions;
    const answer = yield* race({
      token: call(function* () {
        const [token] = yield* ask(checkToken(), [[changeTokenSuccess, refreshTokenSuccess, checkTokenSuccess]]);
        return token;
      }),
      signedOut: take(app.actions.logout),
    });
    return !answer.signedOut;
  }

  private *report(message: string, method: Method, document: string, variables: Variables, sentToken: string): Steps {
    if (message.includes('jwt expired') || message.includes('no Token Found')) return;
    if (message.includes('invalid signature') || message.includes('Authentication error')) {
      const isStillSignedIn = sentToken.trim() !== '' && sentToken === this.getToken();
      if (isStillSignedIn) yield* put(app.actions.logout(`Authentication error: ${message}`));
      return;
    }
    const isDeveloper = yield* select(grants.selectors.hasGrant, 'devNurv');
    if (message.includes(NETWORK_FAILURE)) {
      yield* put(app.actions.setBannerConfig({ type: 'normal', text: 'no_internet_access' }));
      return;
    }
    const kind = method === 'query' ? 'query' : 'mutation';
    const details = `GQL ${kind} error\nmessage : ${message}\nparams: ${maskVariables(variables)}\nmethod : ${operationLine(document)}`;
    yield* put(app.actions.setBannerConfig({ type: 'info', text: isDeveloper ? details : 'oops! something went wrong' }));
  }

  /** One of the localized JSON documents. A missing one is missing for good; other failures are tried again. */
  *localizedStaticAsset<T = unknown>(name: string, lang?: string, attempt = 0): Steps<CallResult<T>> {
    if (attempt > MAX_ATTEMPTS) return fail('Too many atemps');
    const language = lang ?? (yield* select(i18nState.selectors.lang));
    const address = `${AppConstants.STATIC_ASSETS}${name}/${language}.json?timestamp=${Date.now()}`;
    const response = yield* call(() => fetch(address, { headers: { 'Content-Type': 'application/json' } }).catch(() => undefined));
    if (response?.status === 404) return fail(`Static asset not found at ${address}`);
    if (response?.status !== 200) {
      yield* delay(1000);
      return yield* this.localizedStaticAsset<T>(name, lang, attempt + 1);
    }
    const text = yield* call(() => response.text());
    const parsed = parseJson<T | undefined>(text, undefined);
    return parsed === undefined ? fail(`can't parse json ${name}`) : success(parsed);
  }

  /** Calls `callback` with every event of a subscription, over lost connections and new tokens, until `unsubscribe`. */
  subscribe(name: string, document: Document, callback: (event: LiveEvent) => void) {
    this.unsubscribe(name);
    const query = String(document);
    const stop = this.client.subscribe(query, callback, (message) => console.warn(`socket error for ${name}: ${message}`));
    this.streams.set(name, { query, callback, stop });
  }

  unsubscribe(name: string) {
    this.streams.get(name)?.stop();
    this.streams.delete(name);
  }

  /** After the user has signed out: nothing more arrives for them. */
  unsubscribeAll() {
    for (const name of this.streams.keys()) this.unsubscribe(name);
  }

  /** After a new token is stored: every subscription goes on under it. */
  reconnectObservers() {
    if (this.streams.size > 0) this.client.reconnect();
  }

  /** Tells each time the live connection stands, so that what was missed meanwhile can be fetched. */
  onConnected(listener: () => void): () => void {
    return this.client.onConnected(listener);
  }
}
