import type { Route } from './backend.ts';

/**
 * How a request is made to fail:
 * - `cut`: the connection drops before the request is executed
 * - `lost`: the request is executed, then the connection drops before the response
 * - `{ message }`: a GraphQL error
 * - `{ status }`: an HTTP error
 */
export type Failure = 'cut' | 'lost' | { message: string } | { status: number; body?: unknown };
/** A fault to inject. `name` is a GraphQL operation name, a path such as "/oauth/token", or "*" for any operation. */
export type Rule = {
  name: string;
  failure?: Failure;
  /** Milliseconds to wait before the request is executed. */
  delay?: number;
  /** Milliseconds to hold back the response after the request was executed. */
  lag?: number;
  /** How many requests this fault is injected into. Defaults to 1. */
  times?: number;
  /** Injects the fault only into every n-th matching request. Defaults to 1. */
  every?: number;
};

/** Fault injection: lets tests make the server slow, unreliable or unreachable. */
export class Controls {
  isUnreachable = false;
  /** When true, responses have null in place of every empty list, and an extra null entry in every other list. */
  sendsNulls = false;
  /** Leaves out the `messageId` of chat messages that are sent over the WebSocket. */
  omitsMessageIds = false;
  /** Posts a chat message again if its request is repeated with the same `backEndId`. */
  duplicatesMessages = false;
  private rules: (Rule & { seen: number; applied: number })[] = [];
  private cleared = Promise.withResolvers<void>();

  add(rule: Rule) {
    this.rules.push({ ...rule, seen: 0, applied: 0 });
  }

  clear() {
    this.rules = [];
    this.isUnreachable = false;
    this.sendsNulls = false;
    this.omitsMessageIds = false;
    this.duplicatesMessages = false;
    this.cleared.resolve();
    this.cleared = Promise.withResolvers();
  }

  /** Sleeps for the given time, or until `clear` removes the rule. Returns at once if the rule is already removed. */
  private async wait(rule: Rule, milliseconds = 0) {
    if (milliseconds === 0 || !this.rules.some((each) => each === rule)) return;
    await Promise.race([new Promise((done) => setTimeout(done, milliseconds).unref()), this.cleared.promise]);
  }

  private async takeRules(request: Request): Promise<Rule[]> {
    const { pathname } = new URL(request.url);
    const operation =
      pathname === '/gql' ? /\b(?:query|mutation)\s+(\w+)/.exec(await request.clone().text())?.[1] : undefined;
    return this.rules.filter((rule) => {
      const isMatch = rule.name.startsWith('/')
        ? pathname.startsWith(rule.name)
        : pathname === '/gql' && (rule.name === '*' || rule.name === operation);
      if (!isMatch || rule.applied >= (rule.times ?? 1)) return false;
      rule.seen += 1;
      if (rule.seen % (rule.every ?? 1) !== 0) return false;
      rule.applied += 1;
      return true;
    });
  }

  /** Handles a request with the delays and failures set up by tests. Returns undefined to drop the connection. */
  async handle(request: Request, route: Route): Promise<Response | undefined> {
    const isFromTest = new URL(request.url).pathname.startsWith('/test-controls/');
    if (this.isUnreachable && !isFromTest) return undefined;
    const rules = await this.takeRules(request);
    for (const rule of rules) await this.wait(rule, rule.delay);
    const failure = rules.find((rule) => rule.failure)?.failure;
    if (!failure) {
      const response = await route(request, '');
      for (const rule of rules) await this.wait(rule, rule.lag);
      return response;
    }
    if (failure === 'lost') await route(request, '');
    if (typeof failure === 'string') return undefined;
    if ('message' in failure) return Response.json({ errors: [{ message: failure.message }], data: null });
    return Response.json(failure.body ?? {}, { status: failure.status });
  }
}
