/** Quizzes and polls as the app holds them. */
import { isRecord } from '@/src/core/objects';
import { parseJson } from '@/src/core/parseJson';
import type { ResultOf } from '@/src/services/graphql';
import type { GET_BATTLE } from './battles.graphql';

/** A quiz that people play against one another, or a poll. */
export type BattleType = 'battleQuiz' | 'poll';

/** Documents, routes and pushes call a quiz "battle". */
const DOC_TYPE: Readonly<Record<string, BattleType>> = { battle: 'battleQuiz', battleQuiz: 'battleQuiz', poll: 'poll' };

/** The kind of game that a type from outside means; nothing for any other. */
export const toBattleType = (type: unknown): BattleType | undefined =>
  typeof type === 'string' && Object.hasOwn(DOC_TYPE, type) ? DOC_TYPE[type] : undefined;

type Answer = { id?: string };
export type Question = { id?: string; answers?: readonly Answer[] };

/** What the game page plays. It gets all of it; the app itself reads the ids of questions and answers only. */
export type BattleTemplate = Readonly<Record<string, unknown>> & { data?: { questions?: readonly Question[] } };

export type BattleConfig = {
  type?: BattleType;
  /** The ways to find an opponent that are offered, in their order. */
  playerMode?: readonly string[];
  /** The most opponents in a group. */
  userMax?: number;
  /** How many questions there are, where the template does not list them. */
  questionmax?: number;
};

type Wire =
  | ResultOf<(typeof GET_BATTLE)['battleQuiz']>['documents'][number]
  | ResultOf<(typeof GET_BATTLE)['poll']>['documents'][number];

export type BattleDocument = Pick<
  Wire,
  'docId' | 'langId' | 'title' | 'summary' | 'shortBio' | 'type' | 'updateDate' | 'picCover' | 'picCard'
> & {
  /** Both are null when one of them cannot be read: there is nothing to play then. */
  battleTemplate: BattleTemplate | null;
  battleConfig: BattleConfig | null;
};

const readRecord = (text: unknown) => {
  const found = parseJson<unknown>(text, null);
  return isRecord(found) ? found : null;
};

export function toBattleDocument({
  docId,
  langId,
  title,
  summary,
  shortBio,
  type,
  updateDate,
  picCover,
  picCard,
  pages,
}: Wire): BattleDocument {
  const [template, config] = [readRecord(pages[0]?.data), readRecord(pages[0]?.battleConfig)];
  const game =
    template && config
      ? { battleTemplate: template, battleConfig: config }
      : { battleTemplate: null, battleConfig: null };
  return { docId, langId, title, summary, shortBio, type, updateDate, picCover, picCard, ...game };
}

export function questionsOf({ battleTemplate }: Pick<BattleDocument, 'battleTemplate'>): readonly Question[] {
  const questions: unknown = battleTemplate?.data?.questions;
  return Array.isArray(questions) ? (questions as Question[]) : [];
}

/** How many answers end a game; -1 when nobody knows. */
export const questionCount = (document: Pick<BattleDocument, 'battleTemplate' | 'battleConfig'> | undefined): number =>
  (document && (questionsOf(document).length || document.battleConfig?.questionmax)) || -1;

export const pictureOf = ({ picCard, picCover }: Pick<BattleDocument, 'picCard' | 'picCover'>) =>
  picCard || picCover || undefined;
