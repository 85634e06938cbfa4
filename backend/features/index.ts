/**
 * All features of the back end. A feature is a function that returns GraphQL resolvers and HTTP routes:
 *
 *   export const bookmarks: CreateFeature = ({ events }) => {
 *     const byUser = new Map<string, Set<string>>();
 *     return {
 *       resolvers: {
 *         Me: { bookmarks: (me: Person) => [...(byUser.get(me.userId) ?? [])] },
 *         Subscription: {
 *           bookmarkAdded: {
 *             subscribe: (_root, _args, { user }) => events.subscribe('bookmarkAdded', user.userId),
 *             resolve: (event) => event,
 *           },
 *         },
 *       },
 *       routes: { 'GET /bookmarks/': (request, rest) => Response.json(rest) },
 *     };
 *   };
 *
 * - `me` and `user` are the signed-in user. Resolvers run only after authentication.
 * - To reject a request, throw a `GraphQLError`: the app receives its message.
 * - `readContent`, in `world/library/content.ts`, reads demo data from `content/`.
 * - `inUserLanguage`, in `people.ts`, picks the translation of a text.
 * - `pageOf`, in `paging.ts`, returns one page of a list.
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
