import { type ComponentProps, useEffect, useState } from 'react';
import { lazily } from '@/common/components/page/lazily';
import { FullScreenModal } from '@/common/components/media/FullScreenModal';
import { useIsScreenFocused } from '@/common/components/hooks/useIsScreenFocused';
import type Carousel from './MediaCarousel';
import { useEdits } from './useEdits';

const MediaCarousel = lazily<ComponentProps<typeof Carousel> & { onPressBack: () => void }>(
  () => import('./MediaCarousel'),
  { isPart: true },
);

/** A conversation's full-screen media viewer. Render `viewer`, and open it with `setImageFull(messageId)`. */
export function useImageFull(conversationId: string, { inverted = false } = {}) {
  const [openedId, setImageFull] = useState<string | null>(null);
  // Preload the viewer, so that the first press opens it at once.
  useEffect(() => void MediaCarousel.preload(), []);
  const editing = useEdits(() => setImageFull(null));

  // The viewer closes while the user looks at an item's details: reopen it when the user comes back.
  const isScreenFocused = useIsScreenFocused();
  const [leftId, setLeft] = useState<string>();
  const [isAway, setIsAway] = useState(false);
  if (leftId !== undefined && isAway === isScreenFocused) {
    setIsAway(!isScreenFocused);
    if (isScreenFocused) {
      setLeft(undefined);
      setImageFull(leftId);
    }
  }
  const viewer = openedId !== null && (
    <FullScreenModal onClose={() => void editing.onClose()} onBlur={editing.discard}>
      <MediaCarousel
        {...{ conversationId, openedId, inverted }}
        {...editing}
        onDetails={setLeft}
        onPressBack={() => setImageFull(null)}
      />
    </FullScreenModal>
  );
  return { setImageFull, viewer };
}
