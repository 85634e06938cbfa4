import { graphql } from '@/src/services/graphql';
import { LESSON_CONTENT } from './degreesRef.graphql';

export const LESSON_DRAFT = graphql(
  `
    query LessonDraft($lessonIds: [Int!]) {
      admin {
        lessons(lessonIds: $lessonIds) {
          versions {
            workflow
            ...LessonContent
          }
        }
      }
    }
  `,
  [LESSON_CONTENT],
);
