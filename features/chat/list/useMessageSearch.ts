import { useDeferredValue, useEffect, useEffectEvent, useState } from 'react';
import { useSelect, useSend } from '@/common/components/connected';
import { actions, createSearchMessagesIdsSelector, selectors } from '../data/conversations';
import { SEARCH_PAGE } from '../data/messageSearch';

/** With fewer hits than this on the device the back end is asked without being told to. */
const ENOUGH = 25;
/** Milliseconds without a keystroke before that happens. */
const TYPING_PAUSE = 400;
const NOTHING: readonly string[] = [];

/** The messages that hold a text: at once those on the device, then page by page what the back end finds. */
export function useMessageSearch(search: string) {
  const send = useSend();
  const [selectIds] = useState(createSearchMessagesIdsSelector);
  const ids = useSelect(selectIds, useDeferredValue(search)) ?? NOTHING;
  const state = useSelect(selectors.isLoadingSearch);
  /** What the back end was asked last. Its end mark counts for this text, and for every longer one that holds it. */
  const [asked, setAsked] = useState<{ text: string; pages: number }>();

  const text = search.trim();
  const isAsked = asked?.text === text;
  const isLoading = isAsked && state === true;
  const isComplete = asked !== undefined && state === -1 && text.toLowerCase().includes(asked.text.toLowerCase());

  function loadMore() {
    const pages = isAsked ? asked.pages : 0;
    setAsked({ text, pages: pages + 1 });
    send(actions.requestSearchMessages(text, SEARCH_PAGE * pages));
  }
  const begin = useEffectEvent(() => {
    if (!isAsked && !isComplete && ids.length < ENOUGH) loadMore();
  });
  useEffect(() => {
    const timer = setTimeout(() => begin(), TYPING_PAUSE);
    return () => clearTimeout(timer);
  }, [text]);

  return { ids, isLoading, isComplete, loadMore };
}
