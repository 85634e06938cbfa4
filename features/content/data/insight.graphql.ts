import { AUTHOR } from '@/features/people/data/users.graphql';
import { graphql } from '@/src/services/graphql';

const WHOLE_INSIGHT = graphql(
  `
    fragment Insight on Insight {
      updateDate
      title
      langId
      lang
      all {
        vote
      }
      me {
        vote
        bookmark
      }
      author {
        ...Author
      }
      tags {
        tagId
        title
      }
      summary
      picCover
      picThumb
      picCard
      videoCover
      insightId
      type
      grants {
        name
        value
      }
      pages {
        pageId
        index
        data
        type
        lang
      }
      attachment {
        uploadId
        name
        link
        type
      }
    }
  `,
  [AUTHOR],
);

export const INSIGHT = graphql(
  `
    query insights($insightIds: [ID!]!) {
      insights(insightIds: $insightIds) {
        ...Insight
      }
    }
  `,
  [WHOLE_INSIGHT],
);

export const ADMIN_INSIGHT = graphql(
  `
    query loadAdminInsights($insightIds: [Int!]) {
      admin {
        insights(insightIds: $insightIds) {
          versions {
            ...Insight
          }
        }
      }
    }
  `,
  [WHOLE_INSIGHT],
);
