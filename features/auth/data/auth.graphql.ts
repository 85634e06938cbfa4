import { graphql } from '@/src/services/graphql';

export const SET_ROLES = graphql(`
  mutation setRolesAuth0($sens: ObjectActionEnumID!, $roles: [String!]!) {
    me {
      updateAuthRoles(sens: $sens, roles: $roles)
    }
  }
`);

export const SET_ONBOARDED = graphql(`
  mutation SetOnboarded($status: Boolean) {
    me {
      setIsOnboard(status: $status)
    }
  }
`);

export const RESET_ME_FROM_PAGE = graphql(`
  mutation ResetMeFromPage($appPage: String!) {
    me {
      resetMeFromPage(appPage: $appPage)
    }
  }
`);

export const VERIFY_INVITE_CODE = graphql(`
  mutation VerifyInviteCode($code: String!) {
    me {
      setInviteCode(code: $code)
    }
  }
`);
