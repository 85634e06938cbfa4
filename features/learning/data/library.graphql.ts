import { graphql } from '@/src/services/graphql';

export const GET_CATEGORIES_NAME = graphql(`
  query GetCategoryNames($tagIds: [ID!]) {
    tags(tagIds: $tagIds) {
      tagId
      title
    }
  }
`);

export const GET_FILES = graphql(`
  query GetCategoryFiles($tagIds: [ID!], $skip: Int, $limit: Int) {
    documents(tagIds: $tagIds, skip: $skip, limit: $limit, orderBy: date) {
      docId
      title
      updateDate
      pages {
        data
      }
      tags {
        tagId
        clusterId
        title
      }
    }
  }
`);

/** Loads files by id, or by type and tags (any tag matches). */
export const GET_PDFS = graphql(`
  query getAllDocuments(
    $docIds: [ID!]
    $skip: Int
    $limit: Int
    $search: String = ""
    $skipCache: Boolean
    $types: [DocTypeEnum!]
    $tagIds: [ID!]
  ) {
    documents(
      docIds: $docIds
      skip: $skip
      limit: $limit
      skipCache: $skipCache
      types: $types
      search: $search
      tagIds: $tagIds
      orderBy: date
    ) {
      docId
      type
      title
      updateDate
      pages {
        type
        data
      }
      tags {
        tagId
        title
        clusterId
      }
    }
  }
`);
