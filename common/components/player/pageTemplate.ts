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
   * For a page that is several screens wide, the index of the screen shown (otherwise 0). -1 while another page is
   * shown.
   */
  subPageIndex: number;
  /** True when the page is more than one page away from the current page. */
  isNotVisible: boolean;
  /** Advances by `screens` (default 1). A locked page should unlock itself first. */
  onNext: (screens?: number) => void;

  /** The title, author and date of an insight. Passed only to its first page. */
  byline?: { title: string; author?: UserRecord | null; date: string };

  /** The props from here on are passed only in lessons, not in insights. */
  onSkip?: () => void;
  pageId?: string;
  lessonId?: string;
  lesson?: Lesson;
  /** The lesson's document id, under which scores and read marks are saved. */
  docId?: string;
  langId?: number;
  me?: { read: number };
  degreeId?: string | null;
};

/**
 * Returns how many screens wide a page is. It is part of the template's registry entry, because pages are laid out
 * before they render. A page sets its header style, footer style and lock with `usePageLook` instead.
 */
export type PageScreens = (data: unknown) => number;
