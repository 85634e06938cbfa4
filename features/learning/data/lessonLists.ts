/** Two kinds of lesson lists: one for each course (degree), and a paged list of all lessons. No screen uses them. */
import { collectionToDict } from '@/src/core/objects';
import type { LessonSummary } from './catalogue';

export type LessonListItem = Pick<LessonSummary, 'lessonId' | 'title' | 'summary' | 'picThumb'> & {
  /** Set only in the paged list, where it is the lesson's key in `lessonsById`. */
  docId?: string;
  shortBio: string;
};

/** A lesson page as the back end returns it, with `data` still a JSON string. */
export type RawPage = { pageId: string; index: number; data: string; type?: string | null };

type ById<T> = Readonly<Record<string, T>>;

export type LessonLists = {
  /** Lesson pages loaded by the `requestLoadPages` action. The lesson player does not use them. */
  pages: readonly RawPage[];
  /** `ids` lists the lesson ids of each course, `byId` holds the lessons by lesson id. */
  lessonByDegree: { ids: ById<readonly string[]>; byId: ById<LessonListItem> };
  lessonsIds: readonly string[];
  lessonsById: ById<LessonListItem>;
  isFecthingLessons: boolean;
  isFullLoadedLessons: boolean;
  /** The offset of the next page of the paged lesson list. */
  lessonsSkip: number;
};

export const noLessonLists: LessonLists = {
  pages: [],
  lessonByDegree: { ids: {}, byId: {} },
  lessonsIds: [],
  lessonsById: {},
  isFecthingLessons: false,
  isFullLoadedLessons: false,
  lessonsSkip: 0,
};

export function withDegreeLessons<S extends LessonLists>(
  state: S,
  { degreeId, lessons }: { degreeId: string; lessons: readonly LessonListItem[] },
): S {
  const { ids, byId } = state.lessonByDegree;
  const lessonIds = lessons.map(({ lessonId }) => lessonId);
  return {
    ...state,
    lessonByDegree: {
      ids: { ...ids, [degreeId]: lessonIds },
      byId: { ...byId, ...collectionToDict(lessons, 'lessonId') },
    },
  };
}

export function withLessons<S extends LessonLists>(
  state: S,
  { lessons, nextSkip }: { lessons: readonly LessonListItem[]; nextSkip: number },
): S {
  const listed = lessons.flatMap((lesson) => (lesson.docId ? [[lesson.docId, lesson] as const] : []));
  return {
    ...state,
    lessonsIds: [...new Set([...state.lessonsIds, ...listed.map(([docId]) => docId)])],
    lessonsById: { ...state.lessonsById, ...Object.fromEntries(listed) },
    lessonsSkip: nextSkip,
  };
}
