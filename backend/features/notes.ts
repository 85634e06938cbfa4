/*
 * Keeps each user's notes in memory and registers them in the library as documents. A save goes
 * through `save`, which creates a note, changes the known one or, if two devices edited it at
 * once, writes to a separate copy. `describe` derives the document's visible fields from the
 * note's JSON each time. The list of notes and the library must be updated together.
 */
import { GraphQLError } from 'graphql';
import type { CreateFeature } from '../backend.ts';
import { inEveryLanguage } from '../localize.ts';
import { pageOf } from '../paging.ts';
import { iso } from '../time.ts';
import { BLANK, type Document, toPages, versionOf } from '../world/library/document.ts';
import type { Person } from '../world/people.ts';
import { languageOf } from './people.ts';

type Note = {
  /** The note in the form of a document, so that it can appear in document lists. */
  document: Document;
  /**
   * Identifies the note among its writer's notes when a device saves it again.
   */
  clientId: string;
  /** The device on which the note was last edited. */
  deviceId: string;
};
type Saved = {
  clientId: string;
  deviceId: string;
  docParentId?: string | null;
  data: string;
  /**
   * The date of the state that the edit started from. Without it, a save never counts as a
   * conflict.
   */
  changedFrom?: string | null;
};
type Block = { type?: string; theme?: string; value?: unknown; url?: unknown };
type Template = { template?: string; data?: { header?: Block | null; content?: Block[] | null } };

/** Note ids start above the ids of documents, games and events. */
const FIRST_ID = 40_000_001;

/**
 * A note has no translations, so its text is used for every language. Other values give undefined,
 * which lets `??` try the next choice.
 */
const toText = (value: unknown) => (typeof value === 'string' ? inEveryLanguage(value) : undefined);

/** Derives a note's cover, title and summary from its first image, heading and paragraph. */
function describe(docId: string, data: string) {
  let note: Template;
  try {
    note = JSON.parse(data) as Template;
  } catch {
    // Both callers run `describe` before they store anything, so unreadable data leaves the
    // existing notes as they were.
    throw new GraphQLError('This note cannot be read');
  }
  const { header = null, content } = note.data ?? {};
  const blocks = content ?? [];
  const textOf = (theme: string) =>
    toText(blocks.find((block) => block.type === 'text' && block.theme === theme && block.value)?.value);
  // The header comes first, so its image wins over images in the content.
  const picture = [header, ...blocks].find((block) => block?.type === 'image')?.url;
  return {
    title: textOf('title') ?? textOf('subTitle') ?? textOf('regular') ?? BLANK.summary,
    summary: textOf('regular') ?? BLANK.summary,
    picture: typeof picture === 'string' ? picture : '',
    pages: toPages(docId, [{ template: note.template ?? 'ArticleTemplate', data: { header, content: blocks } }]),
  };
}

/** Resolvers for the user's private notes. */
export const notes: CreateFeature = ({ library }) => {
  const byWriter = new Map<string, Note[]>();
  /** Copies of notes that two devices edited at the same time. The key is made of user, note and device. */
  const conflictCopies = new Map<string, Note>();
  let nextId = FIRST_ID;

  // Stores the new empty list at once, because callers add to and remove from the returned array
  // itself.
  function notesOf({ userId }: Person): Note[] {
    const own = byWriter.get(userId) ?? [];
    byWriter.set(userId, own);
    return own;
  }

  function create(writer: Person, { clientId, deviceId, docParentId, data }: Saved): Note {
    const docId = String(nextId++);
    const document: Document = {
      ...BLANK,
      ...describe(docId, data),
      docId,
      type: 'note',
      author: writer,
      date: Date.now(),
      parentId: docParentId ?? undefined,
    };
    const note = { document, clientId, deviceId };
    // Newest first. As ids only grow, the list is also in descending order of id, which suits
    // paging with `lowerThanNoteId`.
    notesOf(writer).unshift(note);
    library.add(document);
    return note;
  }

  function change(note: Note, { deviceId, data }: Saved): Note {
    const { document } = note;
    // Changes the document in place, since the library was given this same object. The date grows
    // even if the clock has not moved: at 1000, a note dated 1000 becomes 1001, so that an edit
    // begun from the old state is recognized.
    Object.assign(document, describe(document.docId, data), { date: Math.max(Date.now(), document.date + 1) });
    note.deviceId = deviceId;
    library.reindex(document);
    return note;
  }

  function save(writer: Person, saved: Saved): Note {
    const { clientId, deviceId, changedFrom } = saved;
    const own = notesOf(writer);
    const place = `${writer.userId} ${clientId} ${deviceId}`;
    const known = own.find((note) => note.clientId === clientId);
    // Searches the user's own list, so that a copy deleted in the meantime is not used again.
    const split = own.find((note) => note === conflictCopies.get(place));
    const began = changedFrom ? Date.parse(changedFrom) : Infinity;
    // For example, B saves at 2000, and then A sends an edit begun at 1000: 1000 < 2000 and the
    // last editor was B, so A conflicts. A device never conflicts with its own last save.
    const isConflict = known !== undefined && began < known.document.date && known.deviceId !== deviceId;
    // After an edit conflict, the sending device has its own copy of the note. Its later edits change this copy.
    if (split && (isConflict || !known || began === split.document.date)) return change(split, saved);
    if (!known) return create(writer, saved);
    if (!isConflict) return change(known, saved);
    // The copy needs its own `clientId`; otherwise, the lookup of `known` could find it instead of
    // the original.
    const other = create(writer, {
      ...saved,
      clientId: `${clientId}-${deviceId}`,
      docParentId: known.document.parentId,
    });
    conflictCopies.set(place, other);
    return other;
  }

  return {
    resolvers: {
      Me: {
        notes(
          me: Person,
          {
            noteIds,
            lowerThanNoteId,
            limit,
          }: { noteIds?: string[] | null; lowerThanNoteId?: string | null; limit?: number | null },
        ) {
          // An empty `noteIds` list matches nothing, while null matches every note.
          const isWanted = (docId: string) =>
            (!noteIds || noteIds.includes(docId)) && (!lowerThanNoteId || Number(docId) < Number(lowerThanNoteId));
          const found = notesOf(me).filter(({ document }) => isWanted(document.docId));
          return pageOf(found, { limit });
        },
      },
      MeMutation: { note: (me: Person) => me },
      NoteMutation: {
        save: (me: Person, saved: Saved) => save(me, saved),
        delete(me: Person, { noteId, clientId }: { noteId?: string | null; clientId?: string | null }) {
          const own = notesOf(me);
          const index = own.findIndex((note) => note.document.docId === noteId || note.clientId === clientId);
          // The check for a negative index matters, because `splice(-1, 1)` would remove the last
          // note. Deleting an unknown note still returns true.
          for (const { document } of index < 0 ? [] : own.splice(index, 1)) library.remove(document);
          return true;
        },
      },
      Note: {
        docId: ({ document }: Note) => document.docId,
        docParentId: ({ document }: Note) => document.parentId,
        pages: ({ document }: Note, _args, { user }) => versionOf(document, languageOf(user)).pages,
        updateDate: ({ document }: Note) => iso(document.date),
      },
    },
  };
};
