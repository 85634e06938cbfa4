import { graphql } from '@/src/services/graphql';

export const NOTE = graphql(`
  fragment Note on Note {
    docId
    clientId
    docParentId
    updateDate
    pages {
      data
    }
  }
`);

export const GET_NOTES = graphql(
  `
    query GetNotes($noteIds: [ID!], $lowerThanNoteId: ID, $limit: Int) {
      me {
        notes(noteIds: $noteIds, lowerThanNoteId: $lowerThanNoteId, limit: $limit) {
          ...Note
        }
      }
    }
  `,
  [NOTE],
);

export const SAVE_NOTE = graphql(
  `
    mutation saveNote($clientId: ID!, $deviceId: ID!, $docParentId: ID, $data: String!, $changedFrom: DateTime) {
      me {
        note {
          save(
            clientId: $clientId
            deviceId: $deviceId
            docParentId: $docParentId
            data: $data
            changedFrom: $changedFrom
          ) {
            ...Note
          }
        }
      }
    }
  `,
  [NOTE],
);

export const DELETE_NOTE = graphql(`
  mutation deleteNote($clientId: ID!) {
    me {
      note {
        delete(clientId: $clientId)
      }
    }
  }
`);
