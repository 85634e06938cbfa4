import { lazily } from '@/common/components/lazily';
import type { FeatureNavigationModule, RouteMap } from '@/src/services/navigation/featureNavigation';

export const invites: FeatureNavigationModule = {
  appStack: ({ blackList }): RouteMap =>
    blackList.codeGenerator
      ? {}
      : {
          codeGeneratorCategory: { screen: lazily(() => import('./CodeGeneratorScreen'), { title: 'generate_code_title' }) },
          inviteCodeListCategory: { screen: lazily(() => import('./InviteCodeListScreen'), { title: 'invite_code_title' }) },
        },
};
