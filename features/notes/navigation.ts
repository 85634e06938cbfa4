import { StackHeaderBar } from '@/common/components/headers/StackHeader';
import { lazily } from '@/common/components/page/lazily';
import type { FeatureNavigationModule, RouteMap } from '@/src/services/navigation/featureNavigation';

export const notes: FeatureNavigationModule = {
  appStack: ({ blackList }): RouteMap =>
    blackList.notes
      ? {}
      : {
          editNoteStack: {
            stack: {
              editNote: { screen: lazily(() => import('./EditNoteScreen'), { header: StackHeaderBar }) },
              finalizeNote: { screen: lazily(() => import('./FinalizeNoteScreen'), { header: StackHeaderBar }) },
            },
          },
          note: { screen: lazily(() => import('./NoteScreen'), { title: 'notes', header: StackHeaderBar }) },
          noteDetail: { screen: lazily(() => import('./NoteDetailScreen'), { header: StackHeaderBar }) },
        },
};
