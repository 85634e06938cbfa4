import type { PubSub } from 'graphql-yoga';
import type { Text } from '../localize.ts';
import { readComments } from './library/demoComments.ts';
import type { Document } from './library/document.ts';
import type { Library } from './library/library.ts';
import type { People, Person } from './people.ts';

/** The notification types, matching `UserNotificationEnum` in the schema. */
export const NOTIFICATION_TYPES = [
  'newConversationMessage',
  'newComment',
  'newMyQuestionAnswer',
  'newAnswer',
  'newDocumentAdmin',
  'adminDocumentMessage',
  'newBattle',
  'newEvent',
] as const;
export type NotificationType = (typeof NOTIFICATION_TYPES)[number];

/** What a notification refers to: a document, or an object such as a battle or an event. */
type Subject = { document: Document } | { object: { ocId: string; notion: string; title: Text | string } };

export type NotificationContent = {
  type: NotificationType;
  /** The user who caused the notification, if any. */
  author?: Person;
  about: Subject;
  /** The notification's body, such as the text of a comment. */
  text?: Text | string;
};
export type Notification = NotificationContent & { id: number; date: number; isRead: boolean };

type Events = PubSub<Record<string, [userId: string, event: unknown]>>;

/** The number of seeded notifications per demo account, and how many of them are unread. */
const [DEMO_COUNT, DEMO_UNREAD] = [26, 3];

/** Stores each user's notifications and notification preferences. */
export class Notifications {
  private readonly byPerson = new Map<string, Notification[]>();
  private readonly unwanted = new Map<string, Set<NotificationType>>();
  private readonly events: Events;
  private lastId = 0;

  constructor(people: People, library: Library, events: Events, url: string) {
    this.events = events;
    const comments = readComments(library, url).sort((one, other) => one.date - other.date);
    for (const person of people.demo) {
      const seen = comments
        .filter(({ document, author }) => library.maySee(person, document) && author !== person)
        .slice(-DEMO_COUNT);
      for (const [index, { document, text, author, date }] of seen.entries())
        this.add(
          person,
          { type: 'newComment', author, about: { document }, text },
          date,
          index < seen.length - DEMO_UNREAD,
        );
    }
  }

  /** A user's notifications, newest first. */
  of(person: Person): Notification[] {
    const known = this.byPerson.get(person.userId) ?? [];
    this.byPerson.set(person.userId, known);
    return known;
  }

  private add(person: Person, news: NotificationContent, date: number, isRead: boolean): Notification {
    this.lastId += 1;
    const notification = { ...news, id: this.lastId, date, isRead };
    this.of(person).unshift(notification);
    return notification;
  }

  /** Stores a notification and sends it to the user's devices. Nobody is notified of their own actions. */
  notify(person: Person, news: NotificationContent) {
    if (news.author === person) return;
    const notification = this.add(person, news, Date.now(), false);
    this.events.publish('document' in news.about ? 'documentNotice' : 'objectNotice', person.userId, notification);
  }

  remove(person: Person, ids: readonly number[]) {
    this.byPerson.set(
      person.userId,
      this.of(person).filter(({ id }) => !ids.includes(id)),
    );
  }

  wants = ({ userId }: Person, type: NotificationType) => !this.unwanted.get(userId)?.has(type);

  want(person: Person, types: readonly NotificationType[], isWanted: boolean) {
    const unwanted = this.unwanted.get(person.userId) ?? new Set();
    this.unwanted.set(person.userId, unwanted);
    for (const type of types) {
      if (isWanted) unwanted.delete(type);
      else unwanted.add(type);
    }
  }
}
