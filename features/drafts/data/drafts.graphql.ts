/*
 * Defines the queries for the list of drafts and for the content of chosen cards, both under
 * `admin`. A variable's default applies only if the variable is left out, so an explicit empty
 * list is not the same as a missing one.
 */
import { graphql } from '@/src/services/graphql';

/**
 * By default `excludeTagIds` hides the drafts with tag 1114, and sending `[]` brings them back.
 * The second `tags` selection needs the alias `tagsAdmin`, because one field cannot be selected
 * twice with different arguments under the same name.
 */
export const LOAD_DRAFTS = graphql(`
  query GetPreviewDraftDocuments(
    $excludeTagIds: [ID!] = [1114]
    $skip: Int
    $limit: Int
    $langs: [LangEnum!] = []
    $types: [DocTypeEnum!] = [lesson, insight, battle, poll, card]
    $workflows: [DocWorkflowEnum!] = [DRAFT]
    $tagMultipleIntersectIds: [QueryInputMultipleTags!] = []
    $search: String
    $pageTypes: [PageTypeEnum!] = [
      sliderFullScreen
      videoFullScreen
      article
      madLib
      dragAndDrop
      videoQuizz
      simpleQuizz
      poll
      battleQuiz
      peanut
      feedQuizz
    ]
  ) {
    admin {
      documents(
        skip: $skip
        limit: $limit
        excludeTagIds: $excludeTagIds
        workflows: $workflows
        types: $types
        langs: $langs
        search: $search
        tagMultipleIntersectIds: $tagMultipleIntersectIds
        pageTypes: $pageTypes
      ) {
        docId
        versions {
          title
          picCover
          type
          lang
          pages {
            data
            type
            template
          }
          tags(clusterIds: [2]) {
            tagId
            title
            clusterId
          }
          tagsAdmin: tags(clusterIds: [20]) {
            tagId
            title
            clusterId
          }
        }
      }
    }
  }
`);

/**
 * The ids are integers here but strings in the store, so `loadCard` converts them in both
 * directions.
 */
export const LOAD_CARD = graphql(`
  query loadCardDetails($ids: [Int!]) {
    admin {
      cards(cardIds: $ids, workflow: DRAFT) {
        cardId
        versions {
          title
          lang
          langId
          type
          notion
          author {
            userId
            shortBio
            profile {
              firstName
              lastName
              pic
            }
          }
          template
          card {
            data
            template
          }
          me {
            vote
            bookmark
            quizzAnswerParams
            quizzAnswer
          }
          all {
            vote
          }
          updateDate
          picCover
          cardId
        }
      }
    }
  }
`);
