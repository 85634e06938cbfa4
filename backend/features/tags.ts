/*
 * Answers tag queries, either by filtering the catalogue or, for a question, by ranking the tags
 * of matching documents. The `tags` query returns copies that carry the requested child depth, and
 * the `childTags` resolver reads that depth later to decide how far down to go. Field resolvers
 * flatten each tag's cluster and translate its title for the signed-in user.
 */
import type { CreateFeature } from '../backend.ts';
import type { Person } from '../world/people.ts';
import { fold } from '../world/search.ts';
import { OWN_SUBJECTS_CLUSTER_ID, SUBJECTS, type Tag } from '../world/tags.ts';
import { languageOf, inUserLanguage } from './people.ts';

/**
 * Null and missing both leave a filter out. An empty `tagIds`, `clusterIds` or `clusterDeepnesses`
 * list is still applied and matches nothing.
 */
type TagsArgs = {
  tagId?: string | null;
  tagIds?: string[] | null;
  autocomplete?: string | null;
  questionSearch?: string | null;
  isFeature?: boolean | null;
  childsDeepness?: number | null;
  clusterId?: string | null;
  clusterIds?: string[] | null;
  clusterName?: string | null;
  clusterDeepnesses?: string[] | null;
  filteredByProfile?: number | null;
  enableGrants?: boolean | null;
  removeLimit?: boolean | null;
};
/** A tag in a response. `levels` is how many levels of child tags the query asked for. */
type ShownTag = Tag & { levels?: number };

const LIMIT = 100;
/** The maximum number of autocomplete suggestions, and of subjects suggested for a question. */
const [MAX_SUGGESTIONS, MAX_SUBJECTS] = [8, 3];

/** The tag clusters (kinds of tags) that say what content is about, not the user's job role or place. */
export const FEATURE_CLUSTERS = [...SUBJECTS, OWN_SUBJECTS_CLUSTER_ID];

/**
 * Ordered from the nearest parent up to the root; a root tag gives an empty list.
 */
const above = (tag: Tag): string[] => (tag.parent ? [tag.parent.tagId, ...above(tag.parent)] : []);
/**
 * Flattens the tree with each child directly before its own descendants. With 2 levels the result
 * holds children and grandchildren, with 0 it is empty.
 */
const below = (tag: Tag, levels: number): Tag[] =>
  levels > 0 ? tag.children.flatMap((child) => [child, ...below(child, levels - 1)]) : [];

/** Resolvers for the tag catalogue. */
export const tags: CreateFeature = ({ people, library }) => {
  /** Suggests subjects for a question: the most frequent tags of the documents that match it. */
  function subjectsOf(user: Person, question: string): Tag[] {
    const counts = new Map<Tag, number>();
    // Drops questions that have no answers yet. Documents without a `question` stay, since
    // `undefined !== 0` is true.
    const found = library.findMatching(user, question).filter((document) => document.question?.answers.length !== 0);
    // Only the first 12 matches count, and earlier ones weigh more: 1, then 1/2, then 1/3. A tag
    // on the first and third documents scores about 1.33 and beats one on the second and third
    // with about 0.83.
    for (const [place, document] of found.slice(0, 12).entries())
      for (const tag of document.tags)
        if (FEATURE_CLUSTERS.includes(tag.cluster.clusterId)) counts.set(tag, (counts.get(tag) ?? 0) + 1 / (1 + place));
    return [...counts]
      .sort(([, one], [, other]) => other - one)
      .map(([tag]) => tag)
      .slice(0, MAX_SUBJECTS);
  }

  return {
    resolvers: {
      Query: {
        tags(_root, args: TagsArgs, { user }) {
          const { tagId, tagIds, autocomplete, childsDeepness, clusterId, clusterIds, clusterName, clusterDeepnesses } =
            args;
          // Any non-null question, even an empty one, bypasses all the other arguments.
          if (args.questionSearch != null) return subjectsOf(user, args.questionSearch);
          // The added spaces below make the text match only at the start of a word: "cen" finds
          // "city centre", "ent" does not. An empty text leaves a single space, which matches
          // every title.
          const beginning = fold(autocomplete ?? '').trim();
          const isWanted = ({ cluster, ...tag }: Tag) =>
            (!tagId || tag.tagId === tagId) &&
            (!tagIds || tagIds.includes(tag.tagId)) &&
            (!args.isFeature || FEATURE_CLUSTERS.includes(cluster.clusterId)) &&
            ` ${fold(tag.title[languageOf(user)])}`.includes(` ${beginning}`) &&
            (!clusterId || cluster.clusterId === clusterId) &&
            (!clusterIds || clusterIds.includes(cluster.clusterId)) &&
            (!clusterName || cluster.name === clusterName) &&
            (!clusterDeepnesses || clusterDeepnesses.includes(String(cluster.deepness)));
          // Either flag limits the result to tags that the user may take without further rights.
          const isOpenOnly = Boolean(args.filteredByProfile || args.enableGrants);
          // The iterator is lazy, so `take` stops the search once enough tags are found. An empty
          // `autocomplete` already counts as autocompletion and gets 8 results, not 100;
          // `removeLimit` overrides both. The spread keeps `levels` off the shared catalogue tags.
          return people.tags.byId
            .values()
            .filter((tag) => isWanted(tag) && (!isOpenOnly || people.mayTake(user, tag)))
            .take(args.removeLimit ? Infinity : autocomplete == null ? LIMIT : MAX_SUGGESTIONS)
            .map((tag): ShownTag => ({ ...tag, levels: childsDeepness ?? 1 }))
            .toArray();
        },
      },

      Tag: {
        title: ({ title }: Tag, _args, context) => inUserLanguage(title, context),
        clusterId: ({ cluster }: Tag) => cluster.clusterId,
        clusterName: ({ cluster }: Tag) => cluster.name,
        clusterParentId: ({ cluster }: Tag) => cluster.groupId,
        clusterDeepness: ({ cluster }: Tag) => cluster.deepness,
        clusterMetaTagId: ({ cluster }: Tag) => `${cluster.clusterId}000`,
        parentTag: ({ parent }: Tag) => parent,
        parentTagIds: above,
        // Tags reached through a parent carry no `levels`, so a nested `childTags` shows one
        // level.
        childTags: (tag: ShownTag) => below(tag, tag.levels ?? 1),
      },
    },
  };
};
