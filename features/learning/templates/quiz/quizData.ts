/** What the content says for a quiz page. Any part of it may be missing. */
export type Picture = { theme?: string; url?: string };
export type QuizAnswer = { answer?: string; isTrue?: unknown; message?: string };
export type QuizQuestion = {
  text?: string;
  answers?: readonly QuizAnswer[];
  background?: Picture;
  endMessage?: { text?: string; background?: Picture };
};

/** What every game page begins with. */
export type GameCoverData = {
  activityName?: string;
  activityDescription?: string;
  title?: string;
  description?: string;
  background?: Picture;
};

export type QuizPageData = GameCoverData & {
  questions?: readonly QuizQuestion[];
  /** The page counts for the lesson's score. */
  isProgramQuiz?: unknown;
};
