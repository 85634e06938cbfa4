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
  /** The shown part of a page: 0, or up to 2 if the page is three pager widths wide. -1 if another page is shown. */
  subPageIndex: number;
  /** Always false. To find out whether the page is visible, use `subPageIndex`. */
  isNotVisible: boolean;
  /** Scrolls forward by one pager width, or by `screens`. A page that has disabled swiping should first enable it. */
  onNext: (screens?: number) => void;

  /** The title, author and date of an insight. Passed only to its first page. */
  byline?: { title: string; author?: UserRecord | null; date: string };

  /** Skips to the end of the lesson. Only the pages of a lesson receive this prop and those below. */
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
