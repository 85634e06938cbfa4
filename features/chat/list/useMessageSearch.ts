import { useDeferredValue, useEffect, useEffectEvent, useState } from 'react';
import * as app from '@/src/state/app';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import { actions, createSearchMessagesIdsSelector, selectors } from '../data/conversations';
import { hasUnverifiedHits, SEARCH_PAGE_SIZE, SEARCH_REQUEST } from '../data/messageSearch';

/** With fewer local results than this, the back end is searched automatically. */
const MIN_LOCAL_RESULTS = 25;
/** Debounce before searching on the back end. */
const DEBOUNCE_MS = 400;
const NOTHING: readonly string[] = [];

/** Searches messages by text: cached messages at once, then the back end's results page by page. */
export function useMessageSearch(search: string) {
  const dispatch = useAppDispatch();
  const [selectIds] = useState(createSearchMessagesIdsSelector);
  const ids = useSelect(selectIds, useDeferredValue(search)) ?? NOTHING;
  const isUnverified = useSelect(hasUnverifiedHits, ids);
  const progress = useSelect(selectors.isLoadingSearch);
  const request = useSelect(app.selectors.request, SEARCH_REQUEST);
  /** The last text that was searched for on the back end, and how many pages of results were requested. */
  const [asked, setAsked] = useState<{ text: string; pages: number }>();

  const text = search.trim();
  const isAsked = asked?.text === text;
  const hasFailed = isAsked && request.fail;
  /** Whether all results are loaded. If they are for "par", they also are for the longer text "paris". */
  const isComplete =
    !hasFailed && asked !== undefined && progress === -1 && text.toLowerCase().includes(asked.text.toLowerCase());
  /** Whether a back-end search is about to start (debounced). False if the cache has enough results. */
  const isAboutToAsk = !isAsked && ids.length < MIN_LOCAL_RESULTS;

  let state: app.ListState = 'waiting';
  if (hasFailed) state = 'failed';
  else if (isComplete) state = 'complete';
  else if (isAboutToAsk || (isAsked && progress === true)) state = 'loading';

  function loadPage(pages: number) {
    setAsked({ text, pages: pages + 1 });
    dispatch(actions.requestSearchMessages(text, SEARCH_PAGE_SIZE * pages));
  }
  const loadMore = () => loadPage(isAsked ? asked.pages - Number(hasFailed) : 0);
  const begin = useEffectEvent(() => {
    if (isUnverified || (isAboutToAsk && !isComplete)) loadPage(0);
  });
  useEffect(() => {
    const timer = setTimeout(() => begin(), DEBOUNCE_MS);
    return () => clearTimeout(timer);
  }, [text, isUnverified]);

  return { ids, state, loadMore };
}
