import { createSelector } from 'reselect';
import type { CallResult } from '@/src/core/callResult';
import { compareObjects, filterObjectByKey, without } from '@/src/core/objects';
import { action, createReducer } from '@/src/core/slice';
import { type ArticleBlock, createTemplate, mapPictures, type NoteHeader, type NoteTemplate } from './noteContent';

export type Note = {
  /** Chosen on the device that it was begun on: it names the note for good, also before the back end knows it. */
  noteId: string;
  /** The back end's own, which grows from one note to the next; nothing until it has the note. */
  docId?: string;
  /** The document that it is about. */
  docParentId?: string | null;
  template: NoteTemplate;
  updateDate: string;
};

/** A note with words that the back end does not have yet. */
export type WrittenNote = Note & {
  /** When the text that these words began with was changed, as the back end says it: another device may have changed it since. */
  changedFrom?: string;
  startedAt: number;
  /** The back end did not take it. It stays here until it is changed. */
  isRefused?: boolean;
};

/** What the signed-in user writes down for themselves. */
export type NotesState = {
  /** As the back end has them. The newest are there at the next start. */
  byId: Readonly<Record<string, Note>>;
  /** As they were written here, from the first letter until the back end has it. Stored with every change. */
  written: Readonly<Record<string, WrittenNote>>;
  /** Down to which of the back end's ids the list was loaded in this run. */
  reached: string | null;
  isFullLoaded: boolean;
  /** The note in the editor. */
  currentEditing: {
    openedBy: string | null;
    noteId: string | null;
    /** It was begun here, and counts for nothing without a word. */
    isNew?: boolean;
    docParentId: string | null;
    changedFrom?: string;
    template: NoteTemplate;
  };
  /** Where the back end keeps pictures that were taken here, by their address on the device. */
  storedPictures: Readonly<Record<string, string>>;
};

const NOTHING_OPEN = { openedBy: null, noteId: null, docParentId: null, template: createTemplate() };
export const initialState: NotesState = {
  byId: {},
  written: {},
  reached: null,
  isFullLoaded: false,
  currentEditing: NOTHING_OPEN,
  storedPictures: {},
};

/** The request by which the list sees how its load went. */
export const LOADING_NOTES = 'load notes';

const newId = () => `${Date.now().toString(36)}${Math.random().toString(36).slice(2, 8)}`;

export const actions = {
  /** Asks for the newest notes, or with `isNext` for those below the last ones that came. */
  requestNotesIds: action('request notes', (isNext: boolean = false) => ({ isNext })),
  /** A page of the list. `changed` names notes that the answer knows less of than this device. */
  addNotes: action(
    'add notes',
    (notes: readonly Note[], below: string | null, isFullLoaded: boolean, changed: readonly string[]) => ({
      notes,
      below,
      isFullLoaded,
      changed,
    }),
  ),
  /** Reloads single notes, which another device may have changed. */
  requestNotes: action('request notes by id', (notesIds: readonly string[]) => ({ notesIds })),
  addNote: action('add note', (note: Note) => note),
  handleNoteStatus: action('request note status', (noteId: string, status: 'DELETED') => ({ noteId, status })),
  handleNotes: action('note status', (noteId: string, status: 'DELETED') => ({ noteId, status })),
  /** `openedBy` names the editor that will show the note. */
  startNew: action('start new note', (openedBy: string) => ({ openedBy, noteId: newId() })),
  startByParentDocId: action('start note about document', (openedBy: string, docParentId: string) => ({
    openedBy,
    docParentId,
    noteId: newId(),
  })),
  startByExistingNote: action('start with existing note', (openedBy: string, noteId: string) => ({ openedBy, noteId })),
  setCurrentContentEditing: action('note content', (content: readonly ArticleBlock[]) => ({
    content,
    now: Date.now(),
  })),
  setCurrentHeaderEditing: action('note header', (header: NoteHeader) => ({ header, now: Date.now() })),
  /** Hands what was written to the back end, as soon as that can be reached. */
  requestSaveCurrentEditing: action('save note'),
  /** The back end has `sent`. It is another note than the one that was sent when somebody had changed that one elsewhere. */
  noteSaved: action('note saved', (noteId: string, sent: NoteTemplate, saved: Note) => ({ noteId, sent, saved })),
  noteRefused: action('note refused', (noteId: string) => ({ noteId })),
  requestUploadPicture: action('upload note picture', (uri: string, callback: (url: CallResult<string>) => void) => ({
    uri,
    callback,
  })),
  pictureStored: action('picture of note stored', (address: string, url: string) => ({ address, url })),
};

const noteOf = ({ written, byId }: NotesState, noteId: string): Note | WrittenNote | undefined =>
  written[noteId] ?? byId[noteId];

/** Keeps what has changed in the editor. A note that was begun and is empty is none. */
function write(state: NotesState, change: Partial<NoteTemplate['data']>, now: number): NotesState {
  const { currentEditing, storedPictures } = state;
  const { noteId, docParentId, changedFrom } = currentEditing;
  const toStored = (template: NoteTemplate) => mapPictures(template, (url) => storedPictures[url] ?? url);
  const template = toStored({ ...currentEditing.template, data: { ...currentEditing.template.data, ...change } });
  if (!noteId || compareObjects(template, toStored(currentEditing.template))) return state;

  const held = noteOf(state, noteId);
  const { header, content } = template.data;
  const isNone = !held?.docId && !header && content?.length === 0;
  const startedAt = state.written[noteId]?.startedAt ?? now;
  const note: WrittenNote = {
    noteId,
    docId: held?.docId,
    docParentId,
    template,
    changedFrom,
    startedAt,
    updateDate: new Date(now).toISOString(),
  };
  return {
    ...state,
    currentEditing: { ...currentEditing, template },
    written: isNone ? without(state.written, noteId) : { ...state.written, [noteId]: note },
  };
}

export const reducer = createReducer(initialState, (on) => {
  on(actions.addNotes, (state, { notes, below, isFullLoaded, changed }) => {
    const last = notes.at(-1)?.docId;
    // Notes of this part of the list that did not come were deleted elsewhere.
    const isInPage = ({ docId }: Note) =>
      (below === null || Number(docId) < Number(below)) &&
      (isFullLoaded || (last !== undefined && Number(docId) >= Number(last)));
    const others = filterObjectByKey(
      state.byId,
      (noteId) => changed.includes(noteId) || !isInPage(state.byId[noteId]!),
    );
    const loaded = notes.filter(({ noteId }) => !changed.includes(noteId));
    const byId = { ...others, ...Object.fromEntries(loaded.map((note) => [note.noteId, note])) };
    return { ...state, byId, isFullLoaded, reached: last ?? below };
  });
  on(actions.addNote, (state, note) => ({ ...state, byId: { ...state.byId, [note.noteId]: note } }));
  on(actions.handleNotes, (state, { noteId }) => ({
    ...state,
    byId: without(state.byId, noteId),
    written: without(state.written, noteId),
  }));

  on(actions.startNew, (state, { openedBy, noteId }) => ({
    ...state,
    currentEditing: { ...NOTHING_OPEN, openedBy, noteId, isNew: true, template: createTemplate([]) },
  }));
  on(actions.startByParentDocId, (state, { openedBy, noteId, docParentId }) => ({
    ...state,
    currentEditing: { openedBy, noteId, isNew: true, docParentId, template: createTemplate([]) },
  }));
  on(actions.startByExistingNote, (state, { openedBy, noteId }) => {
    const note = noteOf(state, noteId);
    if (!note) return { ...state, currentEditing: NOTHING_OPEN };
    const changedFrom = state.written[noteId] ? state.written[noteId].changedFrom : note.updateDate;
    return {
      ...state,
      currentEditing: { openedBy, noteId, docParentId: note.docParentId ?? null, changedFrom, template: note.template },
    };
  });
  on(actions.setCurrentContentEditing, (state, { content, now }) => write(state, { content }, now));
  on(actions.setCurrentHeaderEditing, (state, { header, now }) => write(state, { header }, now));

  on(actions.noteSaved, (state, { noteId, sent, saved }) => {
    const { [noteId]: newer, ...written } = state.written;
    const hasMore = newer && !compareObjects(newer.template, sent);
    const { currentEditing } = state;
    const goesOn = { noteId: saved.noteId, changedFrom: saved.updateDate };
    return {
      ...state,
      byId: { ...state.byId, [saved.noteId]: saved },
      written: hasMore ? { ...written, [saved.noteId]: { ...newer, ...goesOn, docId: saved.docId } } : written,
      currentEditing: currentEditing.noteId === noteId ? { ...currentEditing, ...goesOn } : currentEditing,
    };
  });
  on(actions.noteRefused, (state, { noteId }) => {
    const note = state.written[noteId];
    return note ? { ...state, written: { ...state.written, [noteId]: { ...note, isRefused: true } } } : state;
  });
  on(actions.pictureStored, (state, { address, url }) => ({
    ...state,
    storedPictures: { ...state.storedPictures, [address]: url },
  }));
});

type Root = { notes: NotesState };

/** The newest first; what the back end does not know yet is newer than all that it knows. */
const placeOf = (note: Note | WrittenNote) =>
  note.docId ? Number(note.docId) : 'startedAt' in note ? Number.MAX_SAFE_INTEGER / 2 + note.startedAt : 0;

export const selectors = {
  noteIds: createSelector(
    [(state: Root) => state.notes.byId, (state: Root) => state.notes.written],
    (byId, written): readonly string[] =>
      Object.values<Note | WrittenNote>({ ...byId, ...written })
        .sort((one, other) => placeOf(other) - placeOf(one))
        .map(({ noteId }) => noteId),
  ),
  note: (state: Root, noteId: string) => noteOf(state.notes, noteId),
  /** How far the back end is with it: words may wait for a network, or not have been taken. */
  isUnsent: (state: Root, noteId: string) => state.notes.written[noteId] !== undefined,
  isRefused: (state: Root, noteId: string) => state.notes.written[noteId]?.isRefused === true,
  written: (state: Root) => state.notes.written,
  hasUnsent: (state: Root) => Object.keys(state.notes.written).length > 0,
  reached: (state: Root) => state.notes.reached,
  isFullLoaded: (state: Root) => state.notes.isFullLoaded,
  currentEditing: (state: Root) => state.notes.currentEditing,
  currentEditingContent: (state: Root) => state.notes.currentEditing.template.data.content,
  currentEditingHeader: (state: Root) => state.notes.currentEditing.template.data.header,
  storedPictures: (state: Root) => state.notes.storedPictures,
};
