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

/** Ids are used as object keys, where "constructor" or "__proto__" would find something. They become ids that match nothing. */
const toSafeId = (id: string) => (id in Object.prototype ? `~${id}` : id);

/** The parameters that make `pattern` equal the path; nothing when they never do. The back end writes "Event" where links say "event". */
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

/** Turns links into actions. A path is written "//chat/conversation/7"; a full link has the app's scheme in front. */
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

    /** `name` is the screen that the link leads to; ":name" in the pattern captures one part. */
    addRoute(name: string, pattern: string, build: (params: Params) => Action) {
      routes.push({ name, segments: segmentsOf(pattern), build });
    },

    /** The action that opens a path, with or without its leading "//", or a full link. Nothing when no route matches. */
    execute(link: string): Action | undefined {
      const found = find(link);
      return found?.route.build(found.params);
    },

    /** The name of the screen that a path or a link leads to. */
    screenOf: (link: string): string | undefined => find(link)?.route.name,

    /** The path that leads back to a screen; nothing when no route knows the screen or a parameter is missing. */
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

/** The app's own; the assembly adds the routes while the app loads. */
export const router = createRouter();
