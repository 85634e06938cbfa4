import type { UploadedMedia } from '@/features/media/data/uploadedMedia';
import type { PickedFile } from '@/platform/media/pickers.types';
import * as app from '@/src/state/app';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import { actions, selectors } from '../../data/conversations';
import { addToDraftRequest } from '../../data/DraftSagas';
import type { Media } from '../../data/types';

const NONE: readonly UploadedMedia[] = [];

/** Converts a picked file into a message's `Media`. */
export function toMedia({ uri, fileName, name, size, fileSize, width, height, mime, type }: UploadedMedia): Media {
  const kind = type === 'file' ? 'file' : mime?.startsWith('video') ? 'video' : 'image';
  return {
    type: kind,
    url: uri,
    name: fileName ?? name,
    size: (size ?? fileSize)?.toString(),
    mime,
    dimensions: width && height ? { width, height } : undefined,
  };
}

/** The images, videos and files attached to the conversation's draft. */
export function useDraftMedia(conversationId: string) {
  const dispatch = useAppDispatch();
  const draft = useSelect(selectors.draft, conversationId);
  const pictures = (draft?.draftPictures ?? NONE) as readonly UploadedMedia[];
  const files = (draft?.draftFiles ?? NONE) as readonly UploadedMedia[];
  const forPictures = useSelect(app.selectors.request, addToDraftRequest(conversationId, 'draftPictures'));
  const forFiles = useSelect(app.selectors.request, addToDraftRequest(conversationId, 'draftFiles'));
  const isAddingPictures = forPictures.started && !forPictures.done;
  return {
    pictures,
    files,
    /** True while picked files are still being added. */
    isAdding: isAddingPictures || (forFiles.started && !forFiles.done),
    isAddingPictures,
    pickPictures: () => dispatch(actions.pickForDraft(conversationId, 'draftPictures')),
    addPictures: (taken: readonly PickedFile[]) => dispatch(actions.addToDraft(conversationId, 'draftPictures', taken)),
    replacePicture: (picture: UploadedMedia, edited: string) =>
      dispatch(actions.replaceInDraft(conversationId, picture.uri, edited)),
    removePicture: (picture: UploadedMedia) =>
      dispatch(
        actions.updatePicturesDraft(
          pictures.filter((each) => each !== picture),
          conversationId,
        ),
      ),
    removeFile: (file: UploadedMedia) =>
      dispatch(
        actions.updateFilesDraft(
          files.filter((each) => each !== file),
          conversationId,
        ),
      ),
    clear() {
      if (pictures.length > 0) dispatch(actions.updatePicturesDraft(NONE, conversationId));
      if (files.length > 0) dispatch(actions.updateFilesDraft(NONE, conversationId));
    },
  };
}

export type DraftMedia = ReturnType<typeof useDraftMedia>;
