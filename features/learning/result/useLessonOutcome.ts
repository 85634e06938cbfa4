import { useEffect, useState } from 'react';
import * as document from '@/features/content/data/document';
import * as app from '@/src/state/app';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import {
  actions,
  createSelectorDegreeIdFromLessonId,
  createSelectorLessonProgressById,
  loadProgressRequest,
} from '../data/degreesRef';
import { lessonOutcome } from '../data/lessonOutcome';
import { hasUnsentMarks } from '../data/unsentMarks';

type Options = { lessonId: string; degreeId?: string | null; isOnShow: boolean; hasBadges: boolean };

/** Returns a lesson's result once the user is on the last page and the server has received all progress. */
export function useLessonOutcome({ lessonId, degreeId, isOnShow, hasBadges }: Options) {
  const dispatch = useAppDispatch();
  const [select] = useState(() => ({
    progress: createSelectorLessonProgressById(),
    degreeId: createSelectorDegreeIdFromLessonId(),
    scores: document.createSelectorDocumentScore(),
  }));
  const progress = useSelect(select.progress, lessonId);
  const scores = useSelect(select.scores, lessonId);
  const knownDegreeId = useSelect(select.degreeId, lessonId);
  const isCounted = !useSelect(hasUnsentMarks, lessonId);
  const target = degreeId || knownDegreeId || '';
  const request = useSelect(app.selectors.request, loadProgressRequest(target));

  const [before] = useState(progress);
  /** The `request.count` of the progress request whose response has the result. Undefined until that request starts. */
  const [awaited, setAwaited] = useState<number>();
  // Read pages or points are still being sent. Reset `awaited`, so that the progress is requested again after that.
  if (!isCounted && awaited !== undefined) setAwaited(undefined);
  const isDue = isOnShow && isCounted && target !== '' && awaited === undefined;
  useEffect(() => {
    if (!isDue) return;
    const timer = setTimeout(() => {
      setAwaited(request.count + 1);
      dispatch(actions.requestLearningProgress(target));
    }, 250);
    return () => clearTimeout(timer);
  }, [isDue, target, request.count, dispatch]);

  const isKnown = awaited !== undefined && request.count >= awaited && request.success;
  return isKnown ? lessonOutcome(before, progress, scores, hasBadges) : undefined;
}
