import { lazily } from '../lazily';
import { FullScreenModal } from './FullScreenModal';

export type ImageEditorProps = {
  source: { uri?: string | null };
  /** The user has left without a change. */
  onClose: () => void;
  /** Gets the new picture as an address that holds it. */
  onEdited: (picture: string) => void;
};

const PhotoEditor = lazily(() => import('./PhotoEditor'), { isPart: true });

/** Lets the user crop, turn, draw on and write on a picture. */
export const ImageEditor = (props: ImageEditorProps) => (
  <FullScreenModal onClose={props.onClose}>
    <PhotoEditor {...props} />
  </FullScreenModal>
);
