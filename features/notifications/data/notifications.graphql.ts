import { graphql } from '@/src/services/graphql';

export const ACTIVE_NOTIFICATION_PREFERRENCE = graphql(`
  mutation UpdateNotificationPreference($notificationName: UserNotificationEnum!) {
    me {
      notifications {
        add(notificationType: $notificationName)
      }
    }
  }
`);

export const UNACTIVE_NOTIFICATION_PREFERRENCE = graphql(`
  mutation UpdateNotificationPreference($notificationName: UserNotificationEnum!) {
    me {
      notifications {
        remove(notificationType: $notificationName)
      }
    }
  }
`);

export const ACTIVE_ALL_NOTIFICATION_PREFERRENCE = graphql(`
  mutation UpdateAllNotificationPreference {
    me {
      notifications {
        addAll
      }
    }
  }
`);

export const UNACTIVE_ALL_NOTIFICATION_PREFERRENCE = graphql(`
  mutation UpdateAllNotificationPreference {
    me {
      notifications {
        removeAll
      }
    }
  }
`);

export const GET_NOTIFICATIONS = graphql(`
  query getNotifications($skip: Int, $limit: Int, $notifIds: [Int!]) {
    me {
      receivedNotifications(skip: $skip, limit: $limit, notifIds: $notifIds) {
        id
        title
        isRead
        creationDate
        author {
          userId
          firstName
          lastName
          pic
        }
        coreObjects {
          ocId
          notion
          title
        }
        documents {
          title
          docId
          lang
          type
        }
        contents {
          type
          value
        }
      }
    }
  }
`);

export const READ_NOTIFICATION = graphql(`
  mutation readNotification($id: Int!) {
    me {
      markNotificationsAsRead(notifIds: [$id])
    }
  }
`);

export const READ_NOTIFICATIONS = graphql(`
  mutation readNotifications($ids: [Int!]!) {
    me {
      markNotificationsAsRead(notifIds: $ids)
    }
  }
`);

export const READ_ALL_NOTIFICATIONS = graphql(`
  mutation readAllNotification {
    me {
      markAllNotificationsAsRead
    }
  }
`);

export const DELETE_NOTIFICATION = graphql(`
  mutation deleteNotifications($notifIds: [Int!]!) {
    me {
      deleteNotifications(notifIds: $notifIds)
    }
  }
`);

export const GET_COUNT = graphql(`
  query getNotificationsCount {
    me {
      countUnreadNotifications(limit: 100)
    }
  }
`);

/** The GraphQL subscriptions to new notifications, by their root field. */
export const SUBSCRIBES = {
  OCNotification: graphql(`
    subscription OCNotificationSubscribe {
      OCNotification: CoreObject {
        noId
        notificationType
        ocIds
        coreObjects {
          ocId
          title
        }
        author {
          pic
        }
        notion
        optIn
        doRedirect
        contents {
          type
          value
        }
      }
    }
  `),
  DOCNotification: graphql(`
    subscription DOCNotificationSubscribe {
      DOCNotification: Document {
        noId
        notificationType
        docIds
        documents {
          docId
          title
        }
        author {
          pic
        }
        lang
        type
        optIn
        doRedirect
        contents {
          type
          value
        }
      }
    }
  `),
};
