import { useEffect } from 'react';
import * as preview from '@/features/content/data/preview';
import * as app from '@/src/state/app';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import { actions, questionRequest } from './ci';

/** Loads a question on every mount. `refId` is the id of the question or of one of its answers. */
export function useQuestion(refId: string) {
  const dispatch = useAppDispatch();
  const load = () => dispatch(actions.requestQuestion(refId));
  useEffect(() => dispatch(actions.requestQuestion(refId)), [dispatch, refId]);
  const found = useSelect(preview.selectors.documentById, refId);
  const questionId = found?.type === 'answer' ? (found.question?.questionId ?? refId) : refId;
  const question = useSelect(preview.selectors.documentById, questionId);
  const state = useSelect(app.selectors.listState, questionRequest(refId), true);
  const isGone = useSelect(app.selectors.isGone, questionRequest(refId));
  const isThere = question !== undefined && question.type !== 'answer';
  return {
    questionId,
    question: isThere ? question : undefined,
    state: isThere ? ('complete' as const) : state,
    isGone: isGone && !isThere,
    load,
  };
}
