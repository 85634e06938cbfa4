/** How a note reaches the back end. */
import { uploadFile } from '@/features/media/data/uploadMedia';
import { type CallResult, success } from '@/src/core/callResult';
import { put, select } from '@/src/core/sagas/effects';
import type { Saga } from '@/src/core/sagas/watch';
import type { FragmentOf, ResultOf } from '@/src/services/graphql';
import { isRefusal } from '@/src/services/graphqlClient';
import * as app from '@/src/state/app';
import { wish } from '@/src/state/changes';
import * as outbox from '@/src/state/outbox';
import { mapPictures, type NoteTemplate, picturesOf, readTemplate } from './noteContent';
import { actions, type Note, selectors } from './notes';
import { DELETE_NOTE, type NOTE, SAVE_NOTE } from './notes.graphql';

/** The note as it should be; without a template there should be none. */
type NoteWish = { noteId: string; docParentId?: string | null; changedFrom?: string; template: NoteTemplate | null };
type Answer = ResultOf<typeof SAVE_NOTE> | ResultOf<typeof DELETE_NOTE>;

export const toNote = ({ clientId, docId, docParentId, updateDate, pages }: FragmentOf<typeof NOTE>): Note => ({
  noteId: clientId,
  docId,
  docParentId,
  updateDate,
  template: readTemplate(pages[0]?.data),
});

/** Uploads a local picture and remembers its URL. The user is told when it can never be uploaded. */
export function* uploadPicture(uri: string): Saga<CallResult<string>> {
  const stored = yield* uploadFile({ media: { uri, mime: 'image/jpeg', name: 'image.jpg' } });
  if (stored.ok) yield* put(actions.pictureStored(uri, stored.data));
  else if (isRefusal(stored.error))
    yield* put(app.actions.requestSetBannerConfig({ type: 'error', text: 'upload_failed' }));
  return stored;
}

/** Uploads the pictures that exist only on the device. One that can never be uploaded is left out, so that the text does not wait for it. */
function* storePictures(template: NoteTemplate): Saga<CallResult<NoteTemplate>> {
  for (const address of picturesOf(template)) {
    if (/^https?:/.test(address) || (yield* select(selectors.storedPictures))[address]) continue;
    const stored = yield* uploadPicture(address);
    if (!stored.ok && !isRefusal(stored.error)) return stored;
  }
  const known = yield* select(selectors.storedPictures);
  return success(mapPictures(template, (address) => (/^https?:/.test(address) ? address : known[address])));
}

export const noteChange = wish<NoteWish, Answer>('note', {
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
