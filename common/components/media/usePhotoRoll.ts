import { useEffect, useRef, useState } from 'react';
import { photoRoll } from '@/platform/media/photoRoll';
import type { RollPhoto } from '@/platform/media/photoRoll.types';

const PAGE_SIZE = 20;

/** Loads the device's photos page by page, newest first. */
export function usePhotoRoll() {
  const [photos, setPhotos] = useState<readonly RollPhoto[]>([]);
  /** `after` is the cursor for loading the next page. */
  const progress = useRef<{ after?: string; isOver: boolean; isLoading: boolean }>({ isOver: false, isLoading: false });
  const isUnmounted = useRef(false);

  async function loadMore() {
    const { after, isOver, isLoading } = progress.current;
    if (isOver || isLoading) return;
    progress.current.isLoading = true;
    const page = await photoRoll.read(PAGE_SIZE, after).catch((error: unknown) => {
      console.warn('the photo roll cannot be read:', error);
      return { photos: [], next: undefined };
    });
    progress.current = { after: page.next, isOver: page.next === undefined, isLoading: false };
    if (!isUnmounted.current) setPhotos((held) => [...held, ...page.photos]);
  }

  const [begin] = useState(() => loadMore);
  useEffect(() => {
    isUnmounted.current = false;
    void begin();
    return () => {
      isUnmounted.current = true;
    };
  }, [begin]);
  return { photos, loadMore };
}
