import { useEffect, useState } from 'react';
import { FullScreenModal } from '@/common/components/media/FullScreenModal';
import { lazily } from '@/common/components/lazily';

const MediaCarousel = lazily(() => import('./MediaCarousel'), { isPart: true });

/**
 * Opens the pictures and films of a conversation over the whole screen. `setImageFull` takes the id of a media, which is its
 * message's, or "12_index0" for an item of a gallery; null closes. Draw `viewer` anywhere in the screen.
 */
export function useImageFull(conversationId: string) {
  const [openedId, setImageFull] = useState<string | null>(null);
  // The first press need not wait for the code.
  useEffect(() => void MediaCarousel.preload(), []);
  const close = () => setImageFull(null);
  const viewer = openedId !== null && (
    <FullScreenModal onClose={close}>
      <MediaCarousel conversationId={conversationId} openedId={openedId} onClose={close} />
    </FullScreenModal>
  );
  return { setImageFull, viewer };
}
