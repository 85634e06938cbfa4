import { useRef, useState } from 'react';
import { imagePickerOptions } from '@/features/media/data/imagePickerOptions';
import { persistPhoto } from '@/features/media/data/persistPhoto';
import type { PickedFile } from '@/platform/media/pickers.types';

/** Lets the user take or pick an image. Works offline: the image is kept on the device until the note is saved. */
export function usePictureChoice() {
  const [isOpen, setOpen] = useState(false);
  const answer = useRef((_address?: string) => {});
  function close(localUri?: string) {
    setOpen(false);
    answer.current(localUri);
  }
  return {
    /** Resolves to the image's local URI, or undefined if the user cancels. */
    choosePicture() {
      setOpen(true);
      return new Promise<string | undefined>((done) => {
        answer.current = done;
      });
    },
    /** Props for the `Camera` component. */
    camera: {
      isOpen,
      onClose: () => close(),
      onComplete: async ([shot]: readonly PickedFile[]) =>
        close(shot && (await persistPhoto(shot, imagePickerOptions.ARTICLE_EDITOR))),
    },
  };
}
