import { useState } from 'react';
import { usePageLook } from '@/common/components/player/PageSlot';
import type { PageTemplateProps } from '@/common/components/player/pageTemplate';

/**
 * A game page: its cover, then its questions, one after the other. It holds the player until the last one is done, then turns
 * the page. `goOn` names the slide that is done: pressed twice, it leaves no further one out. `isPlain` says that the question on
 * show has no picture below the player's header.
 */
export function useSlides(
  { onNext, subPageIndex }: Pick<PageTemplateProps, 'onNext' | 'subPageIndex'>,
  questions: number,
  isPlain: boolean,
) {
  const [slide, setSlide] = useState(0);
  const [isDone, setDone] = useState(false);
  usePageLook({ header: slide > 0 && isPlain ? 0 : 1, footer: 1, hidesFooter: true, isLocked: !isDone });
  function goOn(from: number) {
    if (from < questions) return setSlide(from + 1);
    setDone(true);
    // Whoever has gone back meanwhile is not pulled forward.
    if (subPageIndex !== -1) onNext();
  }
  return { slide, isDone, goOn };
}
