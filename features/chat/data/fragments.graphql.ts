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

/** Like `MESSAGE`, but for subscriptions. They return fewer fields of a linked object (`reference`), e.g. an event. */
export const LIVE_MESSAGE = graphql(
  `
    fragment LiveMessage on LiveMessage {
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

/** The conversation fields that the list query and the create mutations share. */
export const CONVERSATION = graphql(
  `
    fragment Conversation on Conversation {
      conversationId
      times
      title
      type
      meStatus
      meMute
      mePriority
      pic
      description
      read
      lastMessageRead
      lastMessage {
        messageId
        backEndId
        messageParentId
        data
        date
        read
        type
        user {
          userId
        }
        reference {
          title
          type
        }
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
  [MEMBER],
);
