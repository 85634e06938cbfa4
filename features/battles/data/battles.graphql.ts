import { AUTHOR } from '@/features/people/data/users.graphql';
import { graphql } from '@/src/services/graphql';

const BATTLE_PREVIEW = graphql(`
  fragment BattlePreview on Battle {
    battleId
    docId
    langId
    title
    summary
    shortBio
    type
    updateDate
    picCover
    picCard
    pages {
      pageId
      index
      order
      data
      type
      battleConfig
    }
  }
`);

const POLL_PREVIEW = graphql(`
  fragment PollPreview on Poll {
    pollId
    docId
    langId
    title
    summary
    shortBio
    type
    updateDate
    picCover
    picCard
    pages {
      pageId
      index
      order
      data
      type
      battleConfig
    }
  }
`);

/** The server has separate fields for quizzes and polls, so each query has two versions: `battleQuiz` and `poll`. */
export const GET_BATTLE = {
  battleQuiz: graphql(
    `
      query requestBattle($ids: [ID!]) {
        documents: battles(battleIds: $ids) {
          ...BattlePreview
        }
      }
    `,
    [BATTLE_PREVIEW],
  ),
  poll: graphql(
    `
      query requestBattle($ids: [ID!]) {
        documents: polls(pollIds: $ids) {
          ...PollPreview
        }
      }
    `,
    [POLL_PREVIEW],
  ),
};

export const GET_BATTLE_DRAFT = {
  battleQuiz: graphql(
    `
      query requestBattleDraft($ids: [Int!]) {
        admin {
          documents: battles(battleIds: $ids, workflow: DRAFT) {
            versions {
              ...BattlePreview
            }
          }
        }
      }
    `,
    [BATTLE_PREVIEW],
  ),
  poll: graphql(
    `
      query requestBattleDraft($ids: [Int!]) {
        admin {
          documents: polls(pollIds: $ids, workflow: DRAFT) {
            versions {
              ...PollPreview
            }
          }
        }
      }
    `,
    [POLL_PREVIEW],
  ),
};

export const GET_BATTLES = {
  battleQuiz: graphql(
    `
      query requestBattle($skip: Int, $limit: Int = 50, $search: String = "") {
        documents: battles(skip: $skip, limit: $limit, search: $search) {
          ...BattlePreview
        }
      }
    `,
    [BATTLE_PREVIEW],
  ),
  poll: graphql(
    `
      query requestBattle($skip: Int, $limit: Int = 50, $search: String = "") {
        documents: polls(skip: $skip, limit: $limit, search: $search) {
          ...PollPreview
        }
      }
    `,
    [POLL_PREVIEW],
  ),
};

const BATTLE_INSTANCE = graphql(
  `
    fragment BattleInstance on BattleInstanceObject {
      ocId
      notion
      status
      type
      description
      creationDate
      users {
        ...Author
      }
      owner {
        ...Author
      }
      conversations {
        conversationId
      }
      comments(viewDetail: true) {
        conversationId
        messages {
          data
          read
          messageId
          backEndId
        }
      }
      documents {
        docId
      }
      me {
        battle
        battleParams
      }
      players: allWithUsers {
        user {
          userId
        }
        battle
        battleParams
      }
    }
  `,
  [AUTHOR],
);

export const GET_OC_BATTLE = graphql(
  `
    query requestBattle($ocIds: [ID!], $docIds: [ID!]) {
      OCBattle: BattleInstance(ocIds: $ocIds, docIds: $docIds) {
        ...BattleInstance
      }
    }
  `,
  [BATTLE_INSTANCE],
);

export const GET_OWN_SCORE = graphql(`
  query requestOwnScore($ocIds: [ID!]) {
    OCBattle: BattleInstance(ocIds: $ocIds) {
      me {
        battle
        battleParams
      }
    }
  }
`);

export const CREATE_BATTLE = graphql(
  `
    mutation createBattle(
      $title: String
      $docIds: [ID!]
      $type: BattleInstanceObjectTypeEnum = battleQuiz
      $status: StatusEnum
    ) {
      battle: BattleInstance {
        create(
          title: $title
          type: $type
          docIds: $docIds
          inheritTagsGrants: true
          status: $status
          inheritTags: true
        ) {
          ...BattleInstance
        }
      }
    }
  `,
  [BATTLE_INSTANCE],
);

export const SET_USERS_BATTLE = graphql(
  `
    mutation setUsersBattle(
      $ocId: ID
      $userIds: [ID!]!
      $sens: ObjectActionEnumID!
      $type: BattleInstanceObjectUserTypeEnum!
    ) {
      battle: BattleInstance(ocId: $ocId) {
        setUsers: users(userIds: $userIds, type: $type, sens: $sens) {
          users {
            ...Author
          }
        }
      }
    }
  `,
  [AUTHOR],
);

/** Saves a player's score and number of answered questions, from which the game can be resumed. */
export const SET_SCORE = graphql(`
  mutation setScore($ocId: ID!, $battle: Int!, $params: String, $hash: String!) {
    me {
      notify {
        objectCoreSecured(ocId: $ocId) {
          battle(battle: $battle, params: $params, hash: $hash)
        }
      }
    }
  }
`);

/** Saves a player's score for the ranking. */
export const SET_SCORE_DB = graphql(`
  mutation (
    $userId: ID!
    $coreObjectId: ID!
    $score: Int!
    $bonus: Int
    $penalty: Int
    $position: Int!
    $isFinished: Boolean!
    $hash: String!
  ) {
    playedGameInstanceSecured(
      userId: $userId
      coreObjectId: $coreObjectId
      score: $score
      bonus: $bonus
      penalty: $penalty
      position: $position
      isFinished: $isFinished
      hash: $hash
    ) {
      userId
    }
  }
`);

export const SET_POLL_DB = graphql(`
  mutation ($userId: ID!, $coreObjectId: ID!, $questionId: String!, $choiceId: String!) {
    playedPollInstance(userId: $userId, coreObjectId: $coreObjectId, questionId: $questionId, choiceId: $choiceId) {
      id
    }
  }
`);

export const GET_MARKET_TAG = graphql(`
  query getMarketTag {
    me {
      userId
      tags(clusterId: 2) {
        tagId
        clusterId
      }
    }
  }
`);

export const GET_USER_RANK = graphql(`
  query getUserGlobalRank($userTagIds: [Int!]!, $rankRange: Int! = 50000) {
    me {
      gameStats {
        userGlobalRank(userTagIds: $userTagIds, documentType: battle, rankRange: $rankRange) {
          gameUserGlobalRanking {
            user {
              userId
              profile {
                pic
                firstName
                lastName
                position
              }
            }
            rank
            totalScore
          }
        }
      }
    }
  }
`);

const PLAYED_GAME = graphql(`
  fragment PlayedGame on PlayedGameInstance {
    userId
    rank
    totalScore
    instance {
      ocId
      opponentsNumber
      playDate
      template {
        docId
        coverPicURL
        maxScore
        title
      }
    }
  }
`);

/** The games that the user has finished. */
export const PLAYED_BATTLES = graphql(
  `
    query BattleInstance($filters: BattleInstanceObjectQueryFilter) {
      BattleInstance(filters: $filters, battleInstancePlayed: true) {
        ocId
        type
        playedGameInstance {
          ...PlayedGame
        }
      }
    }
  `,
  [PLAYED_GAME],
);

export const GET_BATTLES_HISTORY = graphql(
  `
    query getInstanceHistory($limit: Int!) {
      me {
        gameStats {
          instanceHistory(limit: $limit, documentTagIds: [], opponentIds: []) {
            ...PlayedGame
          }
        }
      }
    }
  `,
  [PLAYED_GAME],
);
