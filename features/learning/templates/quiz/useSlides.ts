import { useState } from 'react';
import { usePageLook } from '@/common/components/player/PageSlot';
import type { PageTemplateProps } from '@/common/components/player/pageTemplate';

/** Steps through a game's start screen and questions. Until the game is done, swiping to another page is disabled. */
export function useSlides(
  { onNext, subPageIndex }: Pick<PageTemplateProps, 'onNext' | 'subPageIndex'>,
  questions: number,
  isPlain: boolean,
) {
  const [slide, setSlide] = useState(0);
  const [isDone, setDone] = useState(false);
  usePageLook({ header: slide > 0 && isPlain ? 0 : 1, footer: 1, hidesFooter: true, isLocked: !isDone });
  function advance(from: number) {
    if (from < questions) return setSlide(from + 1);
    setDone(true);
    // Turn to the next page, unless the user has already left this page (`subPageIndex` is then -1).
    if (subPageIndex !== -1) onNext();
  }
  return { slide, isDone, advance };
}
