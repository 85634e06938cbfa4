import type { IncomingMessage, ServerResponse } from 'node:http';
import { Readable } from 'node:stream';
import type { Route } from './backend.ts';

/** CORS headers, because the web app is served from another port. */
const CROSS_ORIGIN = {
  'access-control-allow-origin': '*',
  'access-control-allow-headers': 'authorization, content-type, range, x-change',
  'access-control-allow-methods': 'GET, HEAD, POST, PUT, DELETE',
  'access-control-expose-headers': 'content-range, content-length',
  'access-control-max-age': '86400',
};

export function toRequest(incoming: IncomingMessage): Request {
  const { method = 'GET', headers, url = '/' } = incoming;
  const hasBody = method !== 'GET' && method !== 'HEAD';
  return new Request(new URL(url, `http://${headers.host ?? 'localhost'}`), {
    method,
    headers: Object.entries(headers).flatMap(([name, value]): [string, string][] =>
      typeof value === 'string' ? [[name, value]] : [],
    ),
    ...(hasBody && { body: Readable.toWeb(incoming) as BodyInit, duplex: 'half' }),
  } as RequestInit);
}

export async function send(response: Response, outgoing: ServerResponse) {
  const body = Buffer.from(await response.arrayBuffer());
  outgoing.writeHead(response.status, {
    ...Object.fromEntries(response.headers),
    ...CROSS_ORIGIN,
    'content-length': body.length,
  });
  outgoing.end(body);
}

/** Creates a router that picks the longest matching route. */
export function createRouter(routes: Record<string, Route>): Route {
  const known = Object.entries(routes).toSorted(([one], [other]) => other.length - one.length);
  return (request) => {
    const { pathname } = new URL(request.url);
    const wanted = `${request.method === 'HEAD' ? 'GET' : request.method} ${pathname}`;
    const found = known.find(([route]) => (route.endsWith('/') ? wanted.startsWith(route) : wanted === route));
    return found
      ? found[1](request, decodeURIComponent(wanted.slice(found[0].length)))
      : new Response('Not found', { status: 404 });
  };
}
