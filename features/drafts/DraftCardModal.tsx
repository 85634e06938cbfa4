/*
 * Previews a draft card by following the request that loads it. The store supplies both the
 * request's state and the card: a spinner shows while loading, then the card, a notice that it is
 * gone, or a failure that can be retried. Opening the modal does not itself dispatch the first
 * load; `DraftItem` does that just before it mounts the modal.
 */
import { View } from 'react-native';
import { CardComponent } from '@/common/components/documents/CardComponent';
import { CardModal } from '@/common/components/documents/CardModal';
import { readCard } from '@/common/components/documents/readCard';
import { LoadFailure } from '@/common/components/page/LoadFailure';
import { Notice } from '@/common/components/page/Notice';
import { useAutoRetry } from '@/common/components/hooks/useAutoRetry';
import { DelayedSpinner } from '@/common/components/page/DelayedSpinner';
import * as app from '@/src/state/app';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import { useLang } from '@/src/state/useLang';
import { actions, draftCardRequest, selectors } from './data/documentDraft';
import { inLanguage } from './data/draftVersions';
import { draftsStyles } from './drafts.styles';

/** A modal that previews an unpublished card. */
export function DraftCardModal({ docId, onClose }: { docId: string; onClose: () => void }) {
  const dispatch = useAppDispatch();
  const { lang } = useLang();
  const filter = useSelect(selectors.filter) ?? {};
  const card = inLanguage(useSelect(selectors.card, docId), filter, lang);
  const state = useSelect(app.selectors.listState, draftCardRequest(docId), true);
  // A completed request can still deliver a card that `readCard` cannot read, for example when its
  // data is broken JSON. The failure view then takes the place of `CardComponent`.
  const isReadable = state === 'complete' && card !== undefined && readCard(card) !== undefined;
  const isGone = useSelect(app.selectors.isGone, draftCardRequest(docId));
  const load = () => dispatch(actions.getDetailDraftCard(docId));
  // A card that is gone is not retried, as loading it again would not bring it back. An unreadable
  // card is not retried automatically either, because its request did complete.
  useAutoRetry(state === 'failed' && !isGone, load);
  return (
    <CardModal docId={docId} onClose={onClose}>
      {state === 'loading' && <DelayedSpinner />}
      {isReadable && <CardComponent docId={docId} draft={card} onClose={onClose} />}
      {state !== 'loading' && !isReadable && (
        <View style={draftsStyles.style.failure}>
          {isGone ? <Notice text="document_gone" /> : <LoadFailure onRetry={load} />}
        </View>
      )}
    </CardModal>
  );
}
