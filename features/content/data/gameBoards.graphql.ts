/*
 * Defines the GraphQL operations that save a game score and load rankings, ranks, history and
 * progress. The state functions for game boards derive their input types from the four queries, so
 * removing a selected field can break them.
 */
import { graphql } from '@/src/services/graphql';

export const ADD_GAME_SCORE = graphql(`
  mutation auditMutation($documentId: ID!, $pageLangId: ID, $pageId: ID!, $score: Int) {
    document(documentId: $documentId) {
      pageLearningScore(pageLangId: $pageLangId, pageId: $pageId, score: $score) {
        ack
      }
    }
  }
`);

/**
 * Each row repeats `documentId` because the state functions file the whole ranking under the first
 * row's id. An empty ranking therefore changes nothing.
 */
export const GET_LEADERBOARD = graphql(`
  query rankings($lessonId: ID!, $limit: Int, $langId: Int!) {
    rankings(lessonId: $lessonId, limit: $limit) {
      rank
      score
      documentId
      document(langId: $langId) {
        title
      }
      userId
      name
      pic
    }
  }
`);

export const GET_ME_RANK = graphql(`
  query me($documentId: Int!) {
    me {
      rank(documentId: $documentId) {
        rank
        score
      }
    }
  }
`);

/**
 * The history is stored in the order received, without sorting.
 */
export const GET_ME_HISTORY = graphql(`
  query me($documentId: Int!, $limit: Int) {
    me {
      rank(documentId: $documentId) {
        rank
        score
      }
      gameHistory(documentId: $documentId, limit: $limit) {
        documentId
        userId
        score
        date
      }
    }
  }
`);

export const GET_GAME_PROGRESS = graphql(`
  query gameProgress($tagIds: [ID!]) {
    me {
      gameProgress(tagIds: $tagIds) {
        degrees {
          id
          title
          lessons {
            id
            title
            score
            date
            rank
          }
        }
      }
    }
  }
`);
