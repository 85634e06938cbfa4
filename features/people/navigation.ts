import { lazy } from 'react';
import type { FeatureNavigationModule } from '@/src/services/navigation/featureNavigation';

export const people: FeatureNavigationModule = {
  appStack: () => ({
    annuaire: { screen: lazy(() => import('./AnnuaireScreen')), navigationOptions: { headerShown: false } },
  }),
};
