import type { UserRecord } from '@/features/people/data/userRecord';

/** What a page template gets from the player that shows it, a lesson's or an insight's. */
export type PageTemplateProps<Data = unknown, Lesson = unknown> = {
  /** What the content says for this template. It comes from outside: read it with care. */
  data: Data;
  pageWidth: number;
  pageHeight: number;
  headerHeight: number;
  footerHeight: number;
  /** The page's own place in the player: 0 is a lesson's cover. */
  pageIndex: number;
  /** The screen of this page that is on show, from 0; -1 while another page is. */
  subPageIndex: number;
  /** More than one page away from the one on show. */
  isNotVisible: boolean;
  /** Turns on by so many screens, one without a number. A page that was locked first lifts its lock. */
  onNext: (screens?: number) => void;

  /** On an insight's first page: what the whole is called, who wrote it, and when. */
  byline?: { title: string; author?: UserRecord | null; date: string };

  /** The rest is a lesson's alone; an insight gives none of it. */
  onSkip?: () => void;
  pageId?: string;
  lessonId?: string;
  lesson?: Lesson;
  /** The lesson as a document: what scores and read marks belong to. */
  docId?: string;
  langId?: number;
  me?: { read: number };
  degreeId?: string | null;
};

/**
 * What a page asks of the player around it (its header's and footer's look, a lock) it says with `usePageLook` of
 * `PageSlot.tsx`. How many screens it takes stands in its registry entry, as `screens(data)`, since pages have their places
 * before they are drawn.
 */
export type PageScreens = (data: unknown) => number;
