import { createSelector } from 'reselect';
import { compareObjects, filterObjectByKey, without } from '@/src/core/objects';
import { action, createReducer } from '@/src/core/slice';
import { type ArticleBlock, createTemplate, type NoteHeader, type NoteTemplate } from './noteContent';

export type Note = {
  /** The note's permanent id. Generated on the device, so it exists before the server knows the note. */
  noteId: string;
  /** The server's auto-increment id. Undefined until the note is saved. */
  docId?: string;
  /** The id of the document that the note is about. */
  docParentId?: string | null;
  template: NoteTemplate;
  updateDate: string;
};

/** A note with local edits that the server does not have yet. */
export type WrittenNote = Note & {
  /** The server's `updateDate` of the version that these edits are based on. Used to detect edit conflicts. */
  changedFrom?: string;
  /** The editor in which these edits began. One device may have several: the browser's tabs. */
  editorId: string | null;
  startedAt: number;
  /** The server rejected the save. The note stays on the device and is retried after the next edit. */
  isRefused?: boolean;
  /** The server has saved the text, and rejected only images. */
  isTextSaved?: boolean;
};

/** The signed-in user's private notes. */
export type NotesState = {
  /** The notes as saved on the server. The newest ones are persisted. */
  byId: Readonly<Record<string, Note>>;
  /** Notes with unsaved edits, from the first keystroke until the server confirms them. Persisted on every edit. */
  written: Readonly<Record<string, WrittenNote>>;
  /** Pagination cursor: the `docId` of the last note on the page that was loaded most recently. */
  reached: string | null;
  isFullLoaded: boolean;
  /** The note that is open in the editor. */
  currentEditing: {
    openedBy: string | null;
    noteId: string | null;
    /** True for a note created in this editing session. It is deleted if left empty. */
    isNew?: boolean;
    docParentId: string | null;
    changedFrom?: string;
    template: NoteTemplate;
  };
};

const NOTHING_OPEN = { openedBy: null, noteId: null, docParentId: null, template: createTemplate() };
export const initialState: NotesState = {
  byId: {},
  written: {},
  reached: null,
  isFullLoaded: false,
  currentEditing: NOTHING_OPEN,
};

/** The key of the notes list's loading state. */
export const LOADING_NOTES = 'load notes';

export const newId = () => `${Date.now().toString(36)}${Math.random().toString(36).slice(2, 8)}`;

export const actions = {
  /** Loads the newest notes or, with `isNext`, the next page. */
  requestNotesIds: action('request notes', (isNext: boolean = false) => ({ isNext })),
  /** Stores a page of notes, except those in `changed`: the user has edited or deleted them since the request. */
  addNotes: action(
    'add notes',
    (notes: readonly Note[], below: string | null, isFullLoaded: boolean, changed: readonly string[]) => ({
      notes,
      below,
      isFullLoaded,
      changed,
    }),
  ),
  /** Reloads individual notes, which another device may have changed. */
  requestNotes: action('request notes by id', (notesIds: readonly string[]) => ({ notesIds })),
  addNote: action('add note', (note: Note) => note),
  handleNoteStatus: action('request note status', (noteId: string, status: 'DELETED') => ({ noteId, status })),
  handleNotes: action('note status', (noteId: string, status: 'DELETED') => ({ noteId, status })),
  /** Opens a new, empty note for editing. `openedBy` is the id of the editor component that will show it. */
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
  /** Saves the open note through the outbox, as soon as the server is reachable. */
  requestSaveCurrentEditing: action('save note'),
  /** The server has saved the text `sent`. After a conflict with another device, `saved` is a new, separate note. */
  noteSaved: action('note saved', (noteId: string, sent: NoteTemplate, saved: Note) => ({ noteId, sent, saved })),
  noteRefused: action('note refused', (noteId: string, isTextSaved: boolean = false) => ({ noteId, isTextSaved })),
};

const noteOf = ({ written, byId }: NotesState, noteId: string): Note | WrittenNote | undefined =>
  written[noteId] ?? byId[noteId];

/** Stores an edit from the editor. */
function write(state: NotesState, change: Partial<NoteTemplate['data']>, now: number): NotesState {
  const { currentEditing } = state;
  const { noteId, docParentId, changedFrom } = currentEditing;
  const template = { ...currentEditing.template, data: { ...currentEditing.template.data, ...change } };
  if (!noteId || compareObjects(template, currentEditing.template)) return state;

  const held = noteOf(state, noteId);
  const startedAt = state.written[noteId]?.startedAt ?? now;
  const note: WrittenNote = {
    noteId,
    docId: held?.docId,
    docParentId,
    template,
    changedFrom,
    editorId: state.written[noteId]?.editorId ?? currentEditing.openedBy,
    startedAt,
    updateDate: new Date(now).toISOString(),
  };
  return {
    ...state,
    currentEditing: { ...currentEditing, template },
    written: { ...state.written, [noteId]: note },
  };
}

export const reducer = createReducer(initialState, (on) => {
  on(actions.addNotes, (state, { notes, below, isFullLoaded, changed }) => {
    const last = notes.at(-1)?.docId;
    // Whether a note's id is in the range of the loaded page. If the page lacks the note, another device deleted it.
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
  on(actions.setCurrentContentEditing, (state, { content, now }) => {
    const { header, content: before } = state.currentEditing.template.data;
    const hasCover = (blocks: typeof before) => blocks?.some(({ url }) => url === header?.url);
    // If the cover is one of the note's images, it is deleted with that image.
    return write(state, hasCover(before) && !hasCover(content) ? { content, header: null } : { content }, now);
  });
  on(actions.setCurrentHeaderEditing, (state, { header, now }) => write(state, { header }, now));

  on(actions.noteSaved, (state, { noteId, sent, saved }) => {
    const { [noteId]: newer, ...written } = state.written;
    const hasMore = newer && !compareObjects(newer.template, sent);
    const { currentEditing } = state;
    const savedVersion = { noteId: saved.noteId, changedFrom: saved.updateDate };
    return {
      ...state,
      byId: { ...state.byId, [saved.noteId]: saved },
      written: hasMore ? { ...written, [saved.noteId]: { ...newer, ...savedVersion, docId: saved.docId } } : written,
      currentEditing: currentEditing.noteId === noteId ? { ...currentEditing, ...savedVersion } : currentEditing,
    };
  });
  on(actions.noteRefused, (state, { noteId, isTextSaved }) => {
    const note = state.written[noteId];
    const refused = note && { ...note, isRefused: true, isTextSaved };
    return refused ? { ...state, written: { ...state.written, [noteId]: refused } } : state;
  });
});

type Root = { notes: NotesState };

/** Sort key, higher is newer. Notes that the server does not have yet rank above all saved ones. */
const sortKeyOf = (note: Note | WrittenNote) =>
  note.docId ? Number(note.docId) : 'startedAt' in note ? Number.MAX_SAFE_INTEGER / 2 + note.startedAt : 0;

export const selectors = {
  noteIds: createSelector(
    [(state: Root) => state.notes.byId, (state: Root) => state.notes.written],
    (byId, written): readonly string[] =>
      Object.values<Note | WrittenNote>({ ...byId, ...written })
        .sort((one, other) => sortKeyOf(other) - sortKeyOf(one))
        .map(({ noteId }) => noteId),
  ),
  note: (state: Root, noteId: string) => noteOf(state.notes, noteId),
  /** Whether a note has edits that are pending or were rejected. */
  isUnsent: (state: Root, noteId: string) => state.notes.written[noteId] !== undefined,
  isRefused: (state: Root, noteId: string) => state.notes.written[noteId]?.isRefused === true,
  isTextSaved: (state: Root, noteId: string) => state.notes.written[noteId]?.isTextSaved === true,
  written: (state: Root) => state.notes.written,
  hasUnsent: (state: Root) => Object.keys(state.notes.written).length > 0,
  reached: (state: Root) => state.notes.reached,
  isFullLoaded: (state: Root) => state.notes.isFullLoaded,
  currentEditing: (state: Root) => state.notes.currentEditing,
  currentEditingContent: (state: Root) => state.notes.currentEditing.template.data.content,
  currentEditingHeader: (state: Root) => state.notes.currentEditing.template.data.header,
};
