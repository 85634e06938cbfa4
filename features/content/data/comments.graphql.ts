import { graphql } from '@/src/services/graphql';

export const LOAD_COMMENTS = graphql(`
  query getMessagesComments($conversationId: ID) {
    me {
      conversations(conversationId: $conversationId, type: COMMENT) {
        messages(limit: 500) {
          messageParent(isComment: true) {
            messageId
            data
            all {
              like
              dislike
            }
            me {
              like
              dislike
            }
            user {
              profile {
                pic
                firstName
                lastName
              }
            }
          }
          messageId
          date
          user {
            userId
            profile {
              pic
              firstName
              lastName
            }
          }
          data
          all {
            like
            dislike
          }
          me {
            like
            dislike
          }
        }
      }
    }
  }
`);

export const GET_CONVERSATION_ID = graphql(`
  query GetConversationId($docIds: [ID!]) {
    documents(docIds: $docIds) {
      docId
      comments {
        conversationId
      }
    }
  }
`);

export const ADD_COMMENT = graphql(`
  mutation AddComment(
    $text: String!
    $refId: ID
    $messageParentId: Int
    $notifyMessageOwnerOnly: Boolean
    $sendNotification: Boolean
  ) {
    conversation {
      postMessage(
        message: { text: $text }
        refId: $refId
        refNotion: Doc
        isComment: true
        messageParentId: $messageParentId
        notifyMessageOwnerOnly: $notifyMessageOwnerOnly
        sendNotification: $sendNotification
      ) {
        messageId
      }
    }
  }
`);

export const ADD_ATTACHEMENT = graphql(`
  mutation AddCommentAttachement(
    $message: InputAttachement
    $refId: ID
    $messageParentId: Int
    $notifyMessageOwnerOnly: Boolean
    $sendNotification: Boolean
  ) {
    conversation {
      postAttachement(
        message: $message
        refId: $refId
        refNotion: Doc
        isComment: true
        messageParentId: $messageParentId
        notifyMessageOwnerOnly: $notifyMessageOwnerOnly
        sendNotification: $sendNotification
      ) {
        messageId
      }
    }
  }
`);

export const DELETE_COMMENT = graphql(`
  mutation deleteComment($conversationId: ID, $messageId: ID) {
    conversation {
      deleteMessage(conversationId: $conversationId, messageId: $messageId)
    }
  }
`);

export const LIKE_COMMENT = graphql(`
  mutation voteComment($messageId: ID!, $value: Int!) {
    me {
      notify {
        message(messageId: $messageId) {
          like(like: $value)
        }
      }
    }
  }
`);

export const DISLIKE_COMMENT = graphql(`
  mutation voteComment($messageId: ID!, $value: Int!) {
    me {
      notify {
        message(messageId: $messageId) {
          dislike(dislike: $value)
        }
      }
    }
  }
`);
