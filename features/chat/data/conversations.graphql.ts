import { graphql } from '@/src/services/graphql';
import { CONVERSATION, MEMBER, MESSAGE } from './fragments.graphql';

export const FETCH_CONVERSATIONS = graphql(
  `
    query fetchConversation(
      $skip: Int
      $limit: Int
      $status: StatusEnum
      $priority: Int
      $typeId: ID
      $notion: NotionTypeEnum
      $role: RefRoleTypeEnum
      $conversationId: ID
      $type: ConversationTypeEnum
      $withMessagesOnly: Boolean = false
      $withMessagesOrRef: Boolean = true
    ) {
      me {
        conversations(
          skip: $skip
          limit: $limit
          meStatus: $status
          mePriority: $priority
          refTypeId: $typeId
          refNotion: $notion
          refRole: $role
          conversationId: $conversationId
          type: $type
          withMessagesOnly: $withMessagesOnly
          withMessagesOrRef: $withMessagesOrRef
        ) {
          ...Conversation
          lastMessagesId
        }
      }
    }
  `,
  [CONVERSATION],
);

export const CONVERSATIONS_DASHBOARD = graphql(`
  query {
    me {
      dashboard {
        conversations {
          notion
          typeId
          type
          total
          role
        }
      }
    }
  }
`);

export const GROUP_CONVERSATIONS = graphql(
  `
    query getGroupConversations($skip: Int, $limit: Int) {
      me {
        conversations(skip: $skip, limit: $limit, type: GROUP, status: ACTIVE) {
          conversationId
          type
          pic
          title
          times
          description
          lastMessage {
            date
          }
          users {
            ...Member
          }
        }
      }
    }
  `,
  [MEMBER],
);

export const READ_DATE = graphql(`
  query getReadDate($messageId: ID, $conversationId: ID, $backEndId: String) {
    me {
      conversations(conversationId: $conversationId) {
        conversationId
        userReads(messageId: $messageId) {
          userId
          readDate
          messageId
        }
        messages(messageId: $messageId, backEndId: $backEndId) {
          messageId
          read
          readDate
        }
      }
    }
  }
`);

export const SEARCH_MESSAGES = graphql(
  `
    query searchSagas($search: String!, $skip: Int, $limit: Int, $conversationIds: [ID!]) {
      me {
        searchMessages(
          search: $search
          skip: $skip
          limit: $limit
          conversationTypeIds: [1, 2]
          conversationIds: $conversationIds
          meStatus: ACTIVE
        ) {
          ...Message
        }
      }
    }
  `,
  [MESSAGE],
);
