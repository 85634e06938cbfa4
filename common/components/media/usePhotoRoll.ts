import { useEffect, useRef, useState } from 'react';
import { photoRoll } from '@/platform/media/photoRoll';
import type { RollPhoto } from '@/platform/media/photoRoll.types';

const PAGE = 20;

/** The newest pictures of the device, page by page. */
export function usePhotoRoll() {
  const [photos, setPhotos] = useState<readonly RollPhoto[]>([]);
  /** `after` is missing at the end. */
  const progress = useRef<{ after?: string; isOver: boolean; isLoading: boolean }>({ isOver: false, isLoading: false });
  const isGone = useRef(false);

  async function loadMore() {
    const { after, isOver, isLoading } = progress.current;
    if (isOver || isLoading) return;
    progress.current.isLoading = true;
    const page = await photoRoll.read(PAGE, after).catch((error: unknown) => {
      console.warn('the photo roll cannot be read:', error);
      return { photos: [], next: undefined };
    });
    progress.current = { after: page.next, isOver: page.next === undefined, isLoading: false };
    if (!isGone.current) setPhotos((held) => [...held, ...page.photos]);
  }

  const [begin] = useState(() => loadMore);
  useEffect(() => {
    isGone.current = false;
    void begin();
    return () => {
      isGone.current = true;
    };
  }, [begin]);
  return { photos, loadMore };
}
