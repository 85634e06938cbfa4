/*
 * Shows one draft as a row and opens its preview when pressed. The draft's type decides how: types
 * with an entry in the route table navigate to a screen, while a card loads its details and opens
 * in a modal on top of the list. A row whose type has no available preview is still shown, but
 * cannot be pressed.
 */
import { useState } from 'react';
import { DocumentLine } from '@/common/components/documents/DocumentLine';
import { Touchable } from '@/common/components/buttons/Touchable';
import { NavigationService } from '@/src/core/NavigationService';
import { useRouter } from '@/src/services/navigation/useRouter';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { actions, selectors } from './data/documentDraft';
import { infoLine } from './data/draftVersions';
import { DraftCardModal } from './DraftCardModal';
import { draftsStyles } from './drafts.styles';

/** The route that previews a draft, by its type. */
const PREVIEW_ROUTES: Readonly<
  Record<string, (docId: string, lang?: string) => Parameters<ReturnType<typeof useRouter>['navigate']>>
> = {
  lesson: (lessonId, lang) => ['lessonContentDraft', { lessonId, lang, pageIndex: 0 }],
  insight: (insightId, lang) => ['insightDraft', { insightId, lang, pageIndex: 0 }],
  // Battles and polls share a route, and `type` tells them apart. Unlike lessons and insights,
  // they take no language.
  battle: (docId) => ['battleDraftWebview', { docId, type: 'battleQuiz' }],
  poll: (docId) => ['battleDraftWebview', { docId, type: 'poll' }],
};

/** A row of the drafts list. It shows the draft's first language version. */
export function DraftItem({ docId }: { docId: string }) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const { navigate } = useRouter();
  const draft = useSelect(selectors.draftById, docId);
  const filter = useSelect(selectors.filter) ?? {};
  const [isOpen, setOpen] = useState(false);
  const version = draft?.versions[0];
  // A draft can be missing from the store or have no versions. Such a row renders nothing.
  if (!draft || !version) return null;

  const { type, pages } = version;
  // Undefined for a type without an entry, such as a card. The language is the first one in the
  // filter, if there is one.
  const preview = PREVIEW_ROUTES[type]?.(docId, filter.langs?.[0]);
  // A route in the table may not be registered in the navigator, so this is checked before the row
  // is enabled.
  const canOpen = type === 'card' || (preview && NavigationService.hasRoute(preview[0]));
  function open() {
    if (preview) return navigate(...preview);
    // Only cards get this far, because other types without a preview are disabled. The request
    // goes out on every opening, and the modal then reads its progress from the store.
    dispatch(actions.getDetailDraftCard(docId));
    setOpen(true);
  }
  return (
    <>
      <Touchable disabled={!canOpen} onPress={open} style={draftsStyles.style.row}>
        <DocumentLine
          document={version}
          note={t((type === 'card' && pages[0]?.type) || type)}
          foot={infoLine(draft, filter, t)}
        />
      </Touchable>
      {isOpen && <DraftCardModal docId={docId} onClose={() => setOpen(false)} />}
    </>
  );
}
