import { type Ref, useRef } from 'react';
import { lazily } from '../page/lazily';
import { FullScreenModal } from './FullScreenModal';

export type ImageEditorProps = {
  source: { uri?: string | null };
  /** Called when the editor closes without an edited image. */
  onClose: () => void;
  /** Called with the edited image as a data URI. */
  onEdited: (picture: string) => void;
};

/** `leave` closes the editor. If the user may have edited the image, it asks for confirmation first. */
export type PhotoEditorHandle = { leave: () => void };

const PhotoEditor = lazily<ImageEditorProps & { ref?: Ref<PhotoEditorHandle>; onLoadFailure: () => void }>(
  () => import('./PhotoEditor'),
  { isPart: true },
);

/** A modal in which the user crops, rotates, draws on and adds text to an image. */
export function ImageEditor(props: ImageEditorProps) {
  const editor = useRef<PhotoEditorHandle>(null);
  return (
    <FullScreenModal onClose={() => (editor.current ? editor.current.leave() : props.onClose())} onBlur={props.onClose}>
      <PhotoEditor ref={editor} {...props} onLoadFailure={props.onClose} />
    </FullScreenModal>
  );
}
