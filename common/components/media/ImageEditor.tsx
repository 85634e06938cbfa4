import { type Ref, useRef } from 'react';
import { lazily } from '../page/lazily';
import { FullScreenModal } from './FullScreenModal';

export type ImageEditorProps = {
  source: { uri?: string | null };
  /** The user has left without a change. */
  onClose: () => void;
  /** Gets the new picture as an address that holds it. */
  onEdited: (picture: string) => void;
};

/** `leave`: what the back button does, which asks first once there may be something to lose. */
export type PhotoEditorHandle = { leave: () => void };

const PhotoEditor = lazily<ImageEditorProps & { ref?: Ref<PhotoEditorHandle>; onLoadFailure: () => void }>(
  () => import('./PhotoEditor'),
  { isPart: true },
);

/** Lets the user crop, turn, draw on and write on a picture. */
export function ImageEditor(props: ImageEditorProps) {
  const editor = useRef<PhotoEditorHandle>(null);
  return (
    <FullScreenModal onClose={() => (editor.current ? editor.current.leave() : props.onClose())}>
      <PhotoEditor ref={editor} {...props} onLoadFailure={props.onClose} />
    </FullScreenModal>
  );
}
