import { useEffect, useRef } from 'react';
import { useLocalize, useSelect, useSend } from '@/common/components/connected';
import { showImagePicker } from '@/features/media/data/pickMedia';
import type { UploadedMedia } from '@/features/media/data/uploadedMedia';
import { Tracker } from '@/src/services/telemetry/Tracker';
import { actions, selectors } from '../data/conversations';
import type { Media } from '../data/types';

const NONE: readonly UploadedMedia[] = [];

/** What a message says of a picked picture. */
export const toMedia = ({ uri, fileName, name, size, fileSize, width, height, mime }: UploadedMedia): Media => ({
  type: 'image',
  url: uri,
  name: fileName ?? name,
  size: (size ?? fileSize)?.toString(),
  mime,
  dimensions: width && height ? { width, height } : undefined,
});

/** The pictures that go with the next message. They are part of the conversation's draft, as its text is. */
export function usePictures(conversationId: string) {
  const t = useLocalize();
  const send = useSend();
  const pictures = (useSelect(selectors.draft, conversationId)?.draftPictures ?? NONE) as readonly UploadedMedia[];
  const isGone = useRef(false);
  useEffect(() => {
    isGone.current = false;
    return () => {
      isGone.current = true;
    };
  }, []);

  const keep = (kept: readonly UploadedMedia[]) => send(actions.updatePicturesDraft(kept, conversationId));
  /** One that is chosen again is there already. */
  const add = (picked: readonly UploadedMedia[]) => keep([...new Map([...pictures, ...picked].map((picture) => [picture.uri, picture])).values()]);
  return {
    pictures,
    async pick() {
      Tracker.chat.click('picture');
      const picked = await showImagePicker({ multiple: true }, 'launchImageLibrary', t);
      // The user has left, or somebody else has signed in.
      if (picked.ok && !isGone.current) add(picked.data);
    },
    remove: (picture: UploadedMedia) => keep(pictures.filter((each) => each !== picture)),
    clear: () => pictures.length > 0 && keep(NONE),
  };
}
