import { graphql } from '@/src/services/graphql';

export const AUTHOR = graphql(`
  fragment Author on User {
    userId
    shortBio
    userGrants {
      name
      value
    }
    profile {
      firstName
      lastName
      pic
    }
  }
`);

/** The user fields that list rows display. */
const USER_ROW_FIELDS = graphql(
  `
    fragment Face on User {
      ...Author
      convRole
    }
  `,
  [AUTHOR],
);

export const LOAD_USERS = graphql(
  `
    query loadUsers($count: Int, $userIds: [ID!], $broadcast: Boolean) {
      users(search: "", skip: 0, limit: $count, userIds: $userIds, broadcast: $broadcast) {
        ...Face
        profile {
          resume
        }
      }
    }
  `,
  [USER_ROW_FIELDS],
);

export const SEARCH_USERS = graphql(
  `
    query SearchUsers(
      $search: String!
      $limit: Int
      $skip: Int
      $tagIds: [ID!]
      $clusterIds: [ID!]
      $orderBy: UserSortingFieldsEnum
      $experts: Boolean
      $appFeature: SearchUserAppFeatureEnum = none
      $tagMultipleIntersectIds: [QueryInputMultipleTags!]
      $sortDirection: SortDirectionEnum
      $sort: UserSortingFieldsEnum
      $searchFields: [ID!]
    ) {
      users(
        search: $search
        skip: $skip
        limit: $limit
        tagIds: $tagIds
        clusterIds: $clusterIds
        orderBy: $orderBy
        experts: $experts
        appFeature: $appFeature
        tagMultipleIntersectIds: $tagMultipleIntersectIds
        sort: $sort
        sortDirection: $sortDirection
        searchFields: $searchFields
      ) {
        ...Face
      }
    }
  `,
  [USER_ROW_FIELDS],
);

export const GET_USERS_CONNECTIONS = graphql(`
  query getUsersConnections($userIds: [ID!]!) {
    connectedUsers(userIds: $userIds) {
      userId
      status: userStatus
      lastDate: userLastActiveDate
    }
  }
`);

/** Builds the query for users' full profiles. `fields` are the names of profile fields, comma-separated. */
export const createMoreInfo = (fields: string) => `query moreInfosUser($userIds: [ID!]) {
  users(userIds: $userIds, search: "") {
    userId profile { ${fields} }
    tags { tagId title clusterId clusterParentId clusterName parentTag { tagId } clusterDeepness }
  }
}`;

/** Builds a query for extra user fields. `selection` is inserted unescaped, so the caller must validate it. */
export const EXTRA_INFOS_USER = (selection: string) => `query extraInfosUser($userIds: [ID!]) {
  users(userIds: $userIds, search: "") { userId ${selection} }
}`;
