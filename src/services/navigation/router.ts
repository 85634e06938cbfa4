import type { Action } from '@/src/core/slice';

type Params = Readonly<Record<string, string>>;
type LinkRoute = { name: string; segments: readonly string[]; build: (params: Params) => Action };

export type Router = ReturnType<typeof createRouter>;

const segmentsOf = (path: string) => path.split('/').filter((segment) => segment !== '');

function decode(segment: string): string | undefined {
  try {
    return decodeURIComponent(segment);
  } catch {
    return undefined;
  }
}

/** Adds a prefix to ids such as "constructor". As object keys, they would clash with a built-in property. */
const toSafeId = (id: string) => (id in Object.prototype ? `~${id}` : id);

/**
 * Returns a path's params, or undefined if the path does not match. Ignores case, as the back end may write "Event".
 */
function match(pattern: readonly string[], path: readonly string[]): Params | undefined {
  if (pattern.length !== path.length) return undefined;
  const params: [string, string][] = [];
  for (const [index, expected] of pattern.entries()) {
    const found = decode(path[index]!);
    if (found === undefined || (!expected.startsWith(':') && expected.toLowerCase() !== found.toLowerCase()))
      return undefined;
    if (expected.startsWith(':')) params.push([expected.slice(1), toSafeId(found)]);
  }
  return Object.fromEntries(params);
}

/** Turns deep links into actions. Accepts full links and paths such as "//chat/conversation/7". */
export function createRouter() {
  const routes: LinkRoute[] = [];
  let scheme = '';

  function find(link: string): { route: LinkRoute; params: Params } | undefined {
    const path = segmentsOf(
      (scheme !== '' && link.startsWith(scheme) ? link.slice(scheme.length) : link).replace(/[?#].*$/s, ''),
    );
    for (const route of routes) {
      const params = match(route.segments, path);
      if (params) return { route, params };
    }
    return undefined;
  }

  return {
    init(appScheme: string) {
      scheme = appScheme;
    },

    /** Registers a deep link. `name` is the target screen; ":param" in the pattern captures one path segment. */
    addRoute(name: string, pattern: string, build: (params: Params) => Action) {
      routes.push({ name, segments: segmentsOf(pattern), build });
    },

    /**
     * Returns the action that opens a full link or a path (leading "//" optional), or undefined if no route matches.
     */
    execute(link: string): Action | undefined {
      const found = find(link);
      return found?.route.build(found.params);
    },

    /** The name of the screen that a path or a link leads to. */
    screenOf: (link: string): string | undefined => find(link)?.route.name,

    /** Builds the link path of a screen. Undefined if the screen has no deep link or a param is missing. */
    getPathByScreenName(name: string, params: Readonly<Record<string, unknown>> = {}): string | undefined {
      for (const route of routes) {
        if (route.name !== name) continue;
        const values = route.segments.map((segment) => (segment.startsWith(':') ? params[segment.slice(1)] : segment));
        if (values.every((value) => (typeof value === 'string' && value !== '') || typeof value === 'number')) {
          return `//${values.map((value) => encodeURIComponent(value as string | number)).join('/')}`;
        }
      }
      return undefined;
    },
  };
}

/** The app's deep link router. `registerLinks` adds its routes at launch. */
export const router = createRouter();
