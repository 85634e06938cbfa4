import type { PubSub } from 'graphql-yoga';
import type { WebSocketServer } from 'ws';
import type { Controls } from './controls.ts';
import type { Chats } from './features/chat/chats.ts';
import type { Accounts } from './world/accounts.ts';
import type { Invitations } from './world/invitations.ts';
import type { Library } from './world/library/library.ts';
import type { Notifications } from './world/notifications.ts';
import type { Partners } from './world/partners.ts';
import type { People, Person } from './world/people.ts';
import type { RequestLog } from './requestLog.ts';
import type { Identity } from './identity.ts';
import type { Settings } from './settings.ts';

/** The services and in-memory data that are passed to every feature of the back end. */
export type Backend = {
  settings: Settings;
  /** The server's base URL, without a trailing slash. */
  url: string;
  people: People;
  accounts: Accounts;
  identity: Identity;
  partners: Partners;
  invitations: Invitations;
  library: Library;
  chats: Chats;
  /** Stores notifications and sends them to users: `notify(person, content)`. */
  notifications: Notifications;
  /** The WebSocket server for GraphQL subscriptions. */
  sockets: WebSocketServer;
  controls: Controls;
  /** A log of received requests, which tests can read. */
  requestLog: RequestLog;
  /** Sends subscription events: `publish(name, userId, event)` reaches all devices of one user. */
  events: PubSub<Record<string, [userId: string, event: unknown]>>;
};

/** The GraphQL context that every resolver receives. */
export type Context = { user: Person };

/** A GraphQL field resolver. The `never` types let each resolver declare its own argument types. */
export type Resolver = (source: never, args: never, context: Context) => unknown;
/** Resolvers by GraphQL type and field. A field without a resolver is read from its parent object. */
export type Resolvers = Record<string, Record<string, Resolver | { subscribe: Resolver; resolve: Resolver }>>;

/** An HTTP request handler. `rest` is the part of the URL path after the route's prefix. */
export type Route = (request: Request, rest: string) => Response | Promise<Response>;

export type Feature = {
  resolvers?: Resolvers;
  /** HTTP handlers by method and path, such as 'GET /media/'. A path that ends in "/" matches as a prefix. */
  routes?: Record<string, Route>;
};

export type CreateFeature = (backend: Backend) => Feature;
