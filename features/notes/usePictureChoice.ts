import { useRef, useState } from 'react';
import type { UploadedMedia } from '@/features/media/data/uploadedMedia';
import { keepShot } from './data/keepShot';

/** Lets the user take a picture, or choose one. It lies on the device until the note is stored: no network is needed. */
export function usePictureChoice() {
  const [isOpen, setOpen] = useState(false);
  const answer = useRef((_address?: string) => {});
  function close(address?: string) {
    setOpen(false);
    answer.current(address);
  }
  return {
    /** Ends with the picture's address on the device, or with nothing. */
    choosePicture() {
      setOpen(true);
      return new Promise<string | undefined>((done) => {
        answer.current = done;
      });
    },
    /** For the `Camera`. */
    camera: {
      isOpen,
      onClose: () => close(),
      onComplete: async ([shot]: readonly UploadedMedia[]) => close(shot && (await keepShot(shot))),
    },
  };
}
