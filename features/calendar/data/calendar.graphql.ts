import { graphql, type ResultOf } from '@/src/services/graphql';

export const EVENT = graphql(`
  fragment Event on EventObject {
    ocId
    notion
    type
    typeData
    title
    status
    eventDateStart
    eventDateEnd
    owner {
      userId
    }
    users {
      userId
    }
    descriptions {
      name
      isSettled
      data
    }
  }
`);

/** One query for lists, months, search results and (with `ocIds`) single events. */
export const EVENTS = graphql(
  `
    query Event($filters: EventObjectQueryFilter) {
      Event(filters: $filters) {
        ...Event
      }
    }
  `,
  [EVENT],
);

export const CREATE_EVENT = graphql(
  `
    mutation createEvent($title: String!) {
      Event {
        create(title: $title) {
          ...Event
        }
      }
    }
  `,
  [EVENT],
);

export const UPDATE_EVENT = graphql(
  `
    mutation updateEvent($ocId: ID!, $fields: InputEvent!) {
      Event(ocId: $ocId) {
        update(fields: $fields) {
          ...Event
        }
      }
    }
  `,
  [EVENT],
);

export type EventAnswer = ResultOf<typeof EVENTS>['Event'][number];
