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

/**
 * Opens the pictures and films of a conversation over the whole screen. `setImageFull` takes the id of a media, which is its
 * message's, or "12_index0" for an item of a gallery; null closes. Draw `viewer` anywhere in the screen.
 * `inverted` puts the newest page on the left, as in a grid of tiles.
 */
export function useImageFull(conversationId: string, { inverted = false } = {}) {
  const [openedId, setImageFull] = useState<string | null>(null);
  // The first press need not wait for the code.
  useEffect(() => void MediaCarousel.preload(), []);
  const editing = useEdits(() => setImageFull(null));

  // Whoever looks at a picture's details comes back to the picture.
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
    <FullScreenModal onClose={() => void editing.onClose()}>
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
