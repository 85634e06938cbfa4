import { graphql } from '@/src/services/graphql';

export const LOAD_BADGES = graphql(`
  query allBadges {
    badges {
      badgeId
      title
      type
      pic
      score
      degreeRef {
        title
        degreeId
      }
      documents {
        docId
      }
    }
  }
`);

export const BADGE_DETAIL = graphql(`
  query badgeDetail($badgeId: ID) {
    badges(badgeId: $badgeId) {
      title
      pic
      badgeId
      score
      documents {
        docId
      }
      degreeRef {
        degreeId
        title
        programs {
          title
          programId
          lessons {
            lessonId
            title
            picCover
          }
        }
      }
    }
  }
`);

export const LOAD_ME_BADGES = graphql(`
  query MeBadges {
    me {
      lessonPts
      trainings {
        badges {
          badgeId
          score
        }
      }
    }
  }
`);
