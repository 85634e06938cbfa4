import { AUTHOR } from '@/features/people/data/users.graphql';
import { graphql } from '@/src/services/graphql';

export const MEMBER = graphql(`
  fragment Member on ConversationUser {
    userId
    shortBio
    convWiewHistory
    userGrants {
      name
      value
    }
    profile {
      firstName
      lastName
      pic
    }
  }
`);

const PARENT = graphql(
  `
    fragment Parent on MessageParent {
      messageId
      backEndId
      data
      reference {
        title
        refId
        notion
        type
      }
      user {
        ...Author
      }
    }
  `,
  [AUTHOR],
);

export const MESSAGE = graphql(
  `
    fragment Message on Message {
      messageId
      backEndId
      conversationId
      isUpdated
      data
      date
      read
      type
      priority
      messageParentId
      messageParent {
        ...Parent
      }
      reference {
        grants {
          name
          value
        }
        title
        refId
        notion
        type
        status
      }
      user {
        ...Author
      }
    }
  `,
  [PARENT, AUTHOR],
);

export const ACTION = graphql(`
  fragment Action on ConversationAction {
    refId
    type
    title
    notion
    actions {
      name
      value
      done
      required
    }
  }
`);

/** A conversation as the lists show it. */
export const CONVERSATION = graphql(
  `
    fragment Conversation on Conversation {
      conversationId
      times
      title
      type
      status
      meStatus
      meMute
      mePriority
      pic
      description
      read
      lastMessagesId
      lastMessageRead
      lastMessage {
        ...Message
      }
      reference {
        title
        grants {
          name
          value
        }
        type
        notion
        refId
      }
      users {
        ...Member
      }
    }
  `,
  [MESSAGE, MEMBER],
);
