/** Types and parsing for quiz and poll documents. */
import { isRecord } from '@/src/core/objects';
import { parseJson } from '@/src/core/parseJson';
import type { ResultOf } from '@/src/services/graphql';
import type { GET_BATTLE } from './battles.graphql';

/** A multiplayer quiz or a poll. */
export type BattleType = 'battleQuiz' | 'poll';

/** Game types by type name. In documents, routes and push notifications, a quiz is also called "battle". */
const DOC_TYPE: Readonly<Record<string, BattleType>> = { battle: 'battleQuiz', battleQuiz: 'battleQuiz', poll: 'poll' };

/** Converts a type from a document, route or push notification. Undefined if it is neither a quiz nor a poll. */
export const toBattleType = (type: unknown): BattleType | undefined =>
  typeof type === 'string' && Object.hasOwn(DOC_TYPE, type) ? DOC_TYPE[type] : undefined;

type Answer = { id?: string };
export type Question = { id?: string; answers?: readonly Answer[] };

/** The game's content, for the web page that runs the game. The app itself reads only the questions. */
export type BattleTemplate = Readonly<Record<string, unknown>> & { data?: { questions?: readonly Question[] } };

export type BattleConfig = {
  type?: BattleType;
  /** The ways to play that the intro screen offers, in display order: "single" (one opponent) and "multi" (several). */
  playerMode?: readonly string[];
  /** The maximum number of opponents in a group game. */
  userMax?: number;
  /** The number of questions, used when `battleTemplate` does not list them. */
  questionmax?: number;
};

type Wire =
  | ResultOf<(typeof GET_BATTLE)['battleQuiz']>['documents'][number]
  | ResultOf<(typeof GET_BATTLE)['poll']>['documents'][number];

export type BattleDocument = Pick<
  Wire,
  'docId' | 'langId' | 'title' | 'summary' | 'shortBio' | 'type' | 'updateDate' | 'picCover' | 'picCard'
> & {
  /** The game's content. If the JSON of this field or of `battleConfig` is invalid, both are null. */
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

/** The number of questions in a game, or -1 if unknown. */
export const questionCount = (document: Pick<BattleDocument, 'battleTemplate' | 'battleConfig'> | undefined): number =>
  (document && (questionsOf(document).length || document.battleConfig?.questionmax)) || -1;

export const pictureOf = ({ picCard, picCover }: Pick<BattleDocument, 'picCard' | 'picCover'>) =>
  picCard || picCover || undefined;
