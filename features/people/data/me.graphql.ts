import { graphql } from '@/src/services/graphql';

export const LOAD_USER_ID = graphql(`
  query getUserId {
    me {
      userId
      shortBio
      boGranted
    }
  }
`);

export const UPDATE_LOGGED = graphql(`
  mutation updateLogged {
    me {
      logged
    }
  }
`);

/** Careful: this mutation and `UPDATE_LOGGED` have the same operation name, `updateLogged`. */
export const CHANGE_PASSWORD = graphql(`
  mutation updateLogged($email: String!, $oldPassword: String!, $newPassword: String!) {
    me {
      changePassword(email: $email, oldPassword: $oldPassword, newPassword: $newPassword)
    }
  }
`);

export const REMOVE_ME = graphql(`
  mutation removeMeProfile {
    me {
      removeMe
    }
  }
`);

export const LOAD_ME_CONFIG = graphql(`
  query GetMeConfig {
    me {
      config {
        isOnboard
        autoLogout
      }
    }
  }
`);

export const LOAD_GRANTS = graphql(`
  query LoadGrants {
    me {
      grants {
        app {
          name
          isGranted
        }
      }
    }
  }
`);

export const LOAD_ME_TAG = graphql(`
  query GetMeTags {
    me {
      tags {
        tagId
        title
        clusterId
        clusterParentId
        clusterName
        parentTag {
          tagId
        }
        clusterDeepness
      }
    }
  }
`);

export const ADD_ME_TAGS = graphql(`
  mutation AddMeTags($tagIds: [ID!]) {
    me {
      tag {
        addTags(tagIds: $tagIds) {
          tagId
        }
      }
    }
  }
`);

export const REMOVE_ME_TAGS = graphql(`
  mutation RemoveMeTags($tagIds: [ID!]) {
    me {
      tag {
        removeTags(tagIds: $tagIds) {
          tagId
        }
      }
    }
  }
`);

/** The app config defines the profile's fields, so the profile query and mutation are built at run time. */
export const createGetMeProfile = (fields: string) =>
  `query GetMeProfile { me { profile { ${fields} } notifications { type status } } }`;
export const createUpdateMeProfile = (fields: string) =>
  `mutation UpdateMeProfile($input: InputProfile!) { me { profile(input: $input) { userId shortBio userGrants { name value } profile { ${fields} } } } }`;
