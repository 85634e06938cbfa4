import { lazily } from '@/common/components/lazily';
import type { FeatureNavigationModule, RouteMap } from '@/src/services/navigation/featureNavigation';

export const notes: FeatureNavigationModule = {
  appStack: ({ blackList }): RouteMap =>
    blackList.notes
      ? {}
      : {
          editNoteStack: {
            stack: {
              editNote: { screen: lazily(() => import('./EditNoteScreen')) },
              finalizeNote: { screen: lazily(() => import('./FinalizeNoteScreen')) },
            },
          },
          note: { screen: lazily(() => import('./NoteScreen'), { title: 'notes' }) },
          noteDetail: { screen: lazily(() => import('./NoteDetailScreen')) },
        },
};
