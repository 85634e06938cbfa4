/** What the learning catalogue is made of, as the back end's answers bring it. Ids are text. */

/** A curriculum: programs, and in them lessons. */
export type Degree = {
  degreeId: string;
  title: string;
  picCover: string;
  /** "title" for the picture with the title on it, "pic" for the picture alone. */
  display: string;
  /** Shown while the degree has no program: a background, and a picture on it. */
  defaultPicCover: string | null;
  picCoverNegative: string;
  /** Its place in the answer that brought it. */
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
  /** In the order in which they are to be taken. */
  lessons: readonly LessonSummary[];
  /** As the request named it. */
  degreeId: string;
  /** Its place in the degree. */
  sortIndex: number;
};

/** One page of a lesson: a template of the category "learning" and what it shows. */
export type LessonPage = {
  /** "-1" for a page that nobody has to read. */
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
  /** What to remember, one point a line, and a picture for it. */
  lessonRecap: string | null;
  picLessonRecap: string | null;
  /** What the user may do with it; "createMemo" is to write a note about it. */
  grants: readonly { name: string; value: boolean }[];
  tags: readonly { tagId: string; title: string }[];
  all: { vote: number };
  me: { vote: number; bookmark: number };
  /** Lessons to go on with. */
  next: readonly NextLesson[];
  pages: readonly LessonPage[];
  attachment: readonly { uploadId: string; name: string; link: string; type: string }[];
  /** The badges that it counts for. A draft brings none. */
  badges?: readonly { badgeId: string }[];
  /** Of a draft: "DRAFT" as long as it is not published. */
  workflow?: string;
};

/** In place of a lesson while none is open. */
export type NoLesson = { readonly [Field in keyof Lesson]?: undefined };

export const BEGUN = 1;
export const COMPLETED = 2;

/** How far the user has come with a lesson. */
export type LearningProgress = {
  lessonId: string;
  /** 1 once the user has opened the lesson; it rises as they read. */
  read?: number | null;
  /** `BEGUN` or `COMPLETED`; nothing when it was only looked at. The app never lowers it. */
  statusId?: number | null;
  rawPoints?: number | null;
};
