import { lazily } from '@/common/components/page/lazily';

/** The screens on the way to a game. Each is fetched by the one before it, so that it is there when it is wanted. */
export const BattleIntroScreen = lazily(() => import('./BattleIntroScreen'));
export const SelectPlayersScreen = lazily(() => import('./SelectPlayersScreen'));
export const BattleWebviewScreen = lazily(() => import('./BattleWebviewScreen'));
