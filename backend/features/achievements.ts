import type { CreateFeature } from '../backend.ts';
import { type BadgeRecord, idOf } from '../world/library/content.ts';
import { type Degree, isFor, lessonsOf } from '../world/library/degrees.ts';
import { type Version, versionOf } from '../world/library/document.ts';
import type { Person } from '../world/people.ts';
import { languageOf, inUserLanguage } from './people.ts';

type Range = NonNullable<BadgeRecord['ranges']>[number] & { rangeId: string };

/** The creation and update date of all progress towards badges, because real dates are not stored. */
const FIXED_DATE = '2026-01-05T08:00:00.000Z';

/** Resolvers for badges and points, which are derived from lesson progress, and for bookmarks. */
export const achievements: CreateFeature = ({ library }) => {
  const { marks, degrees } = library;
  const degreeOf = ({ degree }: BadgeRecord): Degree | undefined =>
    degrees.find(({ degreeId }) => degreeId === idOf(degree));
  const lessonsFor = (badge: BadgeRecord) => badge.lessons.flatMap((key) => library.find(idOf(key)) ?? []);
  const badgesFor = (person: Person) => library.badges.filter((badge) => isFor(person, degreeOf(badge)!));
  /** A badge's score is the number of its lessons in which the user has earned a point. */
  const scoreOf = (person: Person, badge: BadgeRecord) =>
    lessonsFor(badge).filter((lesson) => marks.pointsOf(person, lesson) > 0).length;
  const rangesOf = ({ key, ranges = [] }: BadgeRecord): Range[] =>
    ranges.map((range, index) => ({ ...range, rangeId: idOf(`${key} ${index + 1}`) }));
  const pointsIn = (person: Person, degree: Degree) =>
    lessonsOf(degree).reduce((sum, lesson) => sum + marks.pointsOf(person, lesson), 0);

  return {
    resolvers: {
      Query: {
        badges: (_root, { badgeId }: { badgeId?: string | null }, { user }) =>
          badgesFor(user).filter(({ key }) => !badgeId || idOf(key) === badgeId),
      },

      Badge: {
        badgeId: ({ key }: BadgeRecord) => idOf(key),
        title: ({ title }: BadgeRecord, _args, context) => inUserLanguage(title, context),
        description: ({ description }: BadgeRecord, _args, context) => inUserLanguage(description, context),
        status: () => 'ACTIVE',
        pic: ({ picture }: BadgeRecord) => picture,
        degreeRef: degreeOf,
        ranges: rangesOf,
        documents: (badge: BadgeRecord, _args, { user }) =>
          lessonsFor(badge)
            .filter((lesson) => library.maySee(user, lesson))
            .map((lesson) => versionOf(lesson, languageOf(user))),
      },
      BadgeRange: {
        mention: ({ mention }: Range, _args, context) => inUserLanguage(mention, context),
        pic: ({ picture }: Range) => picture,
      },
      /** `docParentId`: the document that a note is about, or the group of lessons (program) that a lesson is in. */
      Thumb: {
        docParentId: ({ document }: Version) =>
          document.parentId ??
          degrees.flatMap(({ programs }) => programs).find(({ lessons }) => lessons.includes(document))?.programId,
      },

      Me: {
        lessonPts: (me: Person) => degrees.reduce((sum, degree) => sum + pointsIn(me, degree), 0),
        rawPoints: (me: Person) =>
          degrees
            .filter((degree) => isFor(me, degree))
            .map((degree) => ({
              trainingId: me.userId,
              status: 'ACTIVE',
              degreeId: degree.degreeId,
              points: pointsIn(me, degree),
            })),
        trainings(me: Person) {
          const badges = badgesFor(me)
            .map((badge) => ({ badge, score: scoreOf(me, badge) }))
            .filter(({ score }) => score > 0)
            .map(({ badge, score }) => ({
              badgeId: idOf(badge.key),
              score,
              rangeId: rangesOf(badge).findLast((range) => range.score <= score)?.rangeId,
              updateDate: FIXED_DATE,
            }));
          return [{ trainingId: me.userId, creationDate: FIXED_DATE, status: 'ACTIVE', badges }];
        },
        bookmarks: (me: Person, { limit }: { limit?: number | null }) =>
          [...marks.of(me).bookmarks.keys()]
            .toReversed()
            .flatMap((docId) => library.findFor(me, docId) ?? [])
            .slice(0, limit ?? undefined)
            .map((document) => versionOf(document, languageOf(me))),
      },
    },
  };
};
