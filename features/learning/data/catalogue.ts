/** The types of the learning catalogue: courses, lessons and the user's progress. */

/** A course. It consists of programs (groups of lessons). */
export type Degree = {
  degreeId: string;
  title: string;
  picCover: string;
  /** "title" shows the image with the title overlaid, "pic" only the image. */
  display: string;
  /** The background image shown while the course has no lessons. `picCoverNegative` is shown on top of it. */
  defaultPicCover: string | null;
  picCoverNegative: string;
  /** The course's position in the list that the server returned. */
  sortIndex: number;
};

export type LessonSummary = {
  lessonId: string;
  title: string;
  summary: string;
  picCover: string | null;
  picThumb: string | null;
  picCard: string;
  badges: readonly { badgeId: string }[];
  tags: readonly { tagId: string }[];
};

export type Program = {
  programId: string;
  title: string;
  /** The lessons in the order in which they should be taken. */
  lessons: readonly LessonSummary[];
  /** The course that this group of lessons belongs to. Set by the app: the server's response lacks it. */
  degreeId: string;
  /** The position of this group of lessons in its course. */
  sortIndex: number;
};

/** One page of a lesson. `data.template` names the component that renders the page, `data.data` is its content. */
export type LessonPage = {
  /** The id "-1" marks a placeholder page, which is never marked as read. */
  pageId: string;
  index: number;
  data: { template: string; data: unknown };
  type?: string | null;
  activity?: string | null;
  lang: string;
  langId: number;
  me: { read: number };
};

export type NextLesson = Pick<LessonSummary, 'lessonId' | 'title' | 'picCover' | 'picThumb' | 'picCard'> &
  Partial<Pick<LessonSummary, 'badges'>>;

/** A lesson with its pages, in one language. */
export type Lesson = {
  lessonId: string;
  title: string;
  summary: string;
  langId: number;
  lang: string;
  updateDate: string;
  type: string;
  picCover: string | null;
  videoCover: string;
  /** The lesson's key points, one per line. `picLessonRecap` is the image shown with them. */
  lessonRecap: string | null;
  picLessonRecap: string | null;
  /** The user's permissions for the lesson. "createMemo" allows writing a note about it. */
  grants: readonly { name: string; value: boolean }[];
  tags: readonly { tagId: string; title: string }[];
  all: { vote: number };
  me: { vote: number; bookmark: number };
  /** The suggested next lessons. */
  next: readonly NextLesson[];
  pages: readonly LessonPage[];
  attachment: readonly { uploadId: string; name: string; link: string; type: string }[];
  /** The badges that the lesson counts towards. Missing for drafts. */
  badges?: readonly { badgeId: string }[];
  /** The publication status, e.g. "DRAFT". Set only if an administrator is previewing the lesson. */
  workflow?: string;
};

/** The empty object that is stored while no lesson is open. */
export type NoLesson = { readonly [Field in keyof Lesson]?: undefined };

export const BEGUN = 1;
export const COMPLETED = 2;

/** The user's progress in a lesson. */
export type LearningProgress = {
  lessonId: string;
  /** How often the user has viewed the lesson: 1 for opening it, plus 1 for each page view. */
  read?: number | null;
  /** `BEGUN` (1) or `COMPLETED` (2). Not set if the lesson was only opened. Never goes back to an earlier status. */
  statusId?: number | null;
  rawPoints?: number | null;
};
