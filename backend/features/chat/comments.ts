import type { Backend, Resolvers } from '../../backend.ts';
import type { Text } from '../../localize.ts';
import { HOUR } from '../../time.ts';
import { seededRandom } from '../../world/colleagues.ts';
import { hashOf } from '../../world/library/content.ts';
import { type DemoComment, readComments } from '../../world/library/demoComments.ts';
import type { Document, Version } from '../../world/library/document.ts';
import type { Person } from '../../world/people.ts';
import { Conversation, type Message, type MessageName } from './conversation.ts';

/** The first message id of the seeded comments. New messages get higher ids. */
const FIRST_ID = 50_000_000;
const MAX_LIKES = 9;

type Room = { conversation: Conversation; isOpenTo: (person: Person) => boolean };

/** Stores the comments on each document or game as a chat conversation. It has the same id as the document or game. */
export class Comments {
  private readonly rooms = new Map<string, Room>();
  private readonly library: Backend['library'];

  constructor({ library, url }: Pick<Backend, 'library' | 'url'>) {
    this.library = library;
    let firstId = FIRST_ID;
    for (const [document, comments] of Map.groupBy(readComments(library, url), (comment) => comment.document)) {
      const conversation = this.open(document);
      for (const message of this.write(document, comments, firstId)) conversation.add(message);
      firstId += 1000;
    }
  }

  /** Converts a document's demo comments to messages, with the replies one hour apart. */
  private write(document: Document, comments: readonly DemoComment[], firstId: number): Message[] {
    const { authors } = this.library;
    const lines = comments.flatMap(({ key, text, replies, date }) => [
      { key, text, date, parent: undefined as string | undefined },
      ...replies.map((reply, index) => ({
        key: `${key} ${index}`,
        text: reply.text,
        parent: key,
        date: Math.min(Date.now() - 1, date + (index + 1) * HOUR),
      })),
    ]);
    lines.sort((one, other) => one.date - other.date);
    const ids = new Map(lines.map(({ key }, index) => [key, firstId + index]));
    return lines.map(({ key, text, parent, date }) => ({
      messageId: ids.get(key)!,
      backEndId: `m${ids.get(key)!}`,
      conversationId: document.docId,
      type: 'TEXT',
      author: authors.anybody(key),
      data: { isLocalized: false, text },
      date,
      parentId: ids.get(parent ?? ''),
      reactions: {
        like: new Set(
          Array.from(
            { length: seededRandom(hashOf(key), 1, MAX_LIKES) },
            (_, index) => authors.anybody(key, index + 2).userId,
          ),
        ),
        dislike: new Set(),
      },
    }));
  }

  /** Returns the conversation that holds the comments on a document or game, creating it if needed. */
  openRoom(id: string, date: number, isOpenTo: Room['isOpenTo']): Conversation {
    const room = this.rooms.get(id) ?? { conversation: new Conversation(id, 'COMMENT', date), isOpenTo };
    this.rooms.set(id, room);
    return room.conversation;
  }

  open = ({ docId, date }: Document): Conversation =>
    this.openRoom(docId, date, (person) => this.library.findFor(person, docId) !== undefined);

  find = ({ docId }: Document) => this.rooms.get(docId)?.conversation;

  /** Adds the user to the comment conversation of a document or game. Returns undefined if they may not see it. */
  enter(person: Person, conversationId: string): Conversation | undefined {
    const room = this.rooms.get(conversationId);
    if (!room?.isOpenTo(person)) return undefined;
    if (!room.conversation.members.has(person.userId)) room.conversation.join(person);
    return room.conversation;
  }

  /** Returns the conversations that store comments and contain this message: usually one or none. */
  holding = (person: Person, name: MessageName): Conversation[] =>
    [...this.rooms.values()].flatMap(
      ({ conversation }) => (conversation.find(name) && this.enter(person, conversation.conversationId)) ?? [],
    );
}

/** Resolvers for the comment fields of documents. */
export const commentResolvers = (comments: Comments): Resolvers => ({
  Thumb: {
    comments({ document }: Version) {
      const newest = comments.find(document)?.messages.at(-1);
      return newest ? { conversationId: newest.conversationId, lastMessageId: newest.messageId } : null;
    },
  },
  DocumentTotals: { comment: (document: Document) => comments.find(document)?.messages.length ?? 0 },
});

/** Whether a message's text is an `{ en, fr }` object, as in the demo comments, rather than a plain string. */
export const isTranslated = (text: unknown): text is Text => typeof text === 'object' && text !== null;
