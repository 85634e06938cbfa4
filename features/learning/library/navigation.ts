import { lazily } from '@/common/components/page/lazily';
import type { FeatureNavigationModule } from '@/src/services/navigation/featureNavigation';
import { actions } from '@/src/state/navigation';

export const library: FeatureNavigationModule = {
  appTab: ({ mainStackOptions }) => ({
    libraryStack: {
      stack: { library: { screen: lazily(() => import('./LibraryScreen')) } },
      navigationOptions: mainStackOptions,
    },
  }),
  appStack: () => ({
    moreLibrary: { screen: lazily(() => import('./MoreLibraryScreen')) },
    libraryFile: { screen: lazily(() => import('./LibraryFileScreen')) },
  }),
  registerDeeplink(router) {
    // Both `file/:docId` and `pdf/:docId` open a library file: a shared link starts with the document's type, which can
    // be either.
    for (const name of ['file', 'pdf'])
      router.addRoute(name, `${name}/:docId`, ({ docId }) => actions.navigate('libraryFile', { docId, pageIndex: 0 }));
  },
};
