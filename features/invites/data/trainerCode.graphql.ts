import { graphql } from '@/src/services/graphql';

export const CREATE_TRAINER_CODE = graphql(`
  mutation createTrainerCode($lang: LangEnum!, $tags: [ID!], $endDate: Date) {
    invite {
      create(lang: $lang, tagIds: $tags, endDate: $endDate) {
        inviteId
        code
      }
    }
  }
`);

export const LOAD_INVITES = graphql(`
  query {
    me {
      invites {
        inviteId
        code
        endDate
        status
        tags {
          title
        }
      }
    }
  }
`);

export const DELETE_INVITE_CODE = graphql(`
  mutation deleteInviteCode($inviteId: ID!) {
    invite {
      delete(inviteId: $inviteId)
    }
  }
`);
