import * as auth from '@/features/auth/data/auth';
import { forceLogout } from '@/features/auth/data/forceLogout';
import * as grants from '@/features/people/data/grants';
import { type CallResult, type Failure, fail, messageOf, notYet, success } from '@/src/core/callResult';
import { readNetwork } from '@/platform/system/network';
import { call, delay, put, race, select, take } from '@/src/core/sagas/effects';
import { ask } from '@/src/core/sagas/requests';
import type { Saga } from '@/src/core/sagas/watch';
import * as app from '@/src/state/app';
import * as i18nState from '@/src/state/i18nState';
import { isAboutNetwork, NO_INTERNET, NO_INTERNET_DETAILS } from '@/src/state/network';
import type { Document } from './graphql';
import {
  createGraphQLClient,
  type GraphQLClient,
  GraphQLCallError,
  NETWORK_FAILURE,
  type Variables,
} from './graphqlClient';
import { fetchStaticAsset } from './staticAssets';
import { PerfTelemetry } from './telemetry/PerfTelemetry';
import { Tracker } from './telemetry/Tracker';

type Method = 'query' | 'mutate';
type MutationOptions = {
  /** The idempotency key. The caller retries after a failure, so only a final one shows an error banner. */
  change?: string;
  /** Whether a failure is final, if the caller judges it by the tries before. */
  isFinal?: (failure: Failure) => boolean;
  /**
   * Suppresses the error banner on a rejection, except for developers. For screens that show their own error, and for
   * background requests, such as read receipts.
   */
  isQuiet?: boolean;
};
/** Variables, or a function that builds them for each attempt, e.g. to sign a score with the current ID token. */
export type LazyVariables<V> = V | ((idToken: string) => V | Promise<V>);
export type LiveEvent = { data?: unknown };
type GetState = () => Parameters<typeof auth.selectors.authorization>[0];

const MAX_ATTEMPTS = 10;
const NETWORK_RETRIES = 3;

/** Serializes variables for error reports, masking every key that contains "password" at any depth. */
export function maskVariables(variables: Variables): string {
  const seen = new Set<unknown>();
  const show = (name: string, value: unknown) => {
    if (/password/i.test(name)) return '***';
    if (typeof value !== 'object' || value === null) return value;
    if (seen.has(value)) return '(as above)';
    seen.add(value);
    return value;
  };
  return JSON.stringify(variables, show, 2);
}

/** An idempotency key for a mutation without one: a browser may repeat a request whose connection was closed. */
const newChange = () => `${Math.random().toString(36).slice(2)} ${Date.now()} 1`;

/** The part of a GraphQL document before the first brace: operation type, name and variables. */
const operationHeader = (document: string) =>
  /^\s*((?:query|mutation|subscription)\b[^{]*)/m.exec(document)?.[1]?.trim() ?? '';

/** The app's GraphQL client. Its request methods are sagas, and never throw for an expected failure. */
export class GraphQLClientService {
  private readonly client: GraphQLClient;
  /** The unsubscribe function of each subscription, by name. */
  private readonly streams = new Map<string, () => void>();
  private readonly getState: GetState;
  /** The last error banner, and the text of the GraphQL operation whose failure caused it. */
  private lastError?: { banner: app.BannerConfig; document: string };

  /** When the back end last answered a request successfully. */
  lastSuccessAt = 0;

  constructor(graph: string, graphWs: string, getState: GetState) {
    this.getState = getState;
    this.client = createGraphQLClient({ graph, graphWs, authorization: () => this.getToken() });
  }

  /** The `Authorization` header of every request: the token type, a space and the ID token. */
  getToken(): string {
    return auth.selectors.authorization(this.getState());
  }

  /** Runs a query. Retries after a network failure. */
  query<Data, V extends Variables>(document: Document<Data, V>, variables: V = {} as V): Saga<CallResult<Data>> {
    return this.graph('query', String(document), variables, 0) as Saga<CallResult<Data>>;
  }

  /** Runs a mutation, without retrying after a network failure. Callers that retry must pass an idempotency key. */
  mutate<Data, V extends Variables>(
    document: Document<Data, V>,
    variables: LazyVariables<V> = {} as V,
    writing: MutationOptions = {},
  ): Saga<CallResult<Data>> {
    return this.graph('mutate', String(document), variables, 0, writing) as Saga<CallResult<Data>>;
  }

  /** Identifies the session by its refresh token, which changes only with a new sign-in. */
  private readonly getSession = () => auth.selectors.token(this.getState()).refreshToken;

  private *graph(
    method: Method,
    document: string,
    variables: LazyVariables<Variables>,
    attempt: number,
    writing: MutationOptions = {},
    session = this.getSession(),
  ): Saga<CallResult> {
    const hasLostUser = () => session !== '' && session !== this.getSession();
    if (yield* select(app.selectors.isPaused)) yield* take(app.actions.appResume);
    if (attempt > MAX_ATTEMPTS) return notYet('too many atemps');
    if (hasLostUser()) return notYet('signed out');
    const [sentToken, startedAt] = [this.getToken(), Date.now()];
    // If this GraphQL operation has failed before, its error banner may still show. A success clears the banner.
    const ownBanner = this.lastError?.document === document ? this.lastError.banner : undefined;
    try {
      const made = yield* this.make(variables);
      const change = writing.change ?? (method === 'mutate' ? newChange() : undefined);
      const data = yield* call(this.client.send, document, made, change);
      this.lastSuccessAt = Date.now();
      PerfTelemetry.trackGraph(Date.now() - startedAt, document);
      const banner = yield* select(app.selectors.bannerConfig);
      if (banner && (banner === ownBanner || isAboutNetwork(banner.text))) yield* put(app.actions.setBannerConfig());
      return success(data);
    } catch (error) {
      const failure = error instanceof GraphQLCallError ? error.failure : fail(messageOf(error));
      const message = failure.error;
      console.info(
        `${operationHeader(document)
          .split(/[\s(]+/, 2)
          .join(' ')}: ${message} (attempt ${attempt})`,
      );
      if (hasLostUser()) return failure;
      if (yield* this.shouldRetry(message, method, attempt, sentToken))
        return yield* this.graph(method, document, variables, attempt + 1, writing, session);
      yield* this.report(
        failure,
        method,
        document,
        typeof variables === 'function' ? {} : variables,
        sentToken,
        writing,
      );
      return failure;
    }
  }

  /** Builds variables from the auth token, e.g. a signature. If the token changes meanwhile, builds them again. */
  private *make(variables: LazyVariables<Variables>): Saga<Variables> {
    if (typeof variables !== 'function') return variables;
    const getIdToken = () => auth.selectors.token(this.getState()).idToken;
    const idToken = getIdToken();
    const made = yield* call(async () => variables(idToken));
    return idToken === getIdToken() ? made : yield* this.make(variables);
  }

  /** Whether to retry a failed request. Refreshes an expired token first. */
  private *shouldRetry(message: string, method: Method, attempt: number, sentToken: string): Saga<boolean> {
    if (message.includes('jwt expired')) return yield* this.renewToken(sentToken);
    if (message.includes('no Token Found')) return auth.selectors.token(this.getState()).idToken !== '';
    return message.includes(NETWORK_FAILURE) && method === 'query' && attempt < NETWORK_RETRIES;
  }

  /** Waits for a new token after a request failed with an expired one. Returns false if the user signs out. */
  *renewToken(sentToken: string): Saga<boolean> {
    // The server has rejected this token. Renew it even if the device's clock says that it is still valid.
    const { expireAt } = auth.selectors.token(this.getState());
    if (sentToken === this.getToken() && expireAt > Date.now()) yield* put(auth.actions.forceExpire());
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

  private *report(
    failure: Failure,
    method: Method,
    document: string,
    variables: Variables,
    sentToken: string,
    { change, isQuiet, isFinal = ({ retry }) => !change || !retry }: MutationOptions,
  ): Saga {
    const message = failure.error;
    if (message.includes('jwt expired') || message.includes('no Token Found')) return;
    if (message.includes('invalid signature') || message.includes('Authentication error')) {
      // Signs out only if the rejected token is still the current one; a refreshed token may be valid.
      if (sentToken.trim() !== '' && sentToken === this.getToken())
        yield* forceLogout(`${auth.FORCED_LOGOUT.tokenRejected}: ${message}`);
      return;
    }
    // The caller retries, so only a final failure is an error.
    if (!isFinal(failure)) return;
    const isDeveloper = yield* select(grants.selectors.hasGrant, 'devNurv');
    if (message.includes(NETWORK_FAILURE)) {
      const text = isDeveloper
        ? `${NO_INTERNET_DETAILS}\n${JSON.stringify((yield* call(readNetwork)).details, null, 2)}`
        : NO_INTERNET;
      yield* put(app.actions.setBannerConfig({ type: 'normal', text }));
      return;
    }
    const kind = method === 'query' ? 'query' : 'mutation';
    const details = `GQL ${kind} error\nmessage : ${message}\nparams: ${maskVariables(variables)}\nmethod : ${operationHeader(document)}`;
    if (isDeveloper || !isQuiet) {
      this.lastError = {
        banner: { type: 'info', text: isDeveloper ? details : 'oops! something went wrong' },
        document,
      };
      yield* put(app.actions.setBannerConfig(this.lastError.banner));
    }
    Tracker.error.fail({ graphqlError: details });
  }

  /** Fetches a localized static JSON file. A 404 is final; other failures are retried. */
  *localizedStaticAsset<T = unknown>(name: string, lang?: string, attempt = 0): Saga<CallResult<T>> {
    if (attempt > MAX_ATTEMPTS) return fail('Too many atemps');
    const language = lang ?? (yield* select(i18nState.selectors.lang));
    const { url, status, text } = yield* call(fetchStaticAsset, name, language);
    if (status === 404) return fail(`Static asset not found at ${url}`);
    if (status !== 200) {
      yield* delay(1000);
      return yield* this.localizedStaticAsset<T>(name, lang, attempt + 1);
    }
    try {
      return success(JSON.parse(text) as T);
    } catch (error) {
      return fail(`can't parse json ${messageOf(error)}`);
    }
  }

  /** Calls `callback` with every event of a subscription until `unsubscribe`, across reconnects and token refreshes. */
  subscribe(name: string, document: Document, callback: (event: LiveEvent) => void) {
    this.unsubscribe(name);
    const stop = this.client.subscribe(String(document), callback, (message) =>
      console.warn(`socket error for ${name}: ${message}`),
    );
    this.streams.set(name, stop);
  }

  unsubscribe(name: string) {
    this.streams.get(name)?.();
    this.streams.delete(name);
  }

  /** Called on logout: ends all subscriptions and drops the WebSocket, so that the next user gets a new one. */
  unsubscribeAll() {
    for (const name of this.streams.keys()) this.unsubscribe(name);
    this.client.reconnect();
  }

  /** Reconnects the active subscriptions with the current token. Call it after storing a new token. */
  reconnectObservers() {
    if (this.streams.size > 0) this.client.reconnect();
  }

  /** Whether the WebSocket is connected. Some networks block WebSockets entirely. */
  hasLiveConnection(): boolean {
    return this.client.isConnected();
  }

  /** Calls `listener` on every (re)connect of the WebSocket, so that it can fetch the events it missed. */
  onConnected(listener: () => void): () => void {
    return this.client.onConnected(listener);
  }
}
