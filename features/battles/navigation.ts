import { objectCoreFilterHeaderOptions } from '@/common/components/headers/objectCoreFilterHeader';
import { lazily } from '@/common/components/page/lazily';
import type { FeatureNavigationModule, RouteMap } from '@/src/services/navigation/featureNavigation';
import { actions } from '@/src/state/navigation';
import { actions as battles } from './data/battles';
import { BattleIntroScreen, BattleWebviewScreen, SelectPlayersScreen } from './screens';

const gameRoutes: RouteMap = {
  battleIntro: { screen: BattleIntroScreen },
  battleSelectPlayer: { screen: SelectPlayersScreen },
  // The swipe-back gesture is disabled, so that an accidental edge swipe cannot end the game.
  battleWebview: { screen: BattleWebviewScreen, navigationOptions: { headerShown: false, gestureEnabled: false } },
  battleDraftWebview: { screen: lazily(() => import('./BattleDraftWebviewScreen')), subject: 'docId' },
  battleGamesScreen: { screen: lazily(() => import('./BattleGamesScreen')) },
};

/** The ranking and history screens belong to the profile, too. They need both features. */
const profileRoutes: RouteMap = {
  battles: { screen: lazily(() => import('./BattlesScreen'), { title: 'battles_title' }) },
  globalRankingBattles: {
    screen: lazily(() => import('./GlobalRankingBattlesScreen'), { title: 'battle_global_ranking' }),
  },
  battlesHistory: {
    screen: lazily(() => import('./BattlesHistoryScreen')),
    navigationOptions: objectCoreFilterHeaderOptions,
  },
};

export const battle: FeatureNavigationModule = {
  appStack: ({ blackList }) => ({
    ...(!blackList.battle && gameRoutes),
    ...(!blackList.battle && !blackList.profile && profileRoutes),
  }),

  registerDeeplink(router, { blackList }) {
    if (!blackList.battle) {
      // At launch, the app reopens the last screen by its link. Thanks to this link, that can be a game.
      router.addRoute('battleWebview', 'battleInstance/:ocId', ({ ocId }) =>
        actions.navigate('battleWebview', { ocId }),
      );
      router.addRoute('battleDraftWebview', 'battleDraft/:type/:docId', ({ docId, type }) =>
        actions.navigate('battleDraftWebview', { docId, type }),
      );
      if (!blackList.profile) router.addRoute('battles', 'battles', () => actions.navigate('battles'));
    }
    router.addRoute('battleIntro', 'battle/:docId', ({ docId }) =>
      actions.navigate('battleIntro', { docId, type: 'battleQuiz' }),
    );
    router.addRoute('battleWebview', 'poll/:docId', ({ docId = '' }) =>
      battles.requestGoToWebview({ docId, type: 'poll' }),
    );
  },
};
