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
  /** Grows within a conversation. */
  messageId: number;
  /** The id that the sending device chose. */
  backEndId: string;
  conversationId: string;
  type: 'TEXT' | 'ATTACHMENT' | 'REFERENCE' | 'SUMMARY' | 'NOTIFICATION';
  author: Person;
  data: Readonly<Record<string, unknown>>;
  /** In milliseconds; grows with the id. */
  date: number;
  isUpdated?: boolean;
  /** -1 for a forwarded message. */
  parentId?: number;
  reference?: Reference;
  /** The ids of the people who gave each. */
  reactions?: Reactions;
};
export type Reactions = { readonly like: Set<string>; readonly dislike: Set<string> };

export type Member = {
  person: Person;
  /** They may read from this message on. */
  since: number;
  /** How far they have read, and when; the furthest last. */
  reads: { messageId: number; date: number }[];
  isMuted: boolean;
  isArchived: boolean;
  /** They have deleted it; it comes back with the next message. */
  isGone: boolean;
  priority: 0 | 1 | 2;
};

export type MessageName = { messageId?: string | number | null; backEndId?: string | null };

/** Who joined without the history reads only what has been written since. */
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

  /** `write` makes up the history so far, once somebody looks. */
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

  /** Oldest first. */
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

  /** The first position whose message has that id or a later one. */
  private positionFrom(messageId: number): number {
    let [low, high] = [0, this.messages.length];
    while (low < high) {
      const middle = (low + high) >> 1;
      if (this.messages[middle]!.messageId < messageId) low = middle + 1;
      else high = middle;
    }
    return low;
  }

  /** Of messages that share a client id, the first keeps it. */
  private byClientId(backEndId: string) {
    this.clientIds ??= new Map(this.messages.toReversed().map((message) => [message.backEndId, message]));
    return this.clientIds.get(backEndId);
  }

  /** A message by either of its ids. */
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

  /** The last message that a member has read: whoever writes has read what stands before. */
  readBy({ person, reads }: Member): number {
    const marked = reads.at(-1)?.messageId ?? -1;
    const isOwnOrRead = ({ author, messageId }: Message) => author === person || messageId <= marked;
    return Math.max(marked, this.messages.findLast(isOwnOrRead)?.messageId ?? -1);
  }

  /** Where, in `messages`, the part begins that a member may read. */
  begin = ({ since }: Member) => this.positionFrom(since);

  /** The newest message that a member may read. */
  newestFor(member: Member): Message | undefined {
    const newest = this.messages.at(-1);
    return newest && canRead(member, newest) ? newest : undefined;
  }

  /** Positions before this one lie before the message, the position itself may be the message. */
  place = (messageId: number) => this.positionFrom(messageId);
}
