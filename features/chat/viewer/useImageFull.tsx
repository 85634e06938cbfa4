import { useEffect, useState } from 'react';
import { useLocalize } from '@/common/components/connected';
import { isDiscarded } from '@/common/components/isDiscarded';
import { lazily } from '@/common/components/lazily';
import { FullScreenModal } from '@/common/components/media/FullScreenModal';
import { useIsInFront } from '@/common/components/useIsInFront';
import { without } from '@/src/core/objects';
import type { Edits } from './MediaCarousel';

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

  // Whoever looks at a picture's details comes back to the picture.
  const isInFront = useIsInFront();
  const [leftId, setLeft] = useState<string>();
  const [isAway, setIsAway] = useState(false);
  if (leftId !== undefined && isAway === isInFront) {
    setIsAway(!isInFront);
    if (isInFront) {
      setLeft(undefined);
      setImageFull(leftId);
    }
  }
  const viewer = openedId !== null && <Viewer {...{ conversationId, openedId }} onClose={close} onDetails={setLeft} />;
  return { setImageFull, viewer };
}

type ViewerProps = { conversationId: string; openedId: string; onClose: () => void; onDetails: (id: string) => void };

/** Whoever has changed a picture and not sent it is asked before it is lost. */
function Viewer({ conversationId, openedId, onClose, onDetails }: ViewerProps) {
  const t = useLocalize();
  const [edits, setEdits] = useState<Edits>({});
  async function leave(sentId = '') {
    const unsent = without(edits, sentId);
    setEdits(unsent);
    const isLeaving = Object.keys(unsent).length === 0 || (await isDiscarded(t, 'photo_discard'));
    if (isLeaving) onClose();
    return isLeaving;
  }
  return (
    <FullScreenModal onClose={() => void leave()}>
      <MediaCarousel {...{ conversationId, openedId, edits, onDetails }} onEdited={(id, picture) => setEdits({ ...edits, [id]: picture })} onClose={leave} />
    </FullScreenModal>
  );
}
