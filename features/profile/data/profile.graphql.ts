import { graphql } from '@/src/services/graphql';

export const SEND_MAIL = graphql(`
  mutation mailTemplate($text: String!, $type: String!) {
    me {
      mailing(text: $text, type: $type)
    }
  }
`);
