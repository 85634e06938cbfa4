import { useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import * as preview from '@/features/content/data/preview';
import * as app from '@/src/state/app';
import { actions, NO_QUESTION, questionRequest } from './ci';

type Root = Parameters<typeof preview.selectors.documentById>[0] & Parameters<typeof app.selectors.listState>[0];

/** Loads a question on every mount. `refId` is the id of the question or of one of its answers. */
export function useQuestion(refId: string) {
  const dispatch = useDispatch();
  const load = () => void dispatch(actions.requestQuestion(refId));
  useEffect(() => {
    dispatch(actions.requestQuestion(refId));
  }, [dispatch, refId]);
  const found = useSelector((state: Root) => preview.selectors.documentById(state, refId));
  const questionId = found?.type === 'answer' ? (found.question?.questionId ?? refId) : refId;
  const question = useSelector((state: Root) => preview.selectors.documentById(state, questionId));
  const state = useSelector((root: Root) => app.selectors.listState(root, questionRequest(refId), true));
  const { fail, message } = useSelector((root: Root) => app.selectors.request(root, questionRequest(refId)));
  const isThere = question !== undefined && question.type !== 'answer';
  return {
    questionId,
    question: isThere ? question : undefined,
    state: isThere ? ('complete' as const) : state,
    isGone: !isThere && fail && message === NO_QUESTION,
    load,
  };
}
