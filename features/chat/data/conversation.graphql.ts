import { graphql } from '@/src/services/graphql';
import { CONVERSATION } from './fragments.graphql';

export const CREATE_MONO_CONVERSATION = graphql(
  `
    mutation CreateMonoConversation($userId: ID!) {
      conversation {
        createMonoConversation(userId: $userId) {
          ...Conversation
        }
      }
    }
  `,
  [CONVERSATION],
);

export const CREATE_GROUP_CONVERSATION = graphql(
  `
    mutation CreateGroupConversation(
      $userIds: [ID!]!
      $refNotion: NotionTypeEnum
      $refId: ID
      $refSynchroniseUsers: Boolean
      $title: String
      $description: String
    ) {
      conversation {
        createGroupConversation(
          userIds: $userIds
          refNotion: $refNotion
          refId: $refId
          refSynchroniseUsers: $refSynchroniseUsers
          title: $title
          description: $description
        ) {
          ...Conversation
        }
      }
    }
  `,
  [CONVERSATION],
);

export const UPDATE_GROUP_CONVERSATION = graphql(`
  mutation UpdateConversation($conversationId: ID!, $input: InputChatProfile!) {
    conversation {
      update(conversationId: $conversationId, input: $input)
    }
  }
`);

/** The archive, unarchive and delete mutations share the operation name `ArchiveConversation`. */
export const ARCHIVE_CONVERSATION = graphql(`
  mutation ArchiveConversation($conversationId: ID!) {
    conversation {
      archive(conversationId: $conversationId)
    }
  }
`);

export const UNARCHIVE_CONVERSATION = graphql(`
  mutation ArchiveConversation($conversationId: ID!) {
    conversation {
      unarchive(conversationId: $conversationId)
    }
  }
`);

export const DELETE_CONVERSATION = graphql(`
  mutation ArchiveConversation($conversationId: ID!) {
    conversation {
      delete(conversationId: $conversationId)
    }
  }
`);

export const SET_MUTE_CONVERSATION = graphql(`
  mutation muteConversation($conversationId: ID!, $status: Boolean!) {
    conversation {
      mute(conversationId: $conversationId, status: $status)
    }
  }
`);

export const CHANGE_PRIORITY = graphql(`
  mutation changePriority($conversationId: ID!, $priority: Int!) {
    conversation {
      priority(priority: $priority, conversationId: $conversationId)
    }
  }
`);

export const ADD_USERS = graphql(`
  mutation addUsers($conversationId: ID!, $userIds: [ID!]!, $showHistory: Boolean = false) {
    conversation {
      users(sens: set, userIds: $userIds, conversationId: $conversationId, skipDateInRestriction: $showHistory)
    }
  }
`);

export const REMOVE_USERS = graphql(`
  mutation removeUsers($conversationId: ID!, $userIds: [ID!]!) {
    conversation {
      users(sens: remove, userIds: $userIds, conversationId: $conversationId)
    }
  }
`);

export const SET_USER_TYPING = graphql(`
  mutation setUserTyping($value: Boolean!, $conversationId: ID!) {
    conversation {
      userTyping(conversationId: $conversationId, value: $value)
    }
  }
`);
