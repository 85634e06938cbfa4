import { useSelect, useAppDispatch } from '@/common/components/connected';
import type { UploadedMedia } from '@/features/media/data/uploadedMedia';
import * as app from '@/src/state/app';
import { actions, selectors } from '../../data/conversations';
import { addingTo } from '../../data/DraftSagas';
import type { Media } from '../../data/types';

const NONE: readonly UploadedMedia[] = [];

/** What a message says of a picked file. */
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

/** The pictures, films and documents that go with the next message. They are part of the conversation's draft, as its text is. */
export function useDraftMedia(conversationId: string) {
  const dispatch = useAppDispatch();
  const draft = useSelect(selectors.draft, conversationId);
  const pictures = (draft?.draftPictures ?? NONE) as readonly UploadedMedia[];
  const files = (draft?.draftFiles ?? NONE) as readonly UploadedMedia[];
  const { started, done } = useSelect(app.selectors.request, addingTo(conversationId));
  return {
    pictures,
    files,
    /** Some of what has been picked is not here yet. */
    isAdding: started && !done,
    pickPictures: () => dispatch(actions.pickForDraft(conversationId, 'draftPictures')),
    addPictures: (taken: readonly UploadedMedia[]) =>
      dispatch(actions.addToDraft(conversationId, 'draftPictures', taken)),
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
