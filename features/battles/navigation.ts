import { lazily } from '@/common/components/lazily';
import type { AppNavigationConfig, FeatureNavigationModule, RouteMap } from '@/src/services/navigation/featureNavigation';
import { actions } from '@/src/state/navigation';
import { actions as battles } from './data/battles';
import { BattleIntroScreen, BattleWebviewScreen, SelectPlayersScreen } from './screens';

const isOff = ({ blackList }: Pick<AppNavigationConfig, 'blackList'>) => Boolean(blackList.battle);

export const battle: FeatureNavigationModule = {
  appStack: (config): RouteMap =>
    isOff(config)
      ? {}
      : {
          battleIntro: { screen: BattleIntroScreen },
          battleSelectPlayer: { screen: SelectPlayersScreen },
          // A finger that slides in from the edge must not end the game.
          battleWebview: { screen: BattleWebviewScreen, navigationOptions: { headerShown: false, gestureEnabled: false } },
          battleDraftWebview: { screen: lazily(() => import('./BattleDraftWebviewScreen')) },
          battleGamesScreen: { screen: lazily(() => import('./BattleGamesScreen')) },
          battles: { screen: lazily(() => import('./BattlesScreen'), { title: 'battles_title' }) },
          globalRankingBattles: { screen: lazily(() => import('./GlobalRankingBattlesScreen'), { title: 'battle_global_ranking' }) },
          battlesHistory: { screen: lazily(() => import('./BattlesHistoryScreen'), { title: 'battle_history' }) },
        },

  registerDeeplink(router, config) {
    if (isOff(config)) return;
    // A game that is open when the app is closed opens again, and goes on where it was.
    router.addRoute('battleWebview', 'battleInstance/:ocId', ({ ocId }) => actions.navigate('battleWebview', { ocId }));
    router.addRoute('battleIntro', 'battle/:docId', ({ docId }) => actions.navigate('battleIntro', { docId, type: 'battleQuiz' }));
    router.addRoute('battlePoll', 'poll/:docId', ({ docId = '' }) => battles.requestGoToWebview({ docId, type: 'poll' }));
    router.addRoute('battleDraftWebview', 'battleDraft/:type/:docId', ({ docId, type }) => actions.navigate('battleDraftWebview', { docId, type }));
    router.addRoute('battles', 'battles', () => actions.navigate('battles'));
  },
};
