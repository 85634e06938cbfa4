/*
 * Gives buttons the user's own marks on a document, with a `toggle` for each that gives haptic
 * feedback, reports to the tracker and dispatches a request, in that order.
 */
import * as document from '@/features/content/data/document';
import { lightHaptic } from '@/platform/system/haptics';
import { Tracker } from '@/src/services/telemetry/Tracker';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';

/** Whether the user likes a document, the number of likes, and a function that adds or removes the like. */
export function useLike(docId: string) {
  const dispatch = useAppDispatch();
  const { meLike, vote } = useSelect(document.selectors.documentStatus<'bothLike'>, 'bothLike', docId);
  const toggle = () => {
    // Only adding a like vibrates, not removing one.
    if (!meLike) lightHaptic();
    Tracker.document.like('document', { liked: !meLike, docId });
    // The request takes the state before the press, the tracker the state after it: a first like
    // sends false here and `liked: true` there.
    dispatch(document.actions.requestVote(docId, meLike));
  };
  return { isLiked: meLike, count: vote, toggle };
}

export function useBookmark(docId: string) {
  const dispatch = useAppDispatch();
  const isKept = useSelect(document.selectors.bookmark, docId);
  const toggle = () => {
    if (!isKept) lightHaptic();
    Tracker.document.bookmark('document', { bookmarked: !isKept, docId });
    dispatch(document.actions.requestBookmark(docId, isKept));
  };
  return { isKept, toggle };
}
