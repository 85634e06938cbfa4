import { lazily } from '@/common/components/page/lazily';

/** The lazy screens that lead to a game. Each is preloaded by an earlier screen, so that it opens without delay. */
export const BattleIntroScreen = lazily(() => import('./BattleIntroScreen'));
export const SelectPlayersScreen = lazily(() => import('./SelectPlayersScreen'));
export const BattleWebviewScreen = lazily(() => import('./BattleWebviewScreen'));
