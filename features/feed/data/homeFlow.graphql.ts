import { PREVIEW } from '@/features/content/data/preview.graphql';
import { graphql } from '@/src/services/graphql';

export const FLOW = graphql(
  `
    query flowLoad($skip: Int) {
      flow(skip: $skip, limit: 10) {
        ...Preview
      }
    }
  `,
  [PREVIEW],
);
