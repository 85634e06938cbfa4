import { lazy } from '@/platform/lazy';
import type { FeatureNavigationModule } from '@/src/services/navigation/featureNavigation';
import { actions } from '@/src/state/navigation';

export const people: FeatureNavigationModule = {
  appStack: () => ({
    annuaire: { screen: lazy(() => import('./AnnuaireScreen')), navigationOptions: { headerShown: false } },
  }),
  registerDeeplink: (router) => router.addRoute('annuaire', 'annuaire', () => actions.navigate('annuaire')),
};
