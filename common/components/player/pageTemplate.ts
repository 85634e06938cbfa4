import type { UserRecord } from '@/features/people/data/userRecord';

/** The props that a page template receives from the lesson or insight player. */
export type PageTemplateProps<Data = unknown, Lesson = unknown> = {
  /** The template's content. It comes from the server and may be incomplete or malformed. */
  data: Data;
  pageWidth: number;
  pageHeight: number;
  headerHeight: number;
  footerHeight: number;
  /** The page's index in the player. 0 is a lesson's cover. */
  pageIndex: number;
  /** Which part of this page is shown, counted from 0 in pager widths. -1 while the pager is on another page. */
  subPageIndex: number;
  /** The lesson player and the insight player always pass false. */
  isNotVisible: boolean;
  /** Scrolls by `screens` pager widths (default 1). A page that has disabled swiping should enable it first. */
  onNext: (screens?: number) => void;

  /** The title, author and date of an insight. Passed only to its first page. */
  byline?: { title: string; author?: UserRecord | null; date: string };

  /** Skips to the end of the lesson. This prop and those below it are not passed to the pages of an insight. */
  onSkip?: () => void;
  pageId?: string;
  lessonId?: string;
  lesson?: Lesson;
  /** The lesson's document id, under which the user's scores and read pages are saved. */
  docId?: string;
  langId?: number;
  me?: { read: number };
  degreeId?: string | null;
};

/** Returns how many pager widths wide a page is. Called before the code of the page has loaded. */
export type PageScreens = (data: unknown) => number;
