import type { PubSub } from '@graphql-yoga/subscription';
import type { WebSocketServer } from 'ws';
import type { Controls } from './controls.ts';
import type { Chats } from './features/chat/chats.ts';
import type { Accounts } from './world/accounts.ts';
import type { Invitations } from './world/invitations.ts';
import type { Library } from './world/library/library.ts';
import type { Notifications } from './world/notifications.ts';
import type { Partners } from './world/partners.ts';
import type { People, Person } from './world/people.ts';
import type { Received } from './received.ts';
import type { Identity } from './identity.ts';
import type { Settings } from './settings.ts';

/** What every feature of the back end can use. */
export type Backend = {
  settings: Settings;
  /** The server's own address, without a closing slash. */
  url: string;
  people: People;
  accounts: Accounts;
  identity: Identity;
  partners: Partners;
  invitations: Invitations;
  library: Library;
  chats: Chats;
  /** Tells people what concerns them: `tell(person, news)`. */
  notifications: Notifications;
  /** The live connections. */
  sockets: WebSocketServer;
  controls: Controls;
  /** Remembers what arrived, for tests to read. */
  received: Received;
  /** Live events to one user: `publish(name, userId, event)`; a subscription resolver returns `subscribe(name, userId)`. */
  events: PubSub<Record<string, [userId: string, event: unknown]>>;
};

/** What a resolver gets beside its source and its arguments. */
export type Context = { user: Person };

/** A resolver names the types of its own source and arguments. */
export type Resolver = (source: never, args: never, context: Context) => unknown;
/** By type and field. A subscription's field is `{ subscribe, resolve }`. A plain property of the source needs no resolver. */
export type Resolvers = Record<string, Record<string, Resolver | { subscribe: Resolver; resolve: Resolver }>>;

/** Answers a request; `rest` is what follows the route's path. */
export type Route = (request: Request, rest: string) => Response | Promise<Response>;

export type Feature = {
  resolvers?: Resolvers;
  /** By method and path, such as 'GET /media/'. A path that ends in "/" answers for everything below it. */
  routes?: Record<string, Route>;
};

export type CreateFeature = (backend: Backend) => Feature;
