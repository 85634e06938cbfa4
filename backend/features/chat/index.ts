import { GraphQLError } from 'graphql';
import type { Context, CreateFeature, Resolver } from '../../backend.ts';
import type { Person } from '../../world/people.ts';
import { rightsOf } from '../../world/rights.ts';
import { commentResolvers } from './comments.ts';
import {
  canRead,
  type Conversation,
  type Member,
  type Message,
  type MessageName,
  type Reference,
} from './conversation.ts';
import { conversationResolvers } from './conversations.ts';

type PostArguments = {
  conversationId?: string | null;
  userId?: string | null;
  backEndId?: string | null;
  messageParentId?: number | null;
  messageParentBackEndId?: string | null;
  refId?: string | null;
  isComment?: boolean | null;
  notifyMessageOwnerOnly?: boolean | null;
};
type Attachment = { type?: string | null };
/** The object that a new conversation refers to, such as a lesson. */
type About = { refNotion?: string | null; refId?: string | null };
type InConversation = { conversationId: string };

const EVENTS = [
  'messages',
  'updateMessage',
  'deleteMessage',
  'conversationUserUpdate',
  'action',
  'notifyRead',
  'userTyping',
];

/** Resolvers for chat: conversations, messages, comments and their subscriptions. */
export const chat: CreateFeature = ({ chats, people, library, notifications, events, controls }) => {
  const peopleOf = (userIds: readonly string[]) => userIds.flatMap((userId) => people.find(userId) ?? []);

  /** Returns the id of the conversation to post in. The comments on a document are stored as a conversation too. */
  function conversationFor(user: Person, { conversationId, userId, refId, isComment }: PostArguments): string {
    if (conversationId) return conversationId;
    if (!isComment) return chats.openDirectChat(user, people.find(userId ?? '')).conversationId;
    const document = library.findFor(user, refId ?? '');
    if (document) chats.comments.open(document);
    return refId ?? '';
  }

  /** Notifies users of a new comment. If `isForParentOnly`, notifies only the author of the comment replied to. */
  function notifyOfComment(comment: Message, conversation: Conversation, isForParentOnly: boolean) {
    const document = library.find(conversation.conversationId);
    if (!document) return;
    const parent = conversation.find({ messageId: comment.parentId });
    const others = isForParentOnly ? [] : [document.author, ...conversation.messages.map(({ author }) => author)];
    const text = typeof comment.data.text === 'string' ? comment.data.text : undefined;
    for (const person of new Set([parent?.author, ...others])) {
      if (person && library.maySee(person, document))
        notifications.notify(person, { type: 'newComment', author: comment.author, about: { document }, text });
    }
  }

  const post = (user: Person, wanted: PostArguments, type: 'TEXT' | 'ATTACHMENT', data: Record<string, unknown>) => {
    const conversationId = conversationFor(user, wanted);
    const { conversation, member } = chats.enter(user, conversationId);
    const earlier = controls.duplicatesMessages ? undefined : conversation.find({ backEndId: wanted.backEndId });
    if (earlier?.author === user) return earlier;
    const parent = conversation.find({ messageId: wanted.messageParentId, backEndId: wanted.messageParentBackEndId });
    const parentId = parent && canRead(member, parent) ? parent.messageId : undefined;
    if (conversation.type !== 'COMMENT')
      return chats.post(user, conversationId, { type, data, parentId }, wanted.backEndId);
    const comment = chats.post(
      user,
      conversationId,
      { type, data: { isLocalized: false, ...data }, parentId },
      wanted.backEndId,
    );
    notifyOfComment(comment, conversation, wanted.notifyMessageOwnerOnly === true);
    return comment;
  };

  const referenceFor = (user: Person, { refId, refNotion }: About) =>
    refId ? chats.references.find(user, { refId, notion: refNotion ?? 'Doc' }) : undefined;

  /** Notifies a conversation's members when a back-office user shares a document in it. */
  function notifyOfDocuments(
    user: Person,
    { conversation }: { conversation: Conversation },
    references: readonly Reference[],
  ) {
    const documents = references.flatMap(({ notion, refId }) => (notion === 'Doc' ? (library.find(refId) ?? []) : []));
    for (const { person } of rightsOf(user).hasBackOffice ? conversation.members.values() : [])
      for (const document of documents)
        if (library.maySee(person, document))
          notifications.notify(person, {
            type: 'adminDocumentMessage',
            author: user,
            about: { document },
            text: { en: 'Have a look at this.', fr: 'À découvrir.' },
          });
  }

  /** Posts a message that links to documents or events. Throws if the sender may not see them. */
  const share = (user: Person, wanted: PostArguments, references: readonly { refId: string; notion: string }[]) => {
    const found = references.map((reference) => chats.references.find(user, reference));
    if (found.length === 0) throw new GraphQLError('There is nothing to post');
    const content =
      found.length === 1
        ? { data: {}, reference: found[0] }
        : { data: { references: found.map(({ refId, notion, type }) => ({ refId, notion, type })) } };
    const message = chats.post(
      user,
      conversationFor(user, wanted),
      { type: 'REFERENCE', ...content },
      wanted.backEndId,
    );
    notifyOfDocuments(user, chats.enter(user, message.conversationId), found);
    return message;
  };

  /** Builds a resolver for a setting of one member, such as "muted". Tells this member's devices to reload it. */
  const change =
    <A extends InConversation>(apply: (member: Member, args: A) => void): Resolver =>
    (_root: unknown, args: A, { user }) => {
      const { conversation, member } = chats.enter(user, args.conversationId);
      apply(member, args);
      chats.broadcast(conversation, 'action', { conversationId: args.conversationId }, [user.userId]);
      return true;
    };

  /** Like `change`, for archiving, deleting and pinning. Throws if the company has pinned the chat (priority 2). */
  const move = <A extends InConversation>(apply: (member: Member, args: A) => void) =>
    change((member, args: A) => {
      if (member.priority === 2) throw new GraphQLError('This conversation is fixed');
      apply(member, args);
    });

  return {
    resolvers: {
      ...conversationResolvers({ chats, library, controls }),
      ...commentResolvers(chats.comments),

      MeMutation: { notify: (me: Person) => me },
      MeNotifyMutation: {
        message: (me: Person, { messageId, backendId }: { messageId?: string; backendId?: string }) =>
          chats.findMessage(me, { messageId, backEndId: backendId }),
      },
      MessageNotifyMutation: {
        report: () => true,
        ...Object.fromEntries(
          (['like', 'dislike'] as const).map((reaction) => [
            reaction,
            ({ message }: { message: Message }, { [reaction]: value }: Record<string, number>, { user }: Context) => {
              chats.react(user, message, reaction, value === 1);
              return true;
            },
          ]),
        ),
      },

      Mutation: { conversation: () => ({}) },
      ConversationMutation: {
        notifyRead(_root, { conversationId, ...name }: MessageName & Partial<InConversation>, { user }) {
          chats.read(user, conversationId, name);
          return true;
        },
        notifyArchive: (_root, { conversationId }: InConversation, { user }) =>
          Boolean(chats.enter(user, conversationId)),
        postReference: (
          _root,
          { message, ...wanted }: PostArguments & { message?: { refId: string; notion: string } },
          { user },
        ) => share(user, wanted, message ? [message] : []),
        postReferenceGallery: (
          _root,
          { message, ...wanted }: PostArguments & { message?: { references: { refId: string; notion: string }[] } },
          { user },
        ) => share(user, wanted, message?.references ?? []),
        postMessage(
          _root,
          { message, ...wanted }: PostArguments & { message?: { text?: string | null } | null },
          { user },
        ) {
          if (!message?.text?.trim()) throw new GraphQLError('There is nothing to post');
          return post(user, wanted, 'TEXT', message);
        },
        postAttachement: (
          _root,
          {
            message,
            attachementOptions,
            ...wanted
          }: PostArguments & { message: Attachment; attachementOptions?: object | null },
          { user },
        ) =>
          post(user, wanted, 'ATTACHMENT', {
            attachement: { type: message.type, payload: message },
            ...(attachementOptions && { attachementOptions }),
          }),
        postGallery(
          _root,
          { message, ...wanted }: PostArguments & { message: { gallery: Attachment[]; type?: string | null } },
          { user },
        ) {
          if (!message.gallery.length) throw new GraphQLError('There is nothing to post');
          return post(user, wanted, 'ATTACHMENT', {
            attachements: message.gallery.map((item) => ({ payload: item })),
            type: message.type,
          });
        },
        updateMessage: (
          _root,
          { conversationId, message, ...name }: MessageName & InConversation & { message: { text?: string | null } },
          { user },
        ) => chats.edit(user, conversationId, name, message.text ?? ''),
        priorityMessage: (_root, { priority, ...name }: MessageName & { priority: number }, { user }) =>
          chats.star(user, name, priority !== 0),
        transferMessage(
          _root,
          wanted: InConversation & { messageIds?: string[]; backEndIds?: string[]; conversationTargetIds: string[] },
          { user },
        ) {
          const names = [
            ...(wanted.messageIds ?? []).map((messageId) => ({ messageId })),
            ...(wanted.backEndIds ?? []).map((backEndId) => ({ backEndId })),
          ];
          const found = names.map((name) => chats.findMessage(user, name, wanted.conversationId).message);
          const messages = [...new Set(found)].sort((one, other) => one.messageId - other.messageId);
          for (const target of wanted.conversationTargetIds) chats.enter(user, target);
          for (const target of wanted.conversationTargetIds)
            for (const { type, data, reference } of messages)
              chats.post(user, target, { type, data, reference, parentId: -1 });
          return true;
        },
        deleteMessage(_root, { conversationId, ...name }: MessageName & Partial<InConversation>, { user }) {
          chats.delete(user, name, conversationId);
          return true;
        },
        createMonoConversation: (_root, { userId, ...about }: About & { userId: string }, { user }) =>
          chats.openDirectChat(user, people.find(userId), referenceFor(user, about)),
        createGroupConversation(
          _root,
          wanted: About & { userIds: string[]; title?: string; description?: string },
          { user },
        ) {
          const { userIds, title = '', description = '', ...about } = wanted;
          return chats.create(
            [...new Set([user, ...peopleOf(userIds)])],
            'GROUP',
            { title, description },
            referenceFor(user, about),
          );
        },
        update(
          _root,
          { conversationId, input }: InConversation & { input: Partial<Conversation['profile']> },
          { user },
        ) {
          const { conversation } = chats.manage(user, conversationId);
          Object.assign(
            conversation.profile,
            Object.fromEntries(Object.entries(input).map(([field, text]) => [field, text ?? ''])),
          );
          chats.broadcast(conversation, 'action', { conversationId });
          return true;
        },
        archive: move((member) => (member.isArchived = true)),
        unarchive: change((member) => (member.isArchived = false)),
        // If the conversation comes back, it is not in the archive.
        delete: move((member) => Object.assign(member, { isGone: true, isArchived: false })),
        mute: change((member, { status }: InConversation & { status: boolean }) => (member.isMuted = status)),
        priority: move(
          (member, { priority }: InConversation & { priority: number }) => (member.priority = priority === 0 ? 0 : 1),
        ),
        users(
          _root,
          {
            conversationId,
            userIds,
            sens,
            skipDateInRestriction,
          }: InConversation & { userIds: string[]; sens: string; skipDateInRestriction?: boolean },
          { user },
        ) {
          if (sens === 'remove') chats.removeMembers(user, conversationId, userIds);
          else chats.addMembers(user, conversationId, peopleOf(userIds), skipDateInRestriction === true);
          return true;
        },
        userTyping(_root, { conversationId, value }: InConversation & { value: boolean }, { user }) {
          const { conversation } = chats.enter(user, conversationId);
          chats.broadcast(conversation, 'userTyping', {
            conversationId,
            userId: user.userId,
            isTyping: value,
            dateStart: value ? new Date().toISOString() : null,
          });
          return true;
        },
      },

      Subscription: Object.fromEntries(
        EVENTS.map((name) => [
          name,
          {
            subscribe: (_root: unknown, _args: unknown, { user }) => events.subscribe(name, user.userId),
            resolve: (event: unknown) => event,
          },
        ]),
      ),
    },
  };
};
