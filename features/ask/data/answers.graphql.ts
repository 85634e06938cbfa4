import { graphql } from '@/src/services/graphql';

export const CREATE_CUSTOM_TAG = graphql(`
  mutation CreateCustomTag($title: String!) {
    tag {
      createCustom(title: $title) {
        title
        tagId
      }
    }
  }
`);

export const ANSWER_QUESTION = graphql(`
  mutation AnswerQuestion(
    $questionId: ID!
    $answer: String!
    $tagIds: [ID!]
    $access: DocumentAccessEnum
    $rule: DocumentAccessPartitionEnum
    $clusterId: ID
  ) {
    lumacrest {
      answerQuestion(
        questionId: $questionId
        answer: $answer
        tagIds: $tagIds
        access: $access
        partitionRule: $rule
        partitionClusterid: $clusterId
      ) {
        answerId
      }
    }
  }
`);

export const UPDATE_ANSWER = graphql(`
  mutation updateAnswer($answer: String!, $answerId: ID!, $lang: LangEnum!) {
    lumacrest {
      editAnswer(answerId: $answerId, lang: $lang) {
        update(answer: $answer) {
          answerId
        }
      }
    }
  }
`);

export const TRANSFER_QUESTION = graphql(`
  mutation TransferQuestion($questionId: ID!, $expertId: ID!) {
    lumacrest {
      transferExpert(questionId: $questionId, expertId: $expertId) {
        questionId
      }
    }
  }
`);

export const REJECT_QUESTION = graphql(`
  mutation rejectQuestion($questionId: ID!, $content: String) {
    lumacrest {
      rejectQuestion(questionId: $questionId, comment: $content) {
        questionId
      }
    }
  }
`);

/** Fetches an expert's visibility options for answers (who may read them), as a JSON string. */
export const ANSWER_RIGHTS = graphql(`
  query DocumentRules($version: Int) {
    me {
      documentRules(version: $version)
    }
  }
`);
