/*
 * Defines the GraphQL queries that read tags: by cluster, as children of a tag, and across levels
 * with their parents. The three fixed queries set removeLimit themselves, while queryFilteredTags
 * sends only the arguments made from its parameters.
 */
import { graphql } from '@/src/services/graphql';
import { writeArguments } from '@/src/services/graphqlText';
import type { TagFilterParams } from './tagsRef';

export const TAGS_REF = graphql(`
  query TagsRef($clusterName: String, $clusterId: ID, $filteredByProfile: Int, $enableGrants: Boolean) {
    tags(
      clusterName: $clusterName
      clusterId: $clusterId
      filteredByProfile: $filteredByProfile
      removeLimit: true
      enableGrants: $enableGrants
    ) {
      tagId
      title
      clusterId
      pic
    }
  }
`);

export const CHILDREN_TAGS = graphql(`
  query ChildrenTags($tagId: ID, $deepness: Int, $filteredByProfile: Int) {
    tags(tagId: $tagId, childsDeepness: $deepness, filteredByProfile: $filteredByProfile, removeLimit: true) {
      childTags {
        tagId
        clusterId
        title
        pic
      }
    }
  }
`);

/**
 * The only query here that asks for `parentTagIds`, so a tag's place below others can be read from
 * the tag itself.
 */
export const ALL_DEEPNESSES = graphql(`
  query AllDeepnesses($clusterDeepnesses: [ID!], $parentsTagIdsDeepness: Int, $enableGrants: Boolean) {
    tags(
      clusterDeepnesses: $clusterDeepnesses
      parentsTagIdsDeepness: $parentsTagIdsDeepness
      removeLimit: true
      enableGrants: $enableGrants
    ) {
      tagId
      clusterId
      clusterMetaTagId
      title
      parentTagIds
      clusterDeepness
    }
  }
`);

/** Builds the query for the tags that match `params`. A fixed query is not possible, as the arguments vary. */
export function queryFilteredTags(params: TagFilterParams, isChildren: boolean): string {
  // Children arrive nested under `childTags`, as in CHILDREN_TAGS, so the caller must read the
  // result according to `isChildren`.
  const fields = isChildren ? 'childTags { tagId clusterId title pic }' : 'tagId title clusterId pic';
  return `query filteredTags { tags(${writeArguments(params)}) { ${fields} } }`;
}
