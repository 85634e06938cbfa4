import { AUTHOR } from '@/features/people/data/users.graphql';
import { graphql } from '@/src/services/graphql';

const ASK_USER = graphql(
  `
    fragment Ask_user on User {
      ...Author
      profile {
        resume
      }
    }
  `,
  [AUTHOR],
);

export const ASK_WIZARD = graphql(
  `
    mutation AskWizard($question: String!, $tagIds: [ID!]) {
      lumacrest {
        askLumacrest(question: $question, tagIds: $tagIds) {
          questionId: lumacrestId
          answerProposal {
            answerId
            questionId
            title
            updateDate
            rawQuestion
            amendedQuestion
            author {
              ...Ask_user
            }
          }
          pendingQuestionsProposal {
            questionId
            title
            updateDate
            author {
              ...Ask_user
            }
          }
          thumbs {
            title
            docId
            type
            pic
          }
          experts {
            ...Ask_user
          }
          ocs {
            ocId
            title
            type
            status
            notion
            picCover
            cta
            deepLink
            template
          }
        }
      }
    }
  `,
  [ASK_USER],
);

export const ASK_EXPERT = graphql(`
  mutation AskExpert($questionId: ID!, $expertId: ID!) {
    lumacrest {
      askExpert(lumacrestId: $questionId, expertId: $expertId) {
        questionId
      }
    }
  }
`);

export const SEARCH_TAGS = graphql(`
  query SearchTagsForQuestion($questionSearch: String) {
    tags(questionSearch: $questionSearch) {
      title
      tagId
    }
  }
`);

export const AUTOCOMPLETE_TAG = graphql(`
  query AutocompleteTag($autocomplete: String) {
    tags(autocomplete: $autocomplete, isFeature: true) {
      title
      tagId
    }
  }
`);

export const FETCH_MY_ASKS = graphql(`
  query getMyAsks($skip: Int, $limit: Int) {
    me {
      asks(skip: $skip, limit: $limit) {
        lumacrestId
        ask
        updateDate
        tags {
          tagId
          title
        }
      }
    }
  }
`);
