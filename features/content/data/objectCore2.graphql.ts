import { graphql } from '@/src/services/graphql';

export const LOAD_MOCK = graphql(`
  query LoadMock($notion: NotionTypeEnum!, $type: MockTypeEnum!) {
    mock(notion: $notion, type: $type)
  }
`);

export const NOTIFY_READ = graphql(`
  mutation NotifyObjectCore($ocId: ID!) {
    me {
      notify {
        objectCore(ocId: $ocId) {
          read
        }
      }
    }
  }
`);

export const SEND_OBJECT_CORE2 = graphql(`
  mutation sendObjectCore($notion: NotionTypeEnum!, $userId: ID, $ocId: ID!, $conversationId: ID) {
    conversation {
      postReference(
        read: true
        userId: $userId
        conversationId: $conversationId
        message: { refId: $ocId, notion: $notion }
      ) {
        conversationId
      }
    }
  }
`);

export const SEND_OBJECTS_CORE2 = graphql(`
  mutation sendObjectCore($userId: ID, $conversationId: ID, $references: [InputReference!]!) {
    conversation {
      postReferenceGallery(
        read: true
        userId: $userId
        conversationId: $conversationId
        message: { references: $references }
      ) {
        conversationId
      }
    }
  }
`);
