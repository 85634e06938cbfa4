/*
 * Keeps chats in memory, indexed by id and by member, and checks membership and authorship before
 * changing them. Calls that give a conversation id pass through enter, or through manage when they
 * change its members; those that name a message mostly go through lookUpMessage or findMessage.
 * Comments live in their own store, but enter and the message lookups reach them too, so posting
 * and editing work alike for both. State is changed first and broadcast afterwards.
 */
import { GraphQLError } from 'graphql';
import type { Backend } from '../../backend.ts';
import type { Person } from '../../world/people.ts';
import { rightsOf } from '../../world/rights.ts';
import { Comments } from './comments.ts';
import {
  canRead,
  Conversation,
  type Member,
  type Message,
  type MessageName,
  type Reactions,
  type Reference,
} from './conversation.ts';
import { References } from './references.ts';
import { FIRST_NEW_ID, makeConversations } from './world.ts';

type NewMessage = Pick<Message, 'type' | 'data'> & Partial<Pick<Message, 'parentId' | 'reference' | 'date'>>;

/** Stores all conversations, checks who may do what in them, and tells the members' devices about changes. */
export class Chats {
  private readonly byId = new Map<string, Conversation>();
  /**
   * The reverse of each conversation's members map. A join needs a matching link, and a removal
   * must be made on both sides, or `of` would list the wrong chats.
   */
  private readonly byMember = new Map<Person, Set<Conversation>>();
  /** Starred messages, as "<user id> <message id>". */
  private readonly stars = new Set<string>();
  private readonly events: Backend['events'];
  readonly comments: Comments;
  readonly references: References;
  /**
   * One counter serves new messages in chats and comments alike, so its current value can also
   * mark the point from which a new member may read.
   */
  private nextId = FIRST_NEW_ID;

  constructor(world: Pick<Backend, 'people' | 'library' | 'events' | 'url'>) {
    this.events = world.events;
    this.comments = new Comments(world);
    this.references = new References(world.library);
    for (const conversation of makeConversations(world)) this.keep(conversation);
  }

  private keep(conversation: Conversation) {
    this.byId.set(conversation.conversationId, conversation);
    for (const { person } of conversation.members.values()) this.link(person, conversation);
  }

  private link(person: Person, conversation: Conversation) {
    this.byMember.set(person, (this.byMember.get(person) ?? new Set()).add(conversation));
  }

  /**
   * Returns a fresh array, so callers can change memberships while looping over it. Chats with
   * isGone set are included.
   */
  of = (person: Person): Conversation[] => [...(this.byMember.get(person) ?? [])];

  /** Returns a conversation and the user's membership in it. Throws if the user is not a member. */
  enter(person: Person, conversationId: string | null | undefined): { conversation: Conversation; member: Member } {
    // Chats are tried first. Comments.enter then joins the person to an open comment room on the
    // spot, so the membership test below succeeds there without an earlier join.
    const conversation = this.byId.get(conversationId ?? '') ?? this.comments.enter(person, conversationId ?? '');
    const member = conversation?.members.get(person.userId);
    if (!conversation || !member) throw new GraphQLError('You are not a member of this conversation');
    return { conversation, member };
  }

  /** Finds a conversation to change its members, title or picture. Throws if the user may not do so. */
  manage(person: Person, conversationId: string) {
    const place = this.enter(person, conversationId);
    if (place.conversation.type === 'COMMENT') throw new GraphQLError('Comments have no members or profile to change');
    // The company has pinned this conversation (priority 2), so only back-office users may change it.
    if (place.member.priority === 2 && !rightsOf(person).hasBackOffice)
      throw new GraphQLError('Only the back office may change this conversation');
    return place;
  }

  /** Finds a message that the user may read; otherwise returns undefined. */
  lookUpMessage(person: Person, name: MessageName, conversationId?: string | null) {
    // Without a conversation id, first looks for a comment with this id, because searching all chats can be slow.
    const comments = conversationId ? [] : this.comments.holding(person, name);
    // With a conversation id, enter throws for a non-member, so an undefined result then means a
    // missing or unreadable message. Without one, rooms holding a matching comment replace the
    // person's chats in the search rather than adding to them.
    const rooms = conversationId
      ? [this.enter(person, conversationId).conversation]
      : comments.length > 0
        ? comments
        : this.of(person);
    for (const conversation of rooms) {
      const message = conversation.find(name);
      const member = conversation.members.get(person.userId)!;
      if (message && canRead(member, message)) return { conversation, member, message };
    }
    return undefined;
  }

  findMessage(
    person: Person,
    name: MessageName,
    conversationId?: string | null,
  ): { conversation: Conversation; member: Member; message: Message } {
    const found = this.lookUpMessage(person, name, conversationId);
    if (!found) throw new GraphQLError('This message does not exist');
    return found;
  }

  /** Sends an event to a chat's members. Comments are stored as conversations too, but the app loads them on demand. */
  broadcast(
    conversation: Conversation,
    name: string,
    event: unknown,
    only: readonly string[] = [...conversation.members.keys()],
  ) {
    if (conversation.type === 'COMMENT') return;
    // Callers pass `only` when the current members are the wrong audience: edits go to those who
    // can read the message, and a removal also goes to those just removed.
    for (const userId of only) this.events.publish(name, userId, event);
  }

  private readersOf = (conversation: Conversation, message: Message) =>
    [...conversation.members.values()].filter((member) => canRead(member, message)).map(({ person }) => person.userId);

  post(author: Person, conversationId: string, content: NewMessage, backEndId?: string | null): Message {
    const { conversation, member } = this.enter(author, conversationId);
    const messageId = this.nextId++;
    // Keeps dates strictly rising along with the ids, even if the given date is older or two posts
    // fall in one millisecond: after a message dated 1000, a post dated 900 gets 1001.
    const date = Math.max(content.date ?? Date.now(), (conversation.messages.at(-1)?.date ?? 0) + 1);
    // The spread comes first so that the corrected date below wins over the one in content.
    const message: Message = {
      ...content,
      messageId,
      backEndId: backEndId ?? `m${messageId}`,
      conversationId,
      author,
      date,
    };
    conversation.add(message);
    member.reads.push({ messageId, date });
    for (const each of conversation.members.values()) each.isGone = false;
    this.broadcast(conversation, 'messages', message);
    return message;
  }

  /** Posts a system message, such as "added members". `text` is a translation key. */
  postSystemMessage(author: Person, conversation: Conversation, text: string, userIds?: readonly string[]) {
    this.post(author, conversation.conversationId, {
      type: 'NOTIFICATION',
      data: { isLocalized: true, text, ...(userIds && { userIds: userIds.map(Number) }) },
    });
  }

  read(person: Person, conversationId: string | null | undefined, name: MessageName) {
    const { conversation, member } = this.enter(person, conversationId);
    const message = conversation.find(name);
    if (!message) return;
    // Receipts only move forward: with 120 as the last one, reading 110 adds nothing, though the
    // members are still notified.
    if (message.messageId > (member.reads.at(-1)?.messageId ?? 0))
      member.reads.push({ messageId: message.messageId, date: Date.now() });
    this.broadcast(conversation, 'notifyRead', {
      conversationId,
      messageId: message.messageId,
      backEndId: message.backEndId,
      user: person,
    });
  }

  edit(person: Person, conversationId: string, name: MessageName, text: string): Message {
    const { conversation, message } = this.findMessage(person, name, conversationId);
    if (message.author !== person) throw new GraphQLError('Only its author may change a message');
    if (!text.trim()) throw new GraphQLError('There is nothing to post');
    // Replaces the data object but keeps its other fields, and changes the message in place so
    // that lookups by either id still reach the edited one.
    message.data = { ...message.data, text };
    message.isUpdated = true;
    this.broadcast(conversation, 'updateMessage', message, this.readersOf(conversation, message));
    return message;
  }

  /** Deletes a message. Idempotent: an unknown message is not an error. */
  delete(person: Person, name: MessageName, conversationId?: string | null) {
    const found = this.lookUpMessage(person, name, conversationId);
    if (!found) return;
    const { conversation, message } = found;
    if (conversation.type === 'COMMENT') return this.deleteComment(person, conversation, message);
    if (message.author !== person) throw new GraphQLError('Only its author may delete a message');
    conversation.remove(message);
    this.broadcast(conversation, 'deleteMessage', { messageId: message.messageId, backEndId: message.backEndId });
  }

  /** Deletes a comment and its replies. The author of a comment may also delete the replies to it. */
  private deleteComment(person: Person, conversation: Conversation, comment: Message) {
    // A top-level comment has no parentId, so find returns undefined and only its author or the
    // back office passes the check.
    const parent = conversation.find({ messageId: comment.parentId });
    if (comment.author !== person && parent?.author !== person && !rightsOf(person).hasBackOffice)
      throw new GraphQLError('Only its author may delete a comment');
    // Only direct replies are collected. filter makes a separate array, so removing messages does
    // not disturb the loop.
    const answers = conversation.messages.filter(({ parentId }) => parentId === comment.messageId);
    for (const message of [comment, ...answers]) conversation.remove(message);
  }

  /**
   * Sets make repeated calls harmless. Like and dislike are independent: giving one does not
   * withdraw the other.
   */
  react(person: Person, message: Message, reaction: keyof Reactions, isGiven: boolean) {
    message.reactions ??= { like: new Set(), dislike: new Set() };
    if (isGiven) message.reactions[reaction].add(person.userId);
    else message.reactions[reaction].delete(person.userId);
  }

  isStarred = (person: Person, { messageId }: Message) => this.stars.has(`${person.userId} ${messageId}`);

  star(person: Person, name: MessageName, isStarred: boolean): Message {
    const { message } = this.findMessage(person, name);
    // Built from the id of the message found, not from the name given, so a message starred by its
    // client id is also recognised by isStarred.
    const key = `${person.userId} ${message.messageId}`;
    if (isStarred) this.stars.add(key);
    else this.stars.delete(key);
    return message;
  }

  /** Finds or creates a one-to-one conversation. With `about`, this is a separate conversation about e.g. a lesson. */
  openDirectChat(person: Person, other: Person | undefined, about?: Reference): Conversation {
    if (!other || other === person) throw new GraphQLError('There is nobody to write to');
    // Plain chats match because both refIds are undefined. A chat about a lesson matches only the
    // same refId, which keeps it apart from the plain chat of the same two people.
    const known = this.of(person).find(
      ({ type, members, reference }) =>
        type === 'MONO' && members.has(other.userId) && reference?.refId === about?.refId,
    );
    if (!known) return this.create([person, other], 'MONO', {}, about);
    known.members.get(person.userId)!.isGone = false;
    return known;
  }

  create(
    people: readonly Person[],
    type: Conversation['type'],
    profile = {},
    reference?: Conversation['reference'],
  ): Conversation {
    // Ids continue from the number of stored chats: with 40 of them, the next is "41". This relies
    // on chats staying in byId even when their members leave.
    const conversation = new Conversation(String(this.byId.size + 1), type, Date.now(), profile, { reference });
    // Joining must come before keep, which links only the members it finds.
    for (const person of people) conversation.join(person);
    this.keep(conversation);
    return conversation;
  }

  addMembers(person: Person, conversationId: string, newcomers: readonly Person[], isHistoryShown: boolean) {
    const { conversation, member } = this.manage(person, conversationId);
    if (conversation.type === 'MONO') throw new GraphQLError('A conversation of two stays one');
    // Joining again would overwrite a member's receipts and settings with the defaults, so people
    // already present are dropped.
    const users = newcomers.filter(({ userId }) => !conversation.members.has(userId));
    if (users.length === 0) return;
    for (const user of users) {
      // With `isHistoryShown`, new members see the same earlier messages as `person`, who adds them; otherwise none.
      conversation.join(user, { since: isHistoryShown ? member.since : this.nextId });
      this.link(user, conversation);
    }
    this.broadcast(conversation, 'conversationUserUpdate', { conversationId, sens: 'set', users });
    // Posted after the joins, so newcomers can read it even without history: if nextId is 900,
    // they start at 900 and this message gets id 900.
    this.postSystemMessage(
      person,
      conversation,
      'message_add_users',
      users.map(({ userId }) => userId),
    );
  }

  removeMembers(person: Person, conversationId: string, userIds: readonly string[]) {
    const { conversation } = this.manage(person, conversationId);
    if (conversation.type === 'MONO') throw new GraphQLError('A conversation of two stays one');
    // Ids of people who are not members vanish here, since flatMap flattens the empty array.
    const gone = userIds.flatMap((userId) => conversation.members.get(userId)?.person ?? []);
    if (gone.length === 0) return;
    // Copied before the removal, so that those removed also hear of it.
    const told = [...conversation.members.keys()];
    for (const user of gone) {
      conversation.members.delete(user.userId);
      this.byMember.get(user)!.delete(conversation);
    }
    this.broadcast(conversation, 'conversationUserUpdate', { conversationId, sens: 'remove', users: gone }, told);
    // Someone who has just removed themselves is no longer a member, and posting would throw in
    // enter.
    if (conversation.members.has(person.userId)) this.postSystemMessage(person, conversation, 'message_remove_users');
  }
}
