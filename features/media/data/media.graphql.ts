import { graphql } from '@/src/services/graphql';

export const DELETE_MEDIA = graphql(`
  mutation deleteMedia($mediaId: ID) {
    media(mediaId: $mediaId) {
      delete
    }
  }
`);
