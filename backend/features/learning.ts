/*
 * Answers GraphQL queries about courses, lessons, their tags and a user's progress, using the
 * shared library and its marks. A course passes its programs on, and a program its lessons; `show`
 * then drops the lessons that the user may not see and turns the rest into versions in the user's
 * language. The `Lesson` resolvers therefore receive versions, while progress entries hold the
 * documents themselves. Nothing is changed here, so the fields can be resolved in any order.
 */
import type { Context, CreateFeature } from '../backend.ts';
import type { Text } from '../localize.ts';
import { pageOf } from '../paging.ts';
import { iso } from '../time.ts';
import { type Degree, isFor, lessonsOf, type Program } from '../world/library/degrees.ts';
import { type Document, type ShownPage, type Version, versionOf, versionsOf } from '../world/library/document.ts';
import { isGame } from '../world/library/marks.ts';
import type { Person } from '../world/people.ts';
import { rightsOf } from '../world/rights.ts';
import { CLUSTERS, SEVERAL_COUNTRIES, type Tag } from '../world/tags.ts';
import { readingFields } from './content/fields.ts';
import { languageOf, inUserLanguage } from './people.ts';
import { FEATURE_CLUSTERS } from './tags.ts';

/**
 * The flag takes effect only for users who pass `maySkipGrants`. For others it is ignored without
 * an error, and the normal access rules apply.
 */
type Check = { skipGrants?: boolean | null };
/**
 * The parent value of `LearningProgress`. It carries the person because those resolvers read the
 * marks of this person, not of the user in the context.
 */
type Progress = { lesson: Document; person: Person };

const titleOf = ({ title }: { title: Text }, _args: unknown, context: Context) => inUserLanguage(title, context);

/** Whether the user may use the argument `skipGrants`, which also returns content for other countries. */
const maySkipGrants = (user: Person) => rightsOf(user).hasBackOffice || user.tags.has(SEVERAL_COUNTRIES);

/** Resolvers for courses (degrees), their lessons and the user's progress. */
export const learning: CreateFeature = ({ library }) => {
  const { marks, degrees } = library;
  // Skipping grants still requires the lesson to be published, so the flag does not reveal drafts
  // through this check.
  const isOpen = (lesson: Document, user: Person, { skipGrants }: Check) =>
    skipGrants && maySkipGrants(user) ? library.isPublished(lesson) : library.maySee(user, lesson);
  // Filters before choosing a version, and keeps the order of `lessons`. Callers that pass no
  // `check` get the normal access rules.
  const show = (lessons: readonly Document[], user: Person, check: Check = {}) =>
    lessons.filter((lesson) => isOpen(lesson, user, check)).map((lesson) => versionOf(lesson, languageOf(user)));
  const openDegrees = (user: Person, { skipGrants }: Check) =>
    degrees.filter((degree) => (skipGrants && maySkipGrants(user)) || isFor(user, degree));

  /** Whether a course matches a tag filter. A course for all countries matches every country tag. */
  const hasTag = ({ tags, markets }: Degree, tagId: string) => {
    // An unknown tag id has no cluster, so it does not count as a country and cannot match a
    // course merely because its `markets` is empty.
    const isCountry = library.tags.byId.get(tagId)?.cluster.clusterId === CLUSTERS.country;
    return (isCountry && markets.length === 0) || [...tags, ...markets].some((tag) => tag.tagId === tagId);
  };

  return {
    resolvers: {
      Query: {
        // The filters combine: the id must match, and at least one of the tags. An empty `tagIds`
        // list means no tag filter.
        degrees: (
          _root,
          { degreeId, tagIds, ...check }: Check & { degreeId?: string | null; tagIds?: string[] | null },
          { user },
        ) =>
          openDegrees(user, check).filter(
            (degree) =>
              (!degreeId || degree.degreeId === degreeId) &&
              (!tagIds?.length || tagIds.some((tagId) => hasTag(degree, tagId))),
          ),
        lessons(
          _root,
          args: Check & { lessonIds?: string[] | null; search?: string | null; skip?: number; limit?: number | null },
          { user },
        ) {
          // An empty list of ids also takes this branch and gives no lessons, instead of falling
          // through to the search.
          if (args.lessonIds) {
            // Keeps the order of the requested ids and drops unknown ones, since `flatMap`
            // flattens the empty array away.
            const found = args.lessonIds.flatMap((lessonId) => library.find(lessonId) ?? []);
            return show(
              found.filter(({ type }) => type === 'lesson'),
              user,
              args,
            );
          }
          // `skipGrants` is not passed on here: it works only for lessons requested by id.
          return show(
            pageOf(library.search(user, { search: args.search, types: ['lesson'] }, languageOf(user)), args),
            user,
          );
        },
        /** Returns the tags of lessons. The id of a course or program in `docIds` stands for all lessons in it. */
        docTags(
          _root,
          {
            docIds,
            isFeature,
            publishedDegrees,
          }: { docIds?: string[] | null; isFeature?: boolean; publishedDegrees?: boolean },
          { user },
        ) {
          const wanted = new Set(docIds);
          // Without `docIds`, this takes the lessons of all courses open to the user. Otherwise a
          // lesson counts if its own id or that of its program or course is wanted.
          const fromDegrees = openDegrees(user, {}).flatMap((degree) =>
            degree.programs.flatMap(({ programId, lessons }) =>
              lessons.filter(
                ({ docId }) => !docIds || [degree.degreeId, programId, docId].some((id) => wanted.has(id)),
              ),
            ),
          );
          // Looks the ids up directly too, which finds documents outside the user's courses. A
          // lesson found both ways does no harm, because the `Set` below removes repeated tags.
          const others = publishedDegrees ? [] : [...wanted].flatMap((docId) => library.find(docId) ?? []);
          const tags = [...fromDegrees, ...others]
            .filter((lesson) => library.maySee(user, lesson))
            .flatMap((lesson) => lesson.tags);
          // The `Set` compares tags by object identity, not by `tagId`.
          return [...new Set(tags)].filter(
            ({ cluster }: Tag) => !isFeature || FEATURE_CLUSTERS.includes(cluster.clusterId),
          );
        },
      },

      Admin: {
        lessons: (_root, { lessonIds }: { lessonIds?: number[] | null }) =>
          library.draftsOf('lesson', lessonIds).map((document) => ({ versions: versionsOf(document) })),
      },

      Degree: {
        title: titleOf,
        picCover: ({ picture }: Degree) => picture,
        defaultPicCover: ({ emptyPicture }: Degree) => emptyPicture,
        picCoverNegative: ({ picture }: Degree) => picture,
        programs: ({ programs }: Degree, { programId }: Check & { programId?: string | null }) =>
          programs.filter((program) => !programId || program.programId === programId),
      },
      Program: {
        title: titleOf,
        lessons: ({ lessons }: Program, { lessonId, ...check }: Check & { lessonId?: string | null }, { user }) =>
          show(
            lessons.filter(({ docId }) => !lessonId || docId === lessonId),
            user,
            check,
          ),
      },

      Lesson: {
        ...readingFields(library),
        lessonId: ({ docId }: Version) => docId,
        workflow: ({ document }: Version) => (document.isDraft ? 'DRAFT' : 'PUBLISHED'),
        next: ({ document }: Version, _args, { user }) => show(library.nextLessonsOf(document), user),
        badges: ({ docId }: Version) => library.badgesOf(docId),
      },
      Page: { me: (page: ShownPage) => page },
      PageMarks: {
        // The parent is still the page, because `Page.me` returns it unchanged. A document without
        // an entry in `pagesRead` gives 0.
        read: ({ docId, pageId }: ShownPage, _args, { user }) =>
          marks.of(user).pagesRead.get(docId)?.has(pageId) ? 1 : 0,
      },

      Me: {
        learningProgress(me: Person, { degreeId }: { degreeId: string }): Progress[] {
          const degree = degrees.find((each) => each.degreeId === degreeId);
          // An unknown course gives an empty list. Lessons that the person has not read are left
          // out rather than reported as unread.
          return (degree ? lessonsOf(degree) : [])
            .filter(({ docId }) => marks.of(me).read.has(docId))
            .map((lesson) => ({ lesson, person: me }));
        },
        gameProgress: (me: Person, { tagIds }: { tagIds?: string[] | null }) => ({
          degrees: openDegrees(me, {})
            .filter((degree) => !tagIds?.length || tagIds.some((tagId) => hasTag(degree, tagId)))
            .map((degree) => ({
              id: degree.degreeId,
              title: degree.title[languageOf(me)],
              lessons: lessonsOf(degree)
                .filter(isGame)
                .flatMap((lesson) => {
                  // Compares by identity, so the ranking must hold the same `Person` object as the
                  // context. Games without a score of this person are dropped, and then courses
                  // without any game left.
                  const own = marks.rankingOf(lesson).find(({ person }) => person === me);
                  const title = versionOf(lesson, languageOf(me)).title;
                  return own
                    ? [{ id: lesson.docId, title, score: own.score, rank: own.rank, date: iso(own.date) }]
                    : [];
                }),
            }))
            .filter(({ lessons }) => lessons.length > 0),
        }),
      },
      LearningProgress: {
        lessonId: ({ lesson }: Progress) => lesson.docId,
        // Starts at 1 because an entry exists only for a lesson that was read: no counted page
        // views give 1, three give 4.
        read: ({ lesson, person }: Progress) => 1 + (marks.of(person).pageViews.get(lesson.docId) ?? 0),
        statusId: ({ lesson, person }: Progress) => (marks.hasCompleted(person, lesson) ? 2 : 1),
        // Zero points are sent as null.
        rawPoints: ({ lesson, person }: Progress) => marks.pointsOf(person, lesson) || null,
      },
    },
  };
};
