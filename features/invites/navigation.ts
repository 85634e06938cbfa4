import { lazily } from '@/common/components/page/lazily';
import type { FeatureNavigationModule, RouteMap } from '@/src/services/navigation/featureNavigation';
import { InviteHeader } from './InviteHeader';

export const invites: FeatureNavigationModule = {
  appTab: ({ blackList }): RouteMap =>
    blackList.codeGenerator
      ? {}
      : {
          codeGeneratorCategory: {
            screen: lazily(() => import('./CodeGeneratorScreen'), {
              title: 'generate_code_title',
              header: InviteHeader,
            }),
          },
          inviteCodeListCategory: {
            screen: lazily(() => import('./InviteCodeListScreen'), {
              title: 'invite_code_title',
              header: InviteHeader,
            }),
          },
        },
};
