import { useEffect, useRef } from 'react';
import type { PageTemplateProps } from '@/common/components/player/pageTemplate';
import * as document from '@/features/content/data/document';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';

type Page = Pick<PageTemplateProps, 'docId' | 'pageId' | 'langId'>;

/**
 * Records a quiz page's score for the lesson's result, and awards one point if all answers are correct. The score of an
 * earlier run counts until the first answer, since the user may continue the lesson after this page, e.g. after a restart.
 */
export function usePageScore({ docId, pageId, langId }: Page, questions: number, counts: boolean) {
  const dispatch = useAppDispatch();
  const right = useRef(0);
  const isCounted = counts && docId !== undefined && pageId !== undefined;
  const isNew = useSelect(document.selectors.pageScore, docId, pageId) === undefined;
  useEffect(() => {
    if (isCounted && isNew) dispatch(document.actions.updateDocumentScore(docId, pageId, { score: 0, questions }));
  }, [isCounted, isNew, docId, pageId, questions, dispatch]);

  return function answer(isRight: boolean) {
    if (isRight) right.current += 1;
    if (!isCounted) return;
    if (isRight && right.current === questions) dispatch(document.actions.requestIncScore(docId, pageId, langId));
    dispatch(document.actions.updateDocumentScore(docId, pageId, { score: right.current, questions }));
  };
}
