/**
 * Everything the back end can do, one file or folder per feature. A feature is a function that gets the `Backend`, makes
 * its own part of the world, kept in its closure, and returns what it answers to:
 *
 *   export const bookmarks: CreateFeature = ({ events }) => {
 *     const byUser = new Map<string, Set<string>>();
 *     return {
 *       resolvers: {
 *         Me: { bookmarks: (me: Person) => [...(byUser.get(me.userId) ?? [])] },
 *         Subscription: {
 *           bookmarkAdded: { subscribe: (_root, _args, { user }) => events.subscribe('bookmarkAdded', user.userId), resolve: (event) => event },
 *         },
 *       },
 *       routes: { 'GET /bookmarks/': (request, rest) => Response.json(rest) },
 *     };
 *   };
 *
 * The source of `Me` and `MeMutation` is the signed-in `Person`, and so is `context.user`: a resolver is never reached
 * without one. To refuse a call, throw a `GraphQLError`, whose message reaches the app. The feature's part of the schema
 * is `schema/<name>.graphql`, its texts are `texts/<name>.json`, the layouts that the app loads stand in `staticAssets/`.
 *
 * What people find at the start is written in `content/`, in every language: `readContent('world/events*.json', url)` of
 * `world/library/content.ts` reads it, with "picture:shop-front" for a drawing of `content/pictures/`; `say(title, context)` of
 * `people.ts` answers in the reader's, and `pageOf` of `paging.ts` with a part of a list.
 */
import type { CreateFeature } from '../backend.ts';
import { achievements } from './achievements.ts';
import { ask } from './ask/index.ts';
import { auth } from './auth.ts';
import { battles } from './battles/index.ts';
import { calendar } from './calendar.ts';
import { chat } from './chat/index.ts';
import { appConfig } from './config.ts';
import { content } from './content/index.ts';
import { drafts } from './drafts.ts';
import { feed } from './feed.ts';
import { gifs } from './gifs.ts';
import { hostedPages } from './hostedPages.ts';
import { invitations } from './invitations.ts';
import { learning } from './learning.ts';
import { legal } from './legal.ts';
import { media } from './media.ts';
import { notes } from './notes.ts';
import { notifications } from './notifications.ts';
import { objectCore } from './objectCore.ts';
import { onboarding } from './onboarding.ts';
import { partnerEdition } from './partnerEdition.ts';
import { passwordReset } from './passwordReset.ts';
import { people } from './people.ts';
import { profile } from './profile.ts';
import { signInProvider } from './signInProvider.ts';
import { staticAssets } from './staticAssets.ts';
import { tags } from './tags.ts';
import { telemetry } from './telemetry.ts';
import { testControls } from './testControls.ts';

export const features: readonly CreateFeature[] = [
  signInProvider,
  passwordReset,
  partnerEdition,
  achievements,
  ask,
  auth,
  appConfig,
  battles,
  calendar,
  chat,
  content,
  drafts,
  feed,
  gifs,
  hostedPages,
  invitations,
  learning,
  legal,
  media,
  notes,
  notifications,
  objectCore,
  onboarding,
  people,
  profile,
  staticAssets,
  tags,
  telemetry,
  testControls,
];
