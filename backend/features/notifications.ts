/*
 * Lets users read, count, mark and delete their notifications, choose the types they want, and
 * subscribe to new ones. Queries and mutations work on the same stored notifications, whose
 * `isRead` flag is changed in place. A notification is about either a document or an object, so
 * the resolvers test `about` for the matching key before reading it. Texts are translated only
 * when a field is resolved, in the language of the user in the context.
 */
import type { Context, CreateFeature, Route } from '../backend.ts';
import type { Text } from '../localize.ts';
import { type Paging, pageOf } from '../paging.ts';
import { iso } from '../time.ts';
import { versionOf } from '../world/library/document.ts';
import { type Notification, NOTIFICATION_TYPES, type NotificationType } from '../world/notifications.ts';
import type { Person } from '../world/people.ts';
import { languageOf } from './people.ts';

type Ids = { notifIds: number[] };

const MAX_PAGE_SIZE = 50;

/**
 * A plain string has no translations and is returned unchanged.
 */
const inUserLanguage = (text: Text | string, user: Person) =>
  typeof text === 'string' ? text : text[languageOf(user)];

const author = ({ author: person }: Notification) => person && { userId: person.userId, ...person.profile };
/**
 * Returns a list of one version, or an empty list for a notification about an object.
 */
const documents = ({ about }: Notification, _args: unknown, { user }: Context) =>
  'document' in about ? [versionOf(about.document, languageOf(user))] : [];
/**
 * Copies the object to replace its title, so that the shared object keeps its translations.
 */
const coreObjects = ({ about }: Notification, _args: unknown, { user }: Context) =>
  'object' in about ? [{ ...about.object, title: inUserLanguage(about.object.title, user) }] : [];
const contents = ({ text }: Notification, _args: unknown, { user }: Context) =>
  text === undefined ? [] : [{ type: 'text', value: inUserLanguage(text, user) }];

/** Resolvers for notifications and their preferences. Other features notify a user with `notifications.notify`. */
export const notifications: CreateFeature = ({ notifications: all, events, settings, people, library }) => {
  // Fields that `ObjectNotice` and `DocumentNotice` have in common.
  const live = {
    author,
    contents,
    noId: ({ id }: Notification) => id,
    notificationType: ({ type }: Notification) => type,
    /** Whether the app shows a banner. False if the user has turned off notifications of this type. */
    optIn: ({ type }: Notification, _args: unknown, { user }: Context) => all.wants(user, type),
    doRedirect: () => true,
  };
  // Subscribes under the user's id as well as the event name. The explicit `resolve` is needed
  // because GraphQL would otherwise look for a property named after the subscription field on the
  // event.
  const stream = (name: string) => ({
    subscribe: (_root: unknown, _args: unknown, { user }: Context) => events.subscribe(name, user.userId),
    resolve: (event: unknown) => event,
  });
  // Returns true even if nothing matched or everything was already read, so repeating a call is
  // harmless.
  const mark = (person: Person, isMeant: (notification: Notification) => boolean) => {
    for (const notification of all.of(person)) if (isMeant(notification)) notification.isRead = true;
    return true;
  };

  /** For tests only: notifies the user of `count` new comments (or another `type`), each on a different document. */
  const comment: Route = async (request) => {
    const {
      userId,
      count = 1,
      type = 'newComment',
    } = (await request.json()) as { userId: string; count?: number; type?: NotificationType };
    const person = people.find(userId)!;
    const visible = library.all().filter((document) => library.maySee(person, document));
    const colleagues = [...people.all()].slice(100, 130);
    for (let index = 0; index < count; index += 1) {
      // Starts again at the first document when they run out: with 3 visible documents, the fourth
      // notification (index 3) is about the first one, as 3 % 3 is 0. The authors repeat in the
      // same way.
      const about = { document: visible[index % visible.length]! };
      all.notify(person, { type, author: colleagues[index % colleagues.length], about, text: `Comment ${index + 1}` });
    }
    return new Response(null, { status: 204 });
  };

  return {
    resolvers: {
      Me: {
        notifications: (me: Person) => NOTIFICATION_TYPES.map((type) => ({ type, status: all.wants(me, type) })),
        // Filters by id before paging, so `skip` and `limit` count only the requested
        // notifications. An empty `notifIds` list gives none.
        receivedNotifications(me: Person, { skip, limit, notifIds }: Partial<Ids> & Paging) {
          const wanted = notifIds ? all.of(me).filter(({ id }) => notifIds.includes(id)) : all.of(me);
          return pageOf(wanted, { skip, limit }, MAX_PAGE_SIZE);
        },
        // The limit caps the number: 120 unread with a limit of 99 gives 99. Without a limit,
        // `Infinity` leaves the count unchanged.
        countUnreadNotifications: (me: Person, { limit }: { limit?: number | null }) =>
          Math.min(all.of(me).filter(({ isRead }) => !isRead).length, limit ?? Infinity),
      },

      MeMutation: {
        // Passes the person on as the parent of the preference mutations below.
        notifications: (me: Person) => me,
        markNotificationsAsRead: (me: Person, { notifIds }: Ids) => mark(me, ({ id }) => notifIds.includes(id)),
        markAllNotificationsAsRead: (me: Person) => mark(me, () => true),
        deleteNotifications(me: Person, { notifIds }: Ids) {
          all.remove(me, notifIds);
          return true;
        },
      },

      /** Opening an event or a game marks the notifications about it as read. */
      MeNotifyMutation: {
        // `read` is a function that GraphQL calls only if the query selects this field, so
        // selecting `objectCore` alone marks nothing. It uses the signed-in user from the context,
        // not the parent value.
        objectCore: (_me: Person, { ocId }: { ocId: string }, { user }) => ({
          read: () => mark(user, ({ about }) => 'object' in about && about.object.ocId === ocId),
        }),
      },

      NotificationPreferencesMutation: Object.fromEntries(
        Object.entries({ add: true, addAll: true, remove: false, removeAll: false }).map(([name, isWanted]) => [
          name,
          (me: Person, { notificationType }: { notificationType?: NotificationType }) => {
            // The four mutations share this resolver and differ only in `isWanted`. What decides
            // between one type and all types is whether `notificationType` is given, not the name
            // of the mutation.
            all.want(me, notificationType ? [notificationType] : NOTIFICATION_TYPES, isWanted);
            return true;
          },
        ]),
      ),

      ReceivedNotification: {
        author,
        documents,
        coreObjects,
        contents,
        // Unlike the lists above, a title always exists: `about` without a document has an object.
        title: ({ about }: Notification, _args, { user }) =>
          inUserLanguage('document' in about ? about.document.title : about.object.title, user),
        creationDate: ({ date }: Notification) => iso(date),
      },
      ObjectNotice: {
        ...live,
        coreObjects,
        ocIds: ({ about }: Notification) => ('object' in about ? [about.object.ocId] : []),
        // Gives false, not null, when the notification is not about an object.
        notion: ({ about }: Notification) => 'object' in about && about.object.notion,
      },
      DocumentNotice: {
        ...live,
        documents,
        docIds: ({ about }: Notification) => ('document' in about ? [about.document.docId] : []),
        type: ({ about }: Notification) => 'document' in about && about.document.type,
        // The same language that `documents` uses to choose the version.
        lang: (_notification, _args, { user }) => languageOf(user),
      },
      Subscription: { CoreObject: stream('objectNotice'), Document: stream('documentNotice') },
    },

    routes: settings.testControls ? { 'POST /test-controls/notify': comment } : undefined,
  };
};
