import { action, createReducer } from '@/src/core/slice';
import * as i18nState from '@/src/state/i18nState';

/** A section of the library: a group of folders. */
export type LibraryCategory = {
  tagId: string;
  title: string;
  /** True to hide the section's heading. The section's folders are still shown. */
  hidden: boolean;
  subGroupIds: readonly string[];
};

/** A folder and the ids of its loaded files. */
export type LibrarySubCategory = {
  tagId: string;
  title: string;
  fileIds: readonly string[];
  nextSkip: number;
  fullLoaded: boolean;
};

export type LibraryFile = {
  docId: string;
  /** The id of the file's folder. If the file is in several folders, this is the folder that was loaded last. */
  tagId: string;
  title: string;
  /** Empty if the file has no brand. */
  brand: string;
  url?: string;
  cover?: string;
  description?: string;
  /** When the file was last modified. */
  date: string;
};

type ById<T> = Readonly<Record<string, T>>;

/** The file library of the user's market (country). Reloaded after each launch. */
export type LibraryState = {
  /** The language in which every folder has loaded in this app run. */
  status: { loadedLang?: string };
  groupIds: readonly string[];
  groupById: ById<LibraryCategory>;
  subGroupById: ById<LibrarySubCategory>;
  fileById: ById<LibraryFile>;
};

export const initialState: LibraryState = {
  status: {},
  groupIds: [],
  groupById: {},
  subGroupById: {},
  fileById: {},
};

export const actions = {
  requestLoadLibrary: action('request load library'),
  loadLibrarySuccess: action('load library success', (lang: string) => ({ lang })),
  requestLoadFiles: action('request load files', (tagId: string) => ({ tagId })),
  loadFilesSuccess: action(
    'load files success',
    (tagId: string, files: readonly LibraryFile[], paging: Pick<LibrarySubCategory, 'nextSkip' | 'fullLoaded'>) => ({
      tagId,
      files,
      paging,
    }),
  ),
  /** Requests a single file by id. */
  requestLoadFile: action('request load file', (docId: string) => ({ docId })),
  loadFileSuccess: action('load file success', (file: LibraryFile) => ({ file })),
  init: action(
    'init library',
    (groups: readonly LibraryCategory[], subGroups: readonly Pick<LibrarySubCategory, 'tagId' | 'title'>[]) => ({
      groups,
      subGroups,
    }),
  ),
  /** Removes empty folders and empty sections. Keeps the folders in `unknownIds`, which failed to load. */
  cleanEmptyContent: action('clean empty content', (unknownIds: readonly string[] = []) => ({ unknownIds })),
};

/** Request names. Pass one to `app.selectors.request` to get the request's loading state. */
export const LOAD_LIBRARY = 'load library';
export const loadFilesRequest = (tagId: string) => `load files ${tagId}`;
export const loadFileRequest = (docId: string) => `load file ${docId}`;

const byTag = <T extends { tagId: string }>(list: readonly T[]): ById<T> =>
  Object.fromEntries(list.map((entry) => [entry.tagId, entry]));

export const reducer = createReducer(initialState, (on) => {
  on(actions.loadLibrarySuccess, (state, { lang }) => ({ ...state, status: { loadedLang: lang } }));
  on(actions.init, (state, { groups, subGroups }) => ({
    ...state,
    groupIds: groups.map(({ tagId }) => tagId),
    groupById: byTag(groups),
    subGroupById: byTag(
      subGroups.map(({ tagId, title }) => ({ tagId, title, fileIds: [], nextSkip: 0, fullLoaded: false })),
    ),
  }));
  on(actions.loadFilesSuccess, (state, { tagId, files, paging }) => {
    const folder = state.subGroupById[tagId];
    if (!folder) return state;
    const added = files.filter(({ docId }) => !folder.fileIds.includes(docId));
    const fileIds = [...folder.fileIds, ...added.map(({ docId }) => docId)];
    return {
      ...state,
      subGroupById: { ...state.subGroupById, [tagId]: { ...folder, fileIds, ...paging } },
      fileById: { ...state.fileById, ...Object.fromEntries(added.map((file) => [file.docId, file])) },
    };
  });
  on(actions.loadFileSuccess, (state, { file }) => ({ ...state, fileById: { ...state.fileById, [file.docId]: file } }));
  on(actions.cleanEmptyContent, (state, { unknownIds }) => {
    const kept = Object.values(state.subGroupById).filter(
      ({ tagId, fileIds }) => fileIds.length > 0 || unknownIds.includes(tagId),
    );
    const subGroupById = byTag(kept);
    const groups = Object.values(state.groupById).map((group) => ({
      ...group,
      subGroupIds: group.subGroupIds.filter((tagId) => subGroupById[tagId]),
    }));
    const groupById = byTag(groups);
    return {
      ...state,
      subGroupById,
      groupById,
      groupIds: state.groupIds.filter((groupId) => groupById[groupId]!.subGroupIds.length > 0),
    };
  });
});

type Root = { library: LibraryState } & Parameters<typeof i18nState.selectors.lang>[0];

export const selectors = {
  /** The user may have changed the language on another device since the library was loaded. */
  isLoaded: (state: Root) => state.library.status.loadedLang === i18nState.selectors.lang(state),
  groupIds: (state: Root) => state.library.groupIds,
  groupById: (state: Root, groupId: string): LibraryCategory | undefined => state.library.groupById[groupId],
  subGroupIds: (state: Root, groupId: string) => state.library.groupById[groupId]?.subGroupIds,
  subGroupById: (state: Root, tagId: string): LibrarySubCategory | undefined => state.library.subGroupById[tagId],
  subGroupFileIds: (state: Root, tagId: string) => state.library.subGroupById[tagId]?.fileIds,
  fileById: (state: Root, docId: string): LibraryFile | undefined => state.library.fileById[docId],
  files: (state: Root) => state.library.fileById,
};
