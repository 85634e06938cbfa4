import type { Backend, Context, Resolvers } from '../../backend.ts';
import type { Person } from '../../world/people.ts';
import { foldText } from '../../../src/core/foldText.ts';
import { iso } from '../../time.ts';
import { versionOf } from '../../world/library/document.ts';
import { cardFields, languageOf, inUserLanguage } from '../people.ts';
import { isTranslated } from './comments.ts';
import { canRead, type Conversation, type Member, type Message, type Reference } from './conversation.ts';
import { type PageArguments, readPage } from './history.ts';

type ListArguments = {
  skip: number;
  limit?: number | null;
  conversationId?: string | null;
  type?: string | null;
  status?: string | null;
  meStatus?: string | null;
  mePriority?: number | null;
  refTypeId?: string | null;
  withMessagesOnly: boolean;
  withMessagesOrRef: boolean;
};

/** Users can filter their conversations by these document types. Their ids in the API: lesson 1, insight 2. */
const REFERENCE_TYPES = ['lesson', 'insight'];
const typeIdOf = ({ reference }: Conversation) => String(REFERENCE_TYPES.indexOf(reference?.type ?? '') + 1);
const CONVERSATION_TYPES = ['', 'MONO', 'GROUP'];
const MAX_MESSAGES = 50;

const memberOf = (conversation: Conversation, { user }: Context) => conversation.members.get(user.userId)!;
const isRead = (message: Message, conversation: Conversation, user: Person) =>
  message.author === user || message.messageId <= conversation.readBy(conversation.members.get(user.userId)!);

/** Returns a message's data as JSON. Demo comments are translated into the user's language. */
const serializeData = ({ data }: Message, _args: unknown, { user }: Context) =>
  JSON.stringify(isTranslated(data.text) ? { ...data, text: data.text[languageOf(user)] } : data);

const reactionFields = {
  all({ reactions }: Message) {
    const [like, dislike] = [reactions?.like.size ?? 0, reactions?.dislike.size ?? 0];
    return { vote: like, like, dislike };
  },
  me: ({ reactions }: Message, _args: unknown, { user: { userId } }: Context) => ({
    like: reactions?.like.has(userId) ? 1 : 0,
    dislike: reactions?.dislike.has(userId) ? 1 : 0,
  }),
};

/** The query resolvers for conversations and messages. */
export function conversationResolvers({
  chats,
  library,
  controls,
}: Pick<Backend, 'chats' | 'library' | 'controls'>): Resolvers {
  const list = (me: Person, wanted: ListArguments) =>
    chats
      .of(me)
      .filter(({ conversationId }) => !wanted.conversationId || conversationId === wanted.conversationId)
      .flatMap((conversation) => {
        const member = conversation.members.get(me.userId)!;
        const newest = conversation.newestFor(member);
        const status = member.isArchived ? 'ARCHIVED' : 'ACTIVE';
        const isWanted =
          !member.isGone &&
          (!wanted.type || conversation.type === wanted.type) &&
          (!wanted.status || wanted.status === 'ACTIVE') &&
          (!wanted.meStatus || status === wanted.meStatus) &&
          (wanted.mePriority == null || member.priority === wanted.mePriority) &&
          (!Number(wanted.refTypeId) || typeIdOf(conversation) === wanted.refTypeId) &&
          (newest || (!wanted.withMessagesOnly && (!wanted.withMessagesOrRef || conversation.reference)));
        return isWanted ? [{ conversation, date: newest?.date ?? conversation.times }] : [];
      })
      .sort((one, other) => other.date - one.date)
      .slice(wanted.skip, wanted.limit == null ? undefined : wanted.skip + wanted.limit)
      .map(({ conversation }) => conversation);

  const messageFields: Resolvers[string] = {
    data: serializeData,
    date: ({ date }: Message) => iso(date),
    isUpdated: ({ isUpdated }: Message) => isUpdated === true,
    read: (message: Message, _args, { user }) =>
      isRead(message, chats.enter(user, message.conversationId).conversation, user),
    priority: (message: Message, _args, { user }) => (chats.isStarred(user, message) ? 1 : 0),
    messageParentId: ({ parentId }: Message) => parentId,
    messageParent({ parentId, conversationId }: Message, _args, { user }) {
      const { conversation, member } = chats.enter(user, conversationId);
      const parent = parentId && parentId > 0 ? conversation.find({ messageId: parentId }) : undefined;
      return parent && canRead(member, parent) ? parent : null;
    },
    user: ({ author }: Message) => author,
  };

  return {
    Me: {
      conversations: (me: Person, wanted: ListArguments) =>
        wanted.type === 'COMMENT'
          ? [chats.comments.enter(me, wanted.conversationId ?? '')].filter(Boolean)
          : list(me, wanted),
      messages: (me: Person, { messageIds }: { messageIds: string[] }) =>
        messageIds.flatMap((messageId) => chats.lookUpMessage(me, { messageId })?.message ?? []),
      dashboard: (me: Person) => me,
      searchMessages(
        me: Person,
        wanted: {
          search: string;
          skip: number;
          limit?: number | null;
          conversationTypeIds?: number[] | null;
          conversationIds?: string[] | null;
          meStatus?: string | null;
        },
      ) {
        const text = foldText(wanted.search.trim());
        return chats
          .of(me)
          .filter(
            ({ conversationId, type }) =>
              !wanted.conversationIds ||
              (wanted.conversationIds.includes(conversationId) && CONVERSATION_TYPES.includes(type)),
          )
          .filter(({ type, members }) => {
            const { isArchived, isGone } = members.get(me.userId)!;
            const isOfType =
              !wanted.conversationTypeIds || wanted.conversationTypeIds.includes(CONVERSATION_TYPES.indexOf(type));
            return isOfType && !isGone && (!wanted.meStatus || isArchived === (wanted.meStatus === 'ARCHIVED'));
          })
          .flatMap((conversation) =>
            conversation.messages.slice(conversation.firstReadableIndex(conversation.members.get(me.userId)!)),
          )
          .filter(({ type, data }) => type === 'TEXT' && foldText(String(data.text)).includes(text))
          .sort((one, other) => other.date - one.date)
          .slice(wanted.skip, wanted.skip + Math.min(wanted.limit ?? MAX_MESSAGES, MAX_MESSAGES));
      },
    },

    MeDashboard: {
      conversations(me: Person) {
        const conversations = list(me, {
          skip: 0,
          meStatus: 'ACTIVE',
          withMessagesOnly: false,
          withMessagesOrRef: true,
        });
        const count = (typeId: string) =>
          conversations.filter((conversation) => typeIdOf(conversation) === typeId).length;
        const kinds = REFERENCE_TYPES.map((type, index) => ({
          type,
          notion: 'Doc',
          typeId: String(index + 1),
          total: count(String(index + 1)),
        }));
        return [{ type: 'all_conversations', typeId: '0', total: conversations.length }, ...kinds];
      },
    },

    Conversation: {
      times: ({ times }: Conversation) => iso(times),
      title: ({ profile }: Conversation) => profile.title,
      description: ({ profile }: Conversation) => profile.description,
      pic: ({ profile }: Conversation) => profile.pic,
      status: () => 'ACTIVE',
      meStatus: (conversation: Conversation, _args, context) =>
        memberOf(conversation, context).isArchived ? 'ARCHIVED' : 'ACTIVE',
      meMute: (conversation: Conversation, _args, context) => memberOf(conversation, context).isMuted,
      mePriority: (conversation: Conversation, _args, context) => memberOf(conversation, context).priority,
      read(conversation: Conversation, _args, context) {
        const newest = conversation.newestFor(memberOf(conversation, context));
        return !newest || isRead(newest, conversation, context.user);
      },
      lastMessagesId: (conversation: Conversation, _args, context) =>
        readPage(conversation, memberOf(conversation, context), { skip: 0, limit: MAX_MESSAGES }).map(
          ({ messageId }) => messageId,
        ),
      lastMessageRead: (conversation: Conversation, _args, context) =>
        Math.max(0, conversation.readBy(memberOf(conversation, context))),
      lastMessage: (conversation: Conversation, _args, context) =>
        conversation.newestFor(memberOf(conversation, context)),
      users: ({ members }: Conversation) => [...members.values()],
      userReads: ({ members }: Conversation, { messageId }: { messageId?: string | null }) =>
        [...members.values()].flatMap(({ person, reads }) => {
          const read = messageId ? reads.find((each) => each.messageId >= Number(messageId)) : reads.at(-1);
          return read
            ? [
                {
                  userId: person.userId,
                  messageId: messageId ?? read.messageId,
                  lastMessageRead: read.messageId,
                  readDate: iso(read.date),
                },
              ]
            : [];
        }),
      messages: (conversation: Conversation, wanted: PageArguments, context) =>
        readPage(conversation, memberOf(conversation, context), wanted),
    },

    ConversationUser: {
      userId: ({ person }: Member) => person.userId,
      convWiewHistory: ({ since }: Member) => since === 0,
      ...Object.fromEntries(
        Object.entries(cardFields).map(([name, read]) => [
          name,
          ({ person }: Member, args: unknown, context: Context) => read(person, args, context),
        ]),
      ),
    },

    Message: {
      ...reactionFields,
      ...messageFields,
      readDate(message: Message, _args, { user }) {
        const read = chats
          .enter(user, message.conversationId)
          .member.reads.find(({ messageId }) => messageId >= message.messageId);
        return read && iso(read.date);
      },
    },
    LiveMessage: {
      ...messageFields,
      messageId: ({ messageId }: Message) => (controls.omitsMessageIds ? null : messageId),
    },
    Reference: {
      /** The title of a shared object, such as an event. Empty for a document that the reader may not see. */
      title({ refId, notion, title }: Reference, _args, context) {
        if (notion !== 'Doc') return inUserLanguage(title, context);
        const document = library.findFor(context.user, refId);
        return document ? versionOf(document, languageOf(context.user)).title : '';
      },
    },
    MessageParent: { ...reactionFields, data: serializeData, user: ({ author }: Message) => author },
  };
}
