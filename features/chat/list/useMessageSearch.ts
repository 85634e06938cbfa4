import { useDeferredValue, useEffect, useEffectEvent, useState } from 'react';
import { useSelect, useAppDispatch } from '@/common/components/connected';
import * as app from '@/src/state/app';
import { actions, createSearchMessagesIdsSelector, selectors } from '../data/conversations';
import { hasUnverifiedHits, SEARCH_PAGE, SEARCH_REQUEST } from '../data/messageSearch';

/** With fewer hits than this on the device the back end is asked without being told to. */
const ENOUGH = 25;
/** Milliseconds without a keystroke before that happens. */
const TYPING_PAUSE = 400;
const NOTHING: readonly string[] = [];

/** The messages that hold a text: at once those on the device, then page by page what the back end finds. */
export function useMessageSearch(search: string) {
  const dispatch = useAppDispatch();
  const [selectIds] = useState(createSearchMessagesIdsSelector);
  const ids = useSelect(selectIds, useDeferredValue(search)) ?? NOTHING;
  const isUnverified = useSelect(hasUnverifiedHits, ids);
  const progress = useSelect(selectors.isLoadingSearch);
  const request = useSelect(app.selectors.request, SEARCH_REQUEST);
  /** What the back end was asked last. Its end mark counts for this text, and for every longer one that holds it. */
  const [asked, setAsked] = useState<{ text: string; pages: number }>();

  const text = search.trim();
  const isAsked = asked?.text === text;
  const hasFailed = isAsked && request.fail;
  const isComplete =
    !hasFailed && asked !== undefined && progress === -1 && text.toLowerCase().includes(asked.text.toLowerCase());
  /** Whoever still types is asked for as soon as they pause. */
  const isAboutToAsk = !isAsked && ids.length < ENOUGH;

  let state: app.ListState = 'waiting';
  if (hasFailed) state = 'failed';
  else if (isComplete) state = 'complete';
  else if (isAboutToAsk || (isAsked && progress === true)) state = 'loading';

  function loadPage(pages: number) {
    setAsked({ text, pages: pages + 1 });
    dispatch(actions.requestSearchMessages(text, SEARCH_PAGE * pages));
  }
  const loadMore = () => loadPage(isAsked ? asked.pages - Number(hasFailed) : 0);
  const begin = useEffectEvent(() => {
    if (isUnverified || (isAboutToAsk && !isComplete)) loadPage(0);
  });
  useEffect(() => {
    const timer = setTimeout(() => begin(), TYPING_PAUSE);
    return () => clearTimeout(timer);
  }, [text, isUnverified]);

  return { ids, state, loadMore };
}
