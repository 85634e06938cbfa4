/*
 * Defines the GraphQL documents with which the chat loads conversations and posts, edits, stars,
 * forwards, deletes and reports messages. The reading queries spread shared fragments and list
 * exactly those fragments in the second argument of `graphql`, so a spread and its list entry have
 * to change together. Most operations can name a message by `messageId`, by `backEndId` or by
 * both, which lets the app refer to a message whose server id it does not know yet. The posting
 * mutations for text, attachments and galleries send a `backEndId` and ask for both ids back,
 * which ties the server's message to the sender's copy.
 */
import { graphql } from '@/src/services/graphql';
import { ACTION, MEMBER, MESSAGE } from './fragments.graphql';

/**
 * One query covers paging with `skip` and `limit`, loading on either side of a known message, and
 * loading around one. All variables are nullable, and GraphQL treats an argument whose variable is
 * omitted as not given, so a caller passes just those that its mode needs.
 */
export const FETCH_CONVERSATION = graphql(
  `
    query FetchConversation(
      $conversationId: ID
      $skip: Int
      $limit: Int
      $type: ConversationTypeEnum
      $higherThanMessageId: ID
      $higherThanMessageBackendId: String
      $lowerThanMessageId: ID
      $lowerThanMessageBackendId: String
      $messageId: ID
      $messagesAround: Boolean
      $messagesAroundBackEndId: Boolean
      $backEndId: String
    ) {
      me {
        conversations(conversationId: $conversationId, type: $type) {
          meStatus
          actions(skip: 0, limit: 100) {
            ...Action
          }
          userReads {
            messageId
            lastMessageRead
            userId
          }
          messages(
            skip: $skip
            limit: $limit
            messageId: $messageId
            backEndId: $backEndId
            messagesAround: $messagesAround
            messagesAroundBackEndId: $messagesAroundBackEndId
            higherThanMessageId: $higherThanMessageId
            higherThanMessageBackendId: $higherThanMessageBackendId
            lowerThanMessageId: $lowerThanMessageId
            lowerThanMessageBackendId: $lowerThanMessageBackendId
          ) {
            ...Message
          }
        }
      }
    }
  `,
  [ACTION, MESSAGE],
);

/**
 * Selects the same status and actions as FETCH_CONVERSATION but no messages, for refreshing these
 * alone. It requests the first 100 actions and has no variable for a further page.
 */
export const FETCH_ACTIONS = graphql(
  `
    query FetchActions($conversationId: ID) {
      me {
        conversations(conversationId: $conversationId) {
          meStatus
          actions(skip: 0, limit: 100) {
            ...Action
          }
        }
      }
    }
  `,
  [ACTION],
);

/**
 * Pages backwards through attachments, at most 30 at a time: the ids of the oldest attachment
 * already held become the upper bound of the next page. The variable is `backEndId`, although the
 * argument it fills is `lowerThanMessageBackendId`.
 */
export const GET_ATTACHEMENTS = graphql(
  `
    query getAttachements($conversationId: ID, $messageId: ID, $backEndId: String) {
      me {
        conversations(conversationId: $conversationId) {
          status
          users {
            ...Member
          }
          userReads {
            messageId
            lastMessageRead
            userId
          }
          messages(type: ATTACHMENT, lowerThanMessageId: $messageId, lowerThanMessageBackendId: $backEndId, limit: 30) {
            ...Message
          }
        }
      }
    }
  `,
  [MEMBER, MESSAGE],
);

/**
 * `skipArchive` is fixed to true, so marking as read leaves archiving to the separate
 * ARCHIVE_READ_MESSAGE. The tests look for this request by its operation name, `ReadMessage`.
 */
export const READ_MESSAGE = graphql(`
  mutation ReadMessage($conversationId: ID, $messageId: ID, $backEndId: ID) {
    conversation {
      notifyRead(conversationId: $conversationId, messageId: $messageId, backEndId: $backEndId, skipArchive: true)
    }
  }
`);

export const ARCHIVE_READ_MESSAGE = graphql(`
  mutation ArchiveReadMessage($conversationId: ID) {
    conversation {
      notifyArchive(conversationId: $conversationId)
    }
  }
`);

/**
 * `$parentId` is an Int while `messageId` is an ID elsewhere. GraphQL does not coerce a string
 * variable to Int, so a reply to message "12" has to pass the number 12.
 */
export const POST_MESSAGE = graphql(`
  mutation PostTextMessage(
    $conversationId: ID
    $userId: ID
    $message: InputMessage!
    $parentId: Int
    $parentBackEndId: ID
    $backEndId: ID
  ) {
    conversation {
      postMessage(
        conversationId: $conversationId
        backEndId: $backEndId
        userId: $userId
        message: $message
        read: true
        messageParentId: $parentId
        messageParentBackEndId: $parentBackEndId
      ) {
        messageId
        backEndId
        conversationId
      }
    }
  }
`);

export const POST_ATTACHEMENT = graphql(`
  mutation postAttachment(
    $conversationId: ID
    $userId: ID
    $message: InputAttachement!
    $parentId: Int
    $parentBackEndId: ID
    $backEndId: ID
    $options: InputAttachementOptions
  ) {
    conversation {
      postAttachement(
        conversationId: $conversationId
        userId: $userId
        message: $message
        backEndId: $backEndId
        read: true
        messageParentId: $parentId
        messageParentBackEndId: $parentBackEndId
        attachementOptions: $options
      ) {
        conversationId
        backEndId
        messageId
      }
    }
  }
`);

/**
 * Unlike the text and attachment mutations, this one has no `$userId`, so the conversation id is
 * the only way to name the recipient.
 */
export const POST_GALLERY = graphql(`
  mutation postGallery(
    $conversationId: ID
    $message: InputGallery
    $parentId: Int
    $parentBackEndId: ID
    $backEndId: ID
  ) {
    conversation {
      postGallery(
        conversationId: $conversationId
        message: $message
        backEndId: $backEndId
        read: true
        messageParentId: $parentId
        messageParentBackEndId: $parentBackEndId
      ) {
        conversationId
        backEndId
        messageId
      }
    }
  }
`);

/**
 * Takes no `backEndId` and returns just the conversation id, so the response alone cannot tell
 * which message was created.
 */
export const POST_REFERENCE = graphql(`
  mutation postReference($conversationId: ID, $message: InputReference) {
    conversation {
      postReference(read: true, conversationId: $conversationId, message: $message) {
        conversationId
      }
    }
  }
`);

/**
 * The response holds the id but not the new text, so the caller has to apply the edit to its own
 * copy.
 */
export const UPDATE_MESSAGE = graphql(`
  mutation updateMessage($messageId: ID, $conversationId: ID!, $backEndId: ID, $text: String) {
    conversation {
      updateMessage(
        messageId: $messageId
        conversationId: $conversationId
        backEndId: $backEndId
        message: { text: $text }
      ) {
        messageId
      }
    }
  }
`);

export const STAR_MESSAGE = graphql(`
  mutation priorityMessage($messageId: ID, $backEndId: ID, $priority: Int!) {
    conversation {
      priorityMessage(messageId: $messageId, backEndId: $backEndId, priority: $priority) {
        messageId
      }
    }
  }
`);

/**
 * Messages are named in two lists, by server id and by `backEndId`. `$conversationId` is the
 * source; the targets are a required list, so one request can forward to several conversations.
 */
export const TRANSFER_MESSAGE = graphql(`
  mutation transferMessage(
    $messageIds: [ID!]
    $backEndIds: [ID!]
    $conversationId: ID!
    $conversationTargetIds: [ID!]!
  ) {
    conversation {
      transferMessage(
        messageIds: $messageIds
        backEndIds: $backEndIds
        conversationId: $conversationId
        conversationTargetIds: $conversationTargetIds
      )
    }
  }
`);

export const DELETE_MESSAGE = graphql(`
  mutation deleteMessage($messageId: ID, $backEndId: ID, $conversationId: ID) {
    conversation {
      deleteMessage(messageId: $messageId, backEndId: $backEndId, conversationId: $conversationId)
    }
  }
`);

/**
 * Here the variable is `backendId`, a String, whereas the neighbouring mutations call it
 * `backEndId` and type it as ID. Variables cannot be shared between them unchanged.
 */
export const REPORT_MESSAGE = graphql(`
  mutation reportMessage($messageId: ID, $backendId: String) {
    me {
      notify {
        message(messageId: $messageId, backendId: $backendId) {
          report
        }
      }
    }
  }
`);
