/** A background image in a quiz page's data. In all the types of this file, any field may be missing. */
export type Picture = { theme?: string; url?: string };
export type QuizAnswer = { answer?: string; isTrue?: unknown; message?: string };
export type QuizQuestion = {
  text?: string;
  answers?: readonly QuizAnswer[];
  background?: Picture;
  endMessage?: { text?: string; background?: Picture };
};

/** The data of a game's start screen. */
export type GameCoverData = {
  activityName?: string;
  activityDescription?: string;
  title?: string;
  description?: string;
  background?: Picture;
};

export type QuizPageData = GameCoverData & {
  questions?: readonly QuizQuestion[];
  /** Truthy if the page counts towards the lesson's score. */
  isProgramQuiz?: unknown;
};
