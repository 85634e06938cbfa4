import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { useServer as serveSockets } from 'graphql-ws/use/ws';
import { createPubSub, createYoga } from 'graphql-yoga';
import { WebSocketServer } from 'ws';
import type { Backend } from './backend.ts';
import { features } from './features/index.ts';
import { createRouter, send, toRequest } from './http.ts';
import { Identity } from './identity.ts';
import { Received } from './received.ts';
import { buildSchema, type Caller } from './schema.ts';
import type { Settings } from './settings.ts';
import { Accounts } from './world/accounts.ts';
import { Partners } from './world/partners.ts';
import { People } from './world/people.ts';

/** Closes a connection whose caller is not known; the app then tries again with a fresh token. */
const FORBIDDEN = 4403;

function createBackend(settings: Settings, url: string): Backend {
  const people = new People(url);
  const identity = new Identity(settings, people);
  const accounts = new Accounts(people, settings.demoPassword);
  const partners = new Partners(identity, people);
  return { settings, url, people, accounts, identity, partners, received: new Received(settings.testControls), events: createPubSub() };
}

/** Starts the back end; it answers as soon as the promise is fulfilled. */
export async function startServer(settings: Settings) {
  const server = createServer();
  await new Promise<void>((done, fail) => server.once('error', fail).listen(settings.port, '127.0.0.1', done));
  const url = `http://localhost:${(server.address() as AddressInfo).port}`;

  const backend = createBackend(settings, url);
  const parts = features.map((create) => create(backend));
  const schema = buildSchema(parts);
  const { identity } = backend;

  const yoga = createYoga({
    schema,
    graphqlEndpoint: '/gql',
    context: ({ request }): Caller => ({ identify: () => identity.identify(request.headers.get('authorization')) }),
    graphiql: false,
    landingPage: false,
    cors: false,
  });
  const route = createRouter({
    'GET /': () => new Response('The Lumacrest development back end is running.'),
    'POST /gql': (request) => yoga.fetch(request),
    ...Object.assign({}, ...parts.map(({ routes }) => routes)),
  });

  server.on('request', async (incoming, outgoing) => {
    try {
      await send(incoming.method === 'OPTIONS' ? new Response(null, { status: 204 }) : await route(toRequest(incoming), ''), outgoing);
    } catch (error) {
      console.error(`${incoming.method} ${incoming.url} failed:`, error);
      await send(new Response('Something went wrong', { status: 500 }), outgoing);
    }
  });

  const sockets = new WebSocketServer({ server, path: '/gql/graphql' });
  serveSockets<{ Authorization?: string }>(
    {
      schema,
      onConnect: async ({ connectionParams, extra }) => {
        try {
          await identity.identify(connectionParams?.Authorization);
          return true;
        } catch (error) {
          extra.socket.close(FORBIDDEN, (error as Error).message);
          return false;
        }
      },
      context: ({ connectionParams }): Caller => ({ identify: () => identity.identify(connectionParams?.Authorization) }),
    },
    sockets,
  );

  function stop() {
    for (const socket of sockets.clients) socket.terminate();
    server.close();
    server.closeAllConnections();
  }
  return { url, stop };
}
