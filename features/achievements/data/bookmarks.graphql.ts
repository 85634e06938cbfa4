import { graphql } from '@/src/services/graphql';

export const GET_BOOKMARK = graphql(`
  query requestBookmark($limit: Int = 50) {
    me {
      bookmarks(limit: $limit) {
        docId
      }
    }
  }
`);
