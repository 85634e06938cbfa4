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
    // A shared link starts with the document's type. For a library file, that is "file" or "pdf".
    const openFile = ({ docId }: Readonly<Record<string, string>>) =>
      actions.navigate('libraryFile', { docId, pageIndex: 0 });
    router.addRoute('libraryFile', 'file/:docId', openFile);
    router.addRoute('libraryFile', 'pdf/:docId', openFile);
  },
};
