import { AUTHOR } from '@/features/people/data/users.graphql';
import { graphql } from '@/src/services/graphql';

export const GET_DOCUMENTS = graphql(
  `
    query GetDocuments($refIds: [ID!]) {
      documents(docIds: $refIds) {
        docId
        type
        title
        shortBio
        summary
        picCover
        videoCover
        updateDate
        author {
          ...Author
        }
        answers {
          title
          answerId
          author {
            ...Author
          }
        }
        question {
          title
          questionId
          author {
            ...Author
          }
        }
      }
    }
  `,
  [AUTHOR],
);

export const READ_DOCUMENT = graphql(`
  mutation ReadDocument($documentId: ID!, $documentLangId: ID!) {
    document(documentId: $documentId) {
      notifyRead(documentLangId: $documentLangId) {
        ack
      }
    }
  }
`);

export const READ_PAGE = graphql(`
  mutation ReadPage($documentId: ID!, $pageId: ID!, $pageLangId: ID!) {
    document(documentId: $documentId) {
      pageRead(pageId: $pageId, pageLangId: $pageLangId) {
        ack
      }
    }
  }
`);

export const BOOKMARK = graphql(`
  mutation handleBookmark($documentId: ID!, $bookmark: ID!) {
    document(documentId: $documentId) {
      notifyBookmark(bookmark: $bookmark) {
        ack
      }
    }
  }
`);

export const VOTE = graphql(`
  mutation handleVote($documentId: ID!, $vote: ID!) {
    document(documentId: $documentId) {
      notifyVote(vote: $vote) {
        ack
      }
    }
  }
`);

export const SEND_DOCUMENT = graphql(`
  mutation sendDocument($userId: ID, $refId: ID!, $conversationId: ID) {
    conversation {
      postReference(
        read: true
        userId: $userId
        conversationId: $conversationId
        message: { refId: $refId, notion: Doc }
      ) {
        conversationId
      }
    }
  }
`);

export const LESSON_POINT = graphql(`
  mutation lessonPoint($documentId: ID, $pageId: ID!, $pageLangId: ID) {
    document(documentId: $documentId) {
      pageLearningScore(pageLangId: $pageLangId, pageId: $pageId, score: 1) {
        ack
      }
    }
  }
`);

export const QUIZZ_ANSWER = graphql(`
  mutation setQuizzAnswer($documentId: ID!, $quizzAnswer: Int!, $params: String) {
    document(documentId: $documentId) {
      quizzAnswer(quizzAnswer: $quizzAnswer, params: $params)
    }
  }
`);
