import { graphql } from '@/src/services/graphql';

export const DEGREES_REF = graphql(`
  query Degrees($tagIds: [ID!] = [], $skipGrants: Boolean = false) {
    degrees(tagIds: $tagIds, skipGrants: $skipGrants) {
      degreeId
      title
      picCover
      display
      defaultPicCover
      picCoverNegative
    }
  }
`);

export const DEGREES_REF_BY_ID = graphql(`
  query DegreesById($degreeId: ID!) {
    degrees(degreeId: $degreeId) {
      degreeId
      title
      picCover
      display
      defaultPicCover
      picCoverNegative
    }
  }
`);

export const PROGRAMS_REF = graphql(`
  query Programs($degreeId: ID, $skipGrants: Boolean = false) {
    degrees(degreeId: $degreeId, skipGrants: $skipGrants) {
      programs(skipGrants: $skipGrants) {
        programId
        title
        lessons(skipGrants: $skipGrants) {
          lessonId
          title
          summary
          picCover
          picThumb
          picCard
          badges {
            badgeId
          }
          tags {
            tagId
          }
        }
      }
    }
  }
`);

/** The fields that the lesson player needs, for published lessons and drafts. */
export const LESSON_CONTENT = graphql(`
  fragment LessonContent on Lesson {
    lessonId
    title
    langId
    lang
    summary
    updateDate
    picCover
    videoCover
    lessonRecap
    picLessonRecap
    type
    grants {
      name
      value
    }
    tags {
      tagId
      title
    }
    all {
      vote
    }
    me {
      vote
      bookmark
    }
    next {
      lessonId
      title
      picCover
      picThumb
      picCard
    }
    pages {
      pageId
      index
      data
      type
      lang
      langId
      me {
        read
      }
    }
    attachment {
      uploadId
      name
      link
      type
    }
  }
`);

export const LESSON = graphql(
  `
    query Lesson($lessonIds: [ID!]!, $skipGrants: Boolean = false) {
      lessons(lessonIds: $lessonIds, skipGrants: $skipGrants) {
        ...LessonContent
        pages {
          activity
        }
        badges {
          badgeId
        }
      }
    }
  `,
  [LESSON_CONTENT],
);

export const LEARNING_PROGRESS = graphql(`
  query LearningProgress($degreeId: ID!) {
    me {
      learningProgress(degreeId: $degreeId) {
        lessonId
        read
        statusId
        rawPoints
      }
    }
  }
`);

export const GET_TAGS = graphql(`
  query getTags($docIds: [ID!], $publishedDegrees: Boolean) {
    docTags(docIds: $docIds, isFeature: true, publishedDegrees: $publishedDegrees) {
      tagId
      title
    }
  }
`);

export const PAGES_REF = graphql(`
  query Programs($degreeId: ID, $programId: ID, $lessonId: ID) {
    degrees(degreeId: $degreeId) {
      programs(programId: $programId) {
        lessons(lessonId: $lessonId) {
          pages {
            pageId
            index
            data
            type
          }
        }
      }
    }
  }
`);

export const LOAD_LESSON_BY_DEGREE = graphql(`
  query LessonByDegree($degreeId: ID) {
    degrees(degreeId: $degreeId) {
      programs {
        lessons {
          lessonId
          title
          summary
          picThumb
          shortBio
        }
      }
    }
  }
`);

export const GET_LESSONS = graphql(`
  query getLessons($search: String, $skip: Int, $limit: Int) {
    lessons(search: $search, skip: $skip, limit: $limit) {
      docId
      lessonId
      title
      summary
      picThumb
      shortBio
    }
  }
`);
