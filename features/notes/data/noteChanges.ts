/** Saves and deletes notes on the server through the outbox. */
import { uploadPhoto } from '@/features/media/data/photoChange';
import { type CallResult, success } from '@/src/core/callResult';
import { put, select } from '@/src/core/sagas/effects';
import type { Saga } from '@/src/core/sagas/watch';
import type { FragmentOf, ResultOf } from '@/src/services/graphql';
import * as app from '@/src/state/app';
import { wish } from '@/src/state/changes';
import * as outbox from '@/src/state/outbox';
import { mapPictures, type NoteTemplate, picturesOf, readTemplate } from './noteContent';
import { actions, type Note, type WrittenNote } from './notes';
import { DELETE_NOTE, type NOTE, SAVE_NOTE } from './notes.graphql';

/** A change to a note: its new content (`template`), or null to delete the note. */
type NoteChange = Partial<Pick<WrittenNote, 'docParentId' | 'changedFrom' | 'editorId'>> & {
  noteId: string;
  template: NoteTemplate | null;
};
type Answer = ResultOf<typeof SAVE_NOTE> | ResultOf<typeof DELETE_NOTE>;

export const toNote = ({ clientId, docId, docParentId, updateDate, pages }: FragmentOf<typeof NOTE>): Note => ({
  noteId: clientId,
  docId,
  docParentId,
  updateDate,
  template: readTemplate(pages[0]?.data),
});

/** Uploads a note's local images and inserts their URLs. Omits images that the server rejects, so the text is saved. */
function* uploadPictures(template: NoteTemplate): Saga<CallResult<NoteTemplate>> {
  const urls = new Map<string, string>();
  for (const uri of picturesOf(template)) {
    const stored = /^https?:/.test(uri) ? success(uri) : yield* uploadPhoto(uri);
    if (stored.ok) urls.set(uri, stored.data);
    else if (stored.retry) return stored;
  }
  return success(mapPictures(template, (uri) => urls.get(uri)));
}

export const noteChange = wish<NoteChange, Answer>('note', {
  about: ({ noteId }) => noteId,
  *send({ noteId, docParentId, changedFrom, editorId, template }, call) {
    if (!template) return yield* call(DELETE_NOTE, { clientId: noteId });
    const ready = yield* uploadPictures(template);
    if (!ready.ok) return ready;
    const deviceId = `${yield* select(outbox.selectors.sender)}-${editorId}`;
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
    const isComplete = picturesOf(saved.template).length >= picturesOf(template).length;
    yield* put(actions.noteSaved(noteId, isComplete ? template : saved.template, saved));
    if (!isComplete) {
      // A rejected image stays in the note on this device. The next save tries to upload it again.
      yield* put(actions.noteRefused(saved.noteId, true));
      yield* put(app.actions.requestSetBannerConfig({ type: 'error', text: 'upload_failed' }));
    }
    if (saved.noteId === noteId) return;
    yield* put(actions.requestNotesIds());
    yield* put(app.actions.requestSetBannerConfig({ type: 'info', text: 'note_changed_twice' }));
  },
  *refused({ noteId, template }) {
    yield* put(template ? actions.noteRefused(noteId) : actions.requestNotesIds());
  },
});
