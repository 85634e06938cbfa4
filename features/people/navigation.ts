import { lazily } from '@/common/components/page/lazily';
import type { FeatureNavigationModule } from '@/src/services/navigation/featureNavigation';
import { actions } from '@/src/state/navigation';

export const people: FeatureNavigationModule = {
  appStack: () => ({
    annuaire: {
      screen: lazily(() => import('./AnnuaireScreen'), { title: 'annuaire' }),
      navigationOptions: { headerShown: false },
    },
  }),
  registerDeeplink: (router) => router.addRoute('annuaire', 'annuaire', () => actions.navigate('annuaire')),
};
