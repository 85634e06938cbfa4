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
  /**
   * Which part of this page is shown: 0, or a higher index in a page that is several screen widths wide. -1 while
   * another page is shown.
   */
  subPageIndex: number;
  /** True when the page is more than one page away from the current page. */
  isNotVisible: boolean;
  /**
   * Scrolls the player forward by `screens` screen widths (default 1). A page that has disabled swiping with `isLocked`
   * should clear that first.
   */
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

/**
 * Returns a page's width in screen widths, given its content. The function is registered with the page's template,
 * because the pager needs every page's width before the page renders.
 */
export type PageScreens = (data: unknown) => number;
