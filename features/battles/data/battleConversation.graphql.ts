import { graphql } from '@/src/services/graphql';

export const CREATE_CONVERSATION = graphql(`
  mutation CreateBattleGroupConversation(
    $userIds: [ID!]!
    $refNotion: NotionTypeEnum
    $refId: ID
    $refSynchroniseUsers: Boolean
  ) {
    conversation {
      createdConversation: createGroupConversation(
        userIds: $userIds
        refNotion: $refNotion
        refId: $refId
        refSynchroniseUsers: $refSynchroniseUsers
      ) {
        conversationId
      }
    }
  }
`);

export const CREATE_MONO_CONVERSATION = graphql(`
  mutation CreateMonoConversation($userId: ID!, $refNotion: NotionTypeEnum, $refId: ID, $refSynchroniseUsers: Boolean) {
    conversation {
      createdConversation: createMonoConversation(
        userId: $userId
        refNotion: $refNotion
        refId: $refId
        refSynchroniseUsers: $refSynchroniseUsers
      ) {
        conversationId
      }
    }
  }
`);

export const RENAME_GROUP = graphql(`
  mutation renameGroup($conversationId: ID!, $title: String) {
    conversation {
      update(conversationId: $conversationId, input: { title: $title })
    }
  }
`);

/** Links a game to its conversation. The conversation id is stored in the game's `description` field. */
export const UPDATE_BATTLE_CONV = graphql(`
  mutation createBattle($convId: String, $ocId: ID) {
    battle: BattleInstance(ocId: $ocId) {
      set {
        description(skipReturnFullOC: false, data: $convId) {
          ocId
        }
      }
    }
  }
`);

/** Posts a chat message that says that the user has played a game. */
export const POST_SUMMARY = graphql(`
  mutation postSummary($conversationId: ID, $message: InputSummary) {
    conversation {
      postSummary(conversationId: $conversationId, read: true, message: $message) {
        messageId
      }
    }
  }
`);

/** Posts a comment on a game, such as the automatic one when the first player has finished. */
export const POST_COMMENT = graphql(`
  mutation postComment($refId: ID, $message: InputMessage, $notion: NotionTypeEnum) {
    conversation {
      postMessage(
        refId: $refId
        message: $message
        refNotion: $notion
        isComment: true
        read: true
        sendNotification: false
      ) {
        read
      }
    }
  }
`);

export const READ_MESSAGE = graphql(`
  mutation ReadMessage($conversationId: ID, $messageId: ID, $backEndId: ID) {
    conversation {
      notifyRead(conversationId: $conversationId, messageId: $messageId, backEndId: $backEndId)
    }
  }
`);
