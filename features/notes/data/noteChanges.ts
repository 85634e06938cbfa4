/** Saves and deletes notes on the server through the outbox. */
import { uploadFile } from '@/features/media/data/uploadMedia';
import { type CallResult, success } from '@/src/core/callResult';
import { put, select } from '@/src/core/sagas/effects';
import type { Saga } from '@/src/core/sagas/watch';
import type { FragmentOf, ResultOf } from '@/src/services/graphql';
import { isRejection } from '@/src/services/graphqlClient';
import * as app from '@/src/state/app';
import { wish } from '@/src/state/changes';
import * as outbox from '@/src/state/outbox';
import { mapPictures, type NoteTemplate, picturesOf, readTemplate } from './noteContent';
import { actions, type Note, selectors } from './notes';
import { DELETE_NOTE, type NOTE, SAVE_NOTE } from './notes.graphql';

/** A change to a note: its new content (`template`), or null to delete the note. */
type NoteChange = { noteId: string; docParentId?: string | null; changedFrom?: string; template: NoteTemplate | null };
type Answer = ResultOf<typeof SAVE_NOTE> | ResultOf<typeof DELETE_NOTE>;

export const toNote = ({ clientId, docId, docParentId, updateDate, pages }: FragmentOf<typeof NOTE>): Note => ({
  noteId: clientId,
  docId,
  docParentId,
  updateDate,
  template: readTemplate(pages[0]?.data),
});

/** Uploads a local image and records its URL. Shows an error banner if the upload fails permanently. */
export function* uploadPicture(uri: string): Saga<CallResult<string>> {
  const stored = yield* uploadFile({ media: { uri, mime: 'image/jpeg', name: 'image.jpg' } });
  if (stored.ok) yield* put(actions.pictureStored(uri, stored.data));
  else if (isRejection(stored.error))
    yield* put(app.actions.requestSetBannerConfig({ type: 'error', text: 'upload_failed' }));
  return stored;
}

/** Uploads a note's local images. An image that fails permanently is dropped, so that it does not block the text. */
function* storePictures(template: NoteTemplate): Saga<CallResult<NoteTemplate>> {
  for (const fileUri of picturesOf(template)) {
    if (/^https?:/.test(fileUri) || (yield* select(selectors.storedPictures))[fileUri]) continue;
    const stored = yield* uploadPicture(fileUri);
    if (!stored.ok && !isRejection(stored.error)) return stored;
  }
  const known = yield* select(selectors.storedPictures);
  return success(mapPictures(template, (fileUri) => (/^https?:/.test(fileUri) ? fileUri : known[fileUri])));
}

export const noteChange = wish<NoteChange, Answer>('note', {
  about: ({ noteId }) => noteId,
  *send({ noteId, docParentId, changedFrom, template }, call) {
    if (!template) return yield* call(DELETE_NOTE, { clientId: noteId });
    const ready = yield* storePictures(template);
    if (!ready.ok) return ready;
    const deviceId = yield* select(outbox.selectors.sender);
    return yield* call(SAVE_NOTE, {
      clientId: noteId,
      deviceId,
      docParentId,
      changedFrom,
      data: JSON.stringify(ready.data),
    });
  },
  *accepted({ noteId, template }, { me: { note } }) {
    if (!template || !('save' in note)) return;
    const saved = toNote(note.save);
    yield* put(actions.noteSaved(noteId, template, saved));
    if (saved.noteId === noteId) return;
    yield* put(actions.requestNotesIds());
    yield* put(app.actions.requestSetBannerConfig({ type: 'info', text: 'note_changed_twice' }));
  },
  *refused({ noteId, template }) {
    yield* put(template ? actions.noteRefused(noteId) : actions.requestNotesIds());
  },
});
