import { SmallStackHeaderBar } from '@/common/components/headers/StackHeader';
import { lazily } from '@/common/components/page/lazily';
import type {
  AppNavigationConfig,
  FeatureNavigationModule,
  RouteMap,
} from '@/src/services/navigation/featureNavigation';
import { actions } from '@/src/state/navigation';

const isOff = ({ blackList }: Pick<AppNavigationConfig, 'blackList'>) => Boolean(blackList.insight);

export const content: FeatureNavigationModule = {
  appStack: (config): RouteMap => ({
    comments: {
      screen: lazily(() => import('./comments/CommentsScreen'), { title: 'Comments', header: SmallStackHeaderBar }),
    },
    cardContent: { screen: lazily(() => import('./documents/CardScreen')) },
    documentsList: { screen: lazily(() => import('./documents/DocumentsListScreen')) },
    ...(isOff(config)
      ? {}
      : {
          insightStack: { stack: { insight: { screen: lazily(() => import('./insight/InsightScreen')) } } },
          insightDraftStack: {
            stack: { insightDraft: { screen: lazily(() => import('./insight/InsightDraftScreen')) } },
          },
        }),
  }),

  registerDeeplink(router, config) {
    router.addRoute('cardContent', 'card/:docId', ({ docId }) =>
      actions.navigate('cardContent', { docId, pageIndex: 0 }),
    );
    if (isOff(config)) return;
    router.addRoute('insight', 'insight/:insightId', ({ insightId }) =>
      actions.navigate('insight', { insightId, pageIndex: 0 }),
    );
    router.addRoute('insightDraft', 'insightDraft/:insightId/:lang', ({ insightId, lang }) =>
      actions.navigate('insightDraft', { insightId, lang, pageIndex: 0 }),
    );
  },
};
