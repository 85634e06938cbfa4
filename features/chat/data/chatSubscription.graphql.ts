import { AUTHOR } from '@/features/people/data/users.graphql';
import { graphql, type ResultOf } from '@/src/services/graphql';
import { LIVE_MESSAGE } from './fragments.graphql';

/** The chat subscriptions, in the order in which they are started. */
export const SUBSCRIBES = {
  messages: graphql(
    `
      subscription SubscribeToMessages {
        messages {
          ...LiveMessage
        }
      }
    `,
    [LIVE_MESSAGE],
  ),
  deleteMessage: graphql(`
    subscription SubscribeToDeleteMessages {
      deleteMessage {
        messageId
        backEndId
      }
    }
  `),
  userUpdate: graphql(
    `
      subscription SubscribeToUpdate {
        conversationUserUpdate {
          conversationId
          sens
          users {
            ...Author
          }
        }
      }
    `,
    [AUTHOR],
  ),
  action: graphql(`
    subscription SubscribeToActions {
      action {
        conversationId
      }
    }
  `),
  notifyRead: graphql(
    `
      subscription SubscribeToActions {
        notifyRead {
          conversationId
          messageId
          backEndId
          user {
            ...Author
          }
        }
      }
    `,
    [AUTHOR],
  ),
  updateMessage: graphql(
    `
      subscription {
        updateMessage {
          ...LiveMessage
        }
      }
    `,
    [LIVE_MESSAGE],
  ),
  userTyping: graphql(`
    subscription {
      userTyping {
        isTyping
        userId
        dateStart
        conversationId
      }
    }
  `),
};

export type SubscriptionName = keyof typeof SUBSCRIBES;

type AllEvents<Name extends SubscriptionName = SubscriptionName> = Name extends unknown
  ? ResultOf<(typeof SUBSCRIBES)[Name]>
  : never;
type UnionToIntersection<Union> = (Union extends unknown ? (member: Union) => void : never) extends (
  member: infer All,
) => void
  ? All
  : never;
/** The payload type of each subscription event, keyed by its root field. */
export type ChatEvents = UnionToIntersection<AllEvents>;
