import { createSelector } from 'reselect';
import { allEntries, getValue, type LargeMap, setValue } from '@/src/core/largeMap';
import { type DocumentWithStatus, today } from './types';

/** The data behind a document's like, bookmark and comment buttons. A field is missing until its value is known. */
export type DocumentStatus = {
  /** How many people like the document. */
  vote?: number;
  meLike?: boolean;
  bookmark?: boolean;
  /** The number of comments. */
  comment?: number;
  /** The id of the language in which the document was loaded; never 0. */
  langId?: number;
  /** The day on which the document was last loaded, in days since the epoch. See `today`. */
  seenOn?: number;
};

/** The statuses by document id. */
export type StatusState = { status: LargeMap<DocumentStatus> };

const UNKNOWN: DocumentStatus = {};

export const statusOf = (state: StatusState, docId: string) => getValue(state.status, String(docId)) ?? UNKNOWN;

const isSame = (one: DocumentStatus, other: DocumentStatus) =>
  (Object.keys(other) as (keyof DocumentStatus)[]).every((key) => one[key] === other[key]);

/** Merges new status fields into the state. Returns the same state object if nothing changed. */
export function mergeStatus<State extends StatusState>(
  state: State,
  updates: readonly (readonly [docId: string, status: DocumentStatus])[],
): State {
  let status = state.status;
  for (const [docId, update] of updates) {
    const known = getValue(status, docId) ?? UNKNOWN;
    if (!isSame(known, update)) status = setValue(status, docId, { ...known, ...update });
  }
  return status === state.status ? state : { ...state, status };
}

/** Returns a loaded document's id and its status: likes, bookmark, comment count and language. */
export function extractStatus({ docId, all, me, langId }: DocumentWithStatus): readonly [string, DocumentStatus] {
  const status: DocumentStatus = { seenOn: today() };
  if (typeof all?.vote === 'number') status.vote = all.vote;
  if (typeof all?.comment === 'number') status.comment = all.comment;
  if (typeof me?.vote === 'number') status.meLike = me.vote >= 1;
  if (typeof me?.bookmark === 'number') status.bookmark = me.bookmark >= 1;
  if (langId) status.langId = langId;
  return [String(docId), status];
}

type Root = { document: StatusState };
type StatusMaps = {
  readonly [Key in Exclude<keyof DocumentStatus, 'seenOn'>]-?: Readonly<
    Record<string, NonNullable<DocumentStatus[Key]>>
  >;
};

/** All statuses, as one map per field. Recomputed on every status change: prefer the per-document selectors. */
export const documentsStatus = createSelector([(state: Root) => state.document.status], (status): StatusMaps => {
  const maps: Record<string, Record<string, unknown>> = { vote: {}, meLike: {}, bookmark: {}, langId: {}, comment: {} };
  for (const [docId, entry] of allEntries(status))
    for (const [key, value] of Object.entries(entry)) if (maps[key]) maps[key][docId] = value;
  return maps as StatusMaps;
});
