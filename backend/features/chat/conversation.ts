import type { Text } from '../../localize.ts';
import type { Person } from '../../world/people.ts';

export type Reference = {
  refId: string;
  notion: string;
  type: string;
  title: Text;
  status: string;
  grants: readonly { name: string; value: boolean }[];
};

export type Message = {
  /** The server's id for the message. Within a conversation, later messages have higher ids. */
  messageId: number;
  /** Despite its name, the client-generated id of the message. */
  backEndId: string;
  conversationId: string;
  type: 'TEXT' | 'ATTACHMENT' | 'REFERENCE' | 'SUMMARY' | 'NOTIFICATION';
  author: Person;
  data: Readonly<Record<string, unknown>>;
  /** Timestamp in milliseconds. A message with a higher id has a later date. */
  date: number;
  isUpdated?: boolean;
  /** The id of the message that this one replies to, or -1 for a forwarded message. */
  parentId?: number;
  reference?: Reference;
  /** The ids of the users who liked or disliked the message. */
  reactions?: Reactions;
};
export type Reactions = { readonly like: Set<string>; readonly dislike: Set<string> };

export type Member = {
  person: Person;
  /** The id of the first message that the member may read. */
  since: number;
  /** The member's read receipts, oldest first. */
  reads: { messageId: number; date: number }[];
  isMuted: boolean;
  isArchived: boolean;
  /** True if this member has deleted the conversation from their own list. It reappears with the next message. */
  isGone: boolean;
  priority: 0 | 1 | 2;
};

export type MessageName = { messageId?: string | number | null; backEndId?: string | null };

/**
 * Whether a member may read a message. One who was added without access to earlier messages may read only later ones.
 */
export const canRead = ({ since }: Member, { messageId }: Message) => messageId >= since;

type Profile = { title: string; description: string; pic: string };

export class Conversation {
  readonly conversationId: string;
  readonly type: 'MONO' | 'GROUP' | 'COMMENT' | 'ASK';
  readonly profile: Profile;
  readonly times: number;
  readonly members = new Map<string, Member>();
  readonly reference?: Reference;
  private write?: () => Message[];
  private history: Message[] = [];
  private clientIds?: Map<string, Message>;

  /** `write` generates the demo history. It is called lazily, on the first access to `messages`. */
  constructor(
    conversationId: string,
    type: Conversation['type'],
    times: number,
    profile: Partial<Profile> = {},
    { reference, write }: { reference?: Reference; write?: () => Message[] } = {},
  ) {
    this.conversationId = conversationId;
    this.type = type;
    this.times = times;
    this.profile = { title: '', description: '', pic: '', ...profile };
    this.reference = reference;
    this.write = write;
  }

  /** All messages, oldest first. */
  get messages(): Message[] {
    if (this.write) {
      this.history = this.write();
      this.write = undefined;
    }
    return this.history;
  }

  join(person: Person, state: Partial<Member> = {}) {
    this.members.set(person.userId, {
      person,
      since: 0,
      reads: [],
      isMuted: false,
      isArchived: false,
      isGone: false,
      priority: 0,
      ...state,
    });
  }

  /** Binary search for the index of the first message whose id is `messageId` or higher. */
  private positionFrom(messageId: number): number {
    let [low, high] = [0, this.messages.length];
    while (low < high) {
      const middle = (low + high) >> 1;
      if (this.messages[middle]!.messageId < messageId) low = middle + 1;
      else high = middle;
    }
    return low;
  }

  /** Finds a message by its client-generated id. If several messages share that id, returns the oldest. */
  private byClientId(backEndId: string) {
    this.clientIds ??= new Map(this.messages.toReversed().map((message) => [message.backEndId, message]));
    return this.clientIds.get(backEndId);
  }

  /** Finds a message by its server id or its client id. */
  find({ messageId, backEndId }: MessageName): Message | undefined {
    const id = Number(messageId);
    const found = this.messages[id ? this.positionFrom(id) : -1];
    return found?.messageId === id ? found : backEndId ? this.byClientId(backEndId) : undefined;
  }

  add(message: Message) {
    this.messages.push(message);
    if (!this.clientIds?.has(message.backEndId)) this.clientIds?.set(message.backEndId, message);
  }

  remove(message: Message) {
    this.messages.splice(this.positionFrom(message.messageId), 1);
    if (this.clientIds?.get(message.backEndId) === message) this.clientIds.delete(message.backEndId);
  }

  /** The id of the last message that a member has read. Sending a message marks all earlier ones as read. */
  readBy({ person, reads }: Member): number {
    const marked = reads.at(-1)?.messageId ?? -1;
    const isOwnOrRead = ({ author, messageId }: Message) => author === person || messageId <= marked;
    return Math.max(marked, this.messages.findLast(isOwnOrRead)?.messageId ?? -1);
  }

  /** The index in `messages` of the first message that a member may read. */
  firstReadableIndex = ({ since }: Member) => this.positionFrom(since);

  /** The newest message that a member may read. */
  newestFor(member: Member): Message | undefined {
    const newest = this.messages.at(-1);
    return newest && canRead(member, newest) ? newest : undefined;
  }

  /** The index of a message in `messages`, or of the next message if it was deleted. */
  indexOf = (messageId: number) => this.positionFrom(messageId);
}
