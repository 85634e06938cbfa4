/** The types of the learning catalogue, as the back end returns them. All ids are strings. */

/** A curriculum: it consists of programs, which consist of lessons. */
export type Degree = {
  degreeId: string;
  title: string;
  picCover: string;
  /** "title" shows the image with the title overlaid, "pic" only the image. */
  display: string;
  /** The background and the foreground image shown while the degree has no programs. */
  defaultPicCover: string | null;
  picCoverNegative: string;
  /** The degree's position in the list that the back end returned. */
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
  /** The degree that the program belongs to. Added by the app: the back end's response does not include it. */
  degreeId: string;
  /** The program's index in its degree. */
  sortIndex: number;
};

/** One page of a lesson: a template of the category "learning", and its data. */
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
  /** The lesson's key points, one per line, and the image shown with them. */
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
  /** The publication status. Set only on lessons loaded as drafts: "DRAFT" until this language version is published. */
  workflow?: string;
};

/** The empty object that is stored while no lesson is open. */
export type NoLesson = { readonly [Field in keyof Lesson]?: undefined };

export const BEGUN = 1;
export const COMPLETED = 2;

/** The user's progress in a lesson. */
export type LearningProgress = {
  lessonId: string;
  /** 1 once the user has opened the lesson. Increases as they read. */
  read?: number | null;
  /**
   * `BEGUN` or `COMPLETED`; empty if the lesson was only opened. The app never changes it back to an earlier status.
   */
  statusId?: number | null;
  rawPoints?: number | null;
};
