import { AUTHOR } from '@/features/people/data/users.graphql';
import { graphql } from '@/src/services/graphql';

/** A document preview, as shown in lists, on cards and in chat messages. */
export const PREVIEW = graphql(
  `
    fragment Preview on Thumb {
      docId
      type
      langId
      title
      shortBio
      updateDate
      summary
      comments {
        conversationId
        lastMessageId
      }
      all {
        vote
        comment
      }
      me {
        vote
        bookmark
        quizzAnswerParams
        quizzAnswer
      }
      picCard
      picThumb
      picCover
      videoCover
      author {
        ...Author
      }
      card {
        data
        template
      }
      question {
        title
        questionId
        author {
          ...Author
        }
      }
      answers {
        title
        answerId
        author {
          ...Author
        }
      }
      recipient {
        userId
      }
    }
  `,
  [AUTHOR],
);

export const LOAD_DOCUMENTS = graphql(
  `
    query LoadDocuments($docIds: [ID!]) {
      documents(docIds: $docIds) {
        ...Preview
      }
    }
  `,
  [PREVIEW],
);

export const GET_DOCUMENTS = graphql(
  `
    query LoadDocuments(
      $search: String
      $types: [DocTypeEnum!]
      $tagMultipleIntersectIds: [QueryInputMultipleTags!]
      $skip: Int
      $limit: Int
      $datePublish: InputDateFilter
      $pageTypes: [PageTypeEnum!]
    ) {
      documents(
        search: $search
        types: $types
        tagMultipleIntersectIds: $tagMultipleIntersectIds
        skip: $skip
        limit: $limit
        datePublish: $datePublish
        pageTypes: $pageTypes
      ) {
        ...Preview
      }
    }
  `,
  [PREVIEW],
);

export const LOAD_LAST_MESSAGE = graphql(`
  query loadLastMessage($messageIds: [ID!]!) {
    me {
      messages(messageIds: $messageIds, isComment: true) {
        messageId
        user {
          profile {
            pic
            firstName
            lastName
          }
        }
        date
        data
        all {
          vote
        }
      }
    }
  }
`);
