import { compareObjects } from '@/src/core/objects';
import { all, put, select } from '@/src/core/sagas/effects';
import { withRequest } from '@/src/core/sagas/requests';
import { every, latest, type Saga, watch } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import { receivedLength } from '@/src/services/normalizeResponse';
import * as app from '@/src/state/app';
import { pendingChangesSince, save } from '@/src/state/changes';
import * as network from '@/src/state/network';
import { noteChange, toNote } from './noteChanges';
import { actions, LOADING_NOTES, selectors, type WrittenNote } from './notes';
import { GET_NOTES } from './notes.graphql';

type Request<Name extends keyof typeof actions> = ReturnType<(typeof actions)[Name]>;

const PAGE_SIZE = 30;

/** Saves a note, or deletes a new one that the user has emptied again. */
function* saveNote(note: WrittenNote, isNew = !note.docId): Saga {
  const { noteId, docParentId, changedFrom, editorId, template } = note;
  const { header, content } = template.data;
  if (isNew && !header && content?.length === 0) yield* put(actions.handleNoteStatus(noteId, 'DELETED'));
  else yield* save(noteChange, { noteId, docParentId, changedFrom, editorId, template });
}

export class NotesSagas {
  static requestNotesIds = withRequest<Request<'requestNotesIds'>>(
    LOADING_NOTES,
    {},
    function* ({ payload: { isNext } }) {
      const since = Date.now();
      const below = isNext ? yield* select(selectors.reached) : null;
      const result = yield* AuthService.getService().query(GET_NOTES, { lowerThanNoteId: below, limit: PAGE_SIZE });
      if (!result.ok) return result;
      const { notes } = result.data.me;
      const changed = Object.keys(yield* pendingChangesSince(noteChange, since));
      yield* put(actions.addNotes(notes.map(toNote), below, receivedLength(notes) === 0, changed));
      return result;
    },
  );

  static *requestNotes({ payload: { notesIds } }: Request<'requestNotes'>): Saga {
    const held = yield* all(notesIds.map((noteId) => select(selectors.note, noteId)));
    const noteIds = held.flatMap((note) => note?.docId ?? []);
    if (noteIds.length === 0 || !(yield* select(network.selectors.isConnected))) return;
    const since = Date.now();
    const result = yield* AuthService.getService().query(GET_NOTES, { noteIds });
    if (!result.ok) return;
    const changed = yield* pendingChangesSince(noteChange, since);
    for (const note of result.data.me.notes.map(toNote)) if (!changed[note.noteId]) yield* put(actions.addNote(note));
  }

  static *handleNoteStatus({ payload: { noteId, status } }: Request<'handleNoteStatus'>): Saga {
    yield* put(actions.handleNotes(noteId, status));
    yield* save(noteChange, { noteId, template: null });
  }

  static *requestSaveCurrentEditing(): Saga {
    const { noteId, isNew } = yield* select(selectors.currentEditing);
    const note = (yield* select(selectors.written))[noteId ?? ''];
    if (note) yield* saveNote(note, isNew);
  }

  /** Saves edits that were left unsaved when the app closed or another note was opened. */
  static *saveUnsavedEdits(): Saga {
    const waiting = yield* pendingChangesSince(noteChange, Date.now());
    const notes = Object.values(yield* select(selectors.written));
    for (const note of notes)
      if (!note.isRefused && !compareObjects(note.template, waiting[note.noteId]?.template)) yield* saveNote(note);
  }

  static *loop(): Saga {
    yield* watch(
      latest(actions.requestNotesIds, NotesSagas.requestNotesIds),
      latest(actions.requestNotes, NotesSagas.requestNotes),
      every(actions.handleNoteStatus, NotesSagas.handleNoteStatus),
      every(actions.requestSaveCurrentEditing, NotesSagas.requestSaveCurrentEditing),
      every(
        [app.actions.startApp, actions.startNew, actions.startByParentDocId, actions.startByExistingNote],
        NotesSagas.saveUnsavedEdits,
      ),
    );
  }
}
