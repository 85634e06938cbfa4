import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { createPubSub } from 'graphql-yoga';
import { WebSocketServer } from 'ws';
import type { Backend, Route } from './backend.ts';
import { serveBuiltApp } from './builtApp.ts';
import { Controls } from './controls.ts';
import { Chats } from './features/chat/chats.ts';
import { features } from './features/index.ts';
import { handleGraphQL, serveSubscriptions } from './graphql.ts';
import { createRouter, send, toRequest } from './http.ts';
import { Identity } from './identity.ts';
import { RequestLog } from './requestLog.ts';
import { buildSchema } from './schema.ts';
import type { Settings } from './settings.ts';
import { Accounts } from './world/accounts.ts';
import { Invitations } from './world/invitations.ts';
import { Library } from './world/library/library.ts';
import { Notifications } from './world/notifications.ts';
import { Partners } from './world/partners.ts';
import { People } from './world/people.ts';

function createBackend(settings: Settings, url: string, sockets: WebSocketServer, controls: Controls): Backend {
  const people = new People(url);
  const identity = new Identity(settings, people);
  const library = new Library(people, url);
  const events: Backend['events'] = createPubSub();
  return {
    settings,
    url,
    people,
    identity,
    accounts: new Accounts(people, settings.demoPassword),
    invitations: new Invitations(people),
    partners: new Partners(identity, people),
    library,
    chats: new Chats({ people, library, events, url }),
    notifications: new Notifications(people, library, events, url),
    events,
    sockets,
    controls,
    requestLog: new RequestLog(settings.testControls),
  };
}

const greet: Route = (_request, rest) =>
  rest ? new Response('Not found', { status: 404 }) : new Response('The Lumacrest development back end is running.');

/** Starts the back end. Resolves with its URL once it accepts requests. */
export async function startServer(settings: Settings): Promise<string> {
  // Clients close idle connections. If the server did, a request that a slow machine sends just then would fail.
  const server = createServer({ keepAliveTimeout: 0 });
  await new Promise<void>((done, fail) =>
    server.once('error', fail).listen(settings.port, settings.publicUrl ? undefined : '127.0.0.1', done),
  );
  const url = settings.publicUrl ?? `http://localhost:${(server.address() as AddressInfo).port}`;

  const controls = new Controls();
  const sockets = new WebSocketServer({ server, path: '/gql/graphql', verifyClient: () => !controls.isUnreachable });
  const backend = createBackend(settings, url, sockets, controls);
  const parts = features.map((create) => create(backend));
  const schema = buildSchema(parts);
  serveSubscriptions(schema, backend);

  const route = createRouter({
    'GET /': settings.appFolder ? serveBuiltApp(settings.appFolder) : greet,
    'OPTIONS /': () => new Response(null, { status: 204 }),
    'POST /gql': handleGraphQL(schema, backend),
    ...Object.assign({}, ...parts.map(({ routes }) => routes)),
  });

  server.on('request', async (incoming, outgoing) => {
    try {
      const request = toRequest(incoming);
      const response = await controls.handle(request, route);
      // An unread body, e.g. of a rejected upload, would block the connection for the client's next request.
      if (response && request.body && !request.bodyUsed) await request.arrayBuffer();
      if (response) await send(response, outgoing);
      else incoming.socket.destroy();
    } catch (error) {
      console.error(`${incoming.method} ${incoming.url} failed:`, error);
      await send(new Response('Something went wrong', { status: 500 }), outgoing);
    }
  });
  return url;
}
