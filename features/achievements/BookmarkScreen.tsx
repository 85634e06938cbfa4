import { useEffect, useState } from 'react';
import { useReferredDocument } from '@/common/components/documents/useReferredDocument';
import { Page } from '@/common/components/page/Page';
import { PagedList } from '@/common/components/lists/PagedList';
import { SwipeArea } from '@/common/components/lists/SwipeArea';
import { TemplateSlot, useTemplates } from '@/common/components/templates';
import { type SetSwipeable, useOneOpenRow } from '@/common/components/lists/useOneOpenRow';
import * as document from '@/features/content/data/document';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import { NavigationService } from '@/src/core/NavigationService';
import { withTimeout } from '@/src/core/withTimeout';
import { useRouter } from '@/src/services/navigation/useRouter';
import * as app from '@/src/state/app';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import { actions, LOADING_BOOKMARKS, selectors } from './data/bookmarks';

const NONE: readonly string[] = [];
/** How long to wait for the lazy-loaded row components. Then each row shows its own loading or error state. */
const PRELOAD_TIMEOUT_MS = 3000;

/** Lists the user's bookmarks, newest first. */
export default function BookmarkScreen({ route: { params } }: ScreenProps<{ reverse?: boolean }>) {
  const dispatch = useAppDispatch();
  const { navigate } = useRouter();
  const { setSwipeable, closeRow } = useOneOpenRow();
  const state = useSelect(app.selectors.listState, LOADING_BOOKMARKS, true);
  const load = () => dispatch(actions.requestBookmark());
  useEffect(() => dispatch(actions.requestBookmark()), [dispatch]);
  const { getTemplate } = useTemplates();
  const [areRowsReady, setRowsReady] = useState(false);
  useEffect(() => {
    // Load the lazy row components during the request. Otherwise each would load only when its row renders.
    const rows = ['card', 'lesson', 'question'].map((kind) => getTemplate('bookmark', kind).preload?.());
    const show = () => setRowsReady(true);
    void withTimeout(PRELOAD_TIMEOUT_MS, () => Promise.all(rows)).then(show, show);
  }, [getTemplate]);
  const ids = useSelect(selectors.bookmarksIds);
  return (
    <Page>
      <SwipeArea>
        <PagedList
          ids={areRowsReady ? ids : NONE}
          state={areRowsReady ? state : 'loading'}
          renderItem={(docId) => <BookmarkItem docId={docId} reverse={params?.reverse} setSwipeable={setSwipeable} />}
          onLoadMore={load}
          onRefresh={load}
          onScrollBeginDrag={closeRow}
          empty={{
            icon: 'bookmark',
            text: 'no_bookmark',
            hint: 'no_bookmark_subtitle',
            action: NavigationService.hasRoute('home')
              ? { label: 'ask_back_feed', onPress: () => navigate('home') }
              : undefined,
          }}
        />
      </SwipeArea>
    </Page>
  );
}

/** One bookmarked document, rendered by the template for its type. */
function BookmarkItem({
  docId,
  reverse = false,
  setSwipeable,
}: {
  docId: string;
  reverse?: boolean;
  setSwipeable: SetSwipeable;
}) {
  const dispatch = useAppDispatch();
  const bookmarkElement = useReferredDocument(docId);
  if (!bookmarkElement) return null;
  const deleteCurrentBookmark = () => dispatch(document.actions.requestBookmark(docId, true));
  return (
    <TemplateSlot
      category="bookmark"
      name={bookmarkElement.type}
      props={{ bookmarkElement, deleteCurrentBookmark, setSwipeable, reverse }}
    />
  );
}
