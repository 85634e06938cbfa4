import { createSelector } from 'reselect';
import { action, createReducer } from '@/src/core/slice';

/** A tag of the signed-in user, as saved on the back end. */
export type MeTag = {
  tagId: string;
  title: string;
  clusterId: string;
  clusterParentId: string;
  /** The name of the tag cluster, such as "Country". */
  clusterName: string;
  parentTagId?: string;
  clusterDeepness: number | string;
};

/** A tag selected in a picker. Only `tagId` is required. */
export type ChosenTag = { tagId: string } & {
  [Field in Exclude<keyof MeTag, 'tagId'>]?: Field extends 'title' | 'clusterName' ? string : string | number | null;
};

/** The ids of tags to add to the user and to remove from them. */
export type TagChanges = { added: string[]; removed: string[] };

/** Tags by id. JavaScript orders integer keys ascending, so lists derived from this map are sorted by id. */
type TagMap<T> = Readonly<Record<string, T>>;

/** The signed-in user's tags and unsaved selection. Persisted until logout. */
export type MeTagsState = {
  /** The saved tags. */
  tags: TagMap<MeTag | ChosenTag>;
  /** Distinguishes a user without tags from one whose tags have not loaded yet. */
  isLoaded: boolean;
  /** Newly selected tags, which the next save adds. */
  currentAddSelection: TagMap<ChosenTag>;
  /** Saved tags that the user has deselected. The next save removes them. */
  currentDeleteSelection: TagMap<ChosenTag>;
  /** All tags selected in an onboarding step, even unchanged ones: they replace the tags that the step saved before. */
  keepSelection: TagMap<ChosenTag>;
};

export const initialState: MeTagsState = {
  tags: {},
  isLoaded: false,
  currentAddSelection: {},
  currentDeleteSelection: {},
  keepSelection: {},
};

export const actions = {
  addTag: action('addTag', (tag: ChosenTag) => ({ tag })),
  removeTag: action('removeTag', (tag: ChosenTag) => ({ tag })),
  /** Unused. */
  replaceTag: action('replace tag', (newTag: ChosenTag, oldTag: ChosenTag) => ({ newTag, oldTag })),
  /** Selects a tag and deselects the other tags of its cluster, e.g. the other countries. */
  addOneTagInCluster: action('add one tag on cluster', (tag: ChosenTag) => ({ tag })),
  /** Selects a tag and deselects the other tags with the same parent, e.g. the other cities of a country. */
  addOneChildTag: action('addOneChildTag', (tag: ChosenTag) => ({ tag })),
  /** Unused. */
  updateTags: action('updateTags', (addTags: TagMap<ChosenTag>, deleteTags: TagMap<ChosenTag>) => ({
    addTags,
    deleteTags,
  })),
  addTagsToKeep: action('addTagToKeep', (tag?: ChosenTag | null) => ({ tag })),
  clearSelection: action('clearSelection'),
  clearKeepSelection: action('clear keep selection'),
  requestLoadTags: action('requestLoadTags'),
  requestSaveTags: action('saveTags', (requestName?: string) => ({ requestName })),
  /** Adds or removes one tag at once, without a selection to save. */
  requestSwitchTag: action('request switch tag', (tagId: string, isOn: boolean) => ({ tagId, isOn })),
  tagSwitched: action<{ tagId: string; isOn: boolean }>('tag switched'),
  loadTagsSuccess: action('loadTagsSuccess', (tags: readonly MeTag[]) => ({ tags })),
  loadTagsFail: action('loadTagsFail'),
  clearByClusterParentId: action('clear by parent tag id', (clusterParentIds: readonly string[]) => ({
    clusterParentIds,
  })),
  clearByClusterIds: action('clear by cluster id', (clusterIds: readonly string[]) => ({ clusterIds })),
  clearByDeepnesses: action('clear by deepnesses', (deepnesses: readonly number[]) => ({ deepnesses })),
};

/** The name of the request that loads the user's tags. */
export const LOAD_TAGS = 'load meTags';

const withoutIds = <T>(tags: TagMap<T>, ids: readonly string[]): TagMap<T> =>
  Object.fromEntries(Object.entries(tags).filter(([tagId]) => !ids.includes(tagId)));
const keepOnly = <T>(tags: TagMap<T>, isKept: (tag: T) => boolean): TagMap<T> =>
  Object.fromEntries(Object.entries(tags).filter(([, tag]) => isKept(tag)));
const isSaved = (state: MeTagsState, tagId: string) => Object.hasOwn(state.tags, tagId);

function choose(state: MeTagsState, tag: ChosenTag): MeTagsState {
  const currentDeleteSelection = withoutIds(state.currentDeleteSelection, [tag.tagId]);
  if (isSaved(state, tag.tagId)) return { ...state, currentDeleteSelection };
  const currentAddSelection = {
    ...state.currentAddSelection,
    [tag.tagId]: { ...state.currentAddSelection[tag.tagId], ...tag },
  };
  return { ...state, currentDeleteSelection, currentAddSelection };
}

function deselect(state: MeTagsState, tag: ChosenTag): MeTagsState {
  const currentAddSelection = withoutIds(state.currentAddSelection, [tag.tagId]);
  if (!isSaved(state, tag.tagId)) return { ...state, currentAddSelection };
  return {
    ...state,
    currentAddSelection,
    currentDeleteSelection: { ...state.currentDeleteSelection, [tag.tagId]: tag },
  };
}

/** Selects a tag like a radio button: deselects the tags that have the same value in the field `group`. */
function chooseOnly(state: MeTagsState, tag: ChosenTag, group: 'clusterId' | 'parentTagId'): MeTagsState {
  const isRival = (other: ChosenTag) =>
    other.tagId !== tag.tagId && other[group] !== undefined && other[group] === tag[group];
  const rivals = keepOnly<ChosenTag>(state.tags, isRival);
  const currentAddSelection = keepOnly(state.currentAddSelection, (other) => !isRival(other));
  return choose(
    { ...state, currentAddSelection, currentDeleteSelection: { ...state.currentDeleteSelection, ...rivals } },
    tag,
  );
}

/** Removes the tags that match `isReset` from the store, except the tags in `keepSelection`. */
const dropSaved = (state: MeTagsState, isReset: (tag: ChosenTag) => boolean): MeTagsState => ({
  ...state,
  tags: keepOnly(state.tags, (tag) => Object.hasOwn(state.keepSelection, tag.tagId) || !isReset(tag)),
});

export const reducer = createReducer(initialState, (on) => {
  on(actions.addTag, (state, { tag }) => choose(state, tag));
  on(actions.removeTag, (state, { tag }) => deselect(state, tag));
  on(actions.replaceTag, (state, { newTag, oldTag }) => choose(deselect(state, oldTag), newTag));
  on(actions.addOneTagInCluster, (state, { tag }) => chooseOnly(state, tag, 'clusterId'));
  on(actions.addOneChildTag, (state, { tag }) => chooseOnly(state, tag, 'parentTagId'));
  on(actions.updateTags, (state, { addTags, deleteTags }) => ({
    ...state,
    currentAddSelection: { ...withoutIds(state.currentAddSelection, Object.keys(deleteTags)), ...addTags },
    currentDeleteSelection: { ...withoutIds(state.currentDeleteSelection, Object.keys(addTags)), ...deleteTags },
    tags: { ...withoutIds(state.tags, Object.keys(deleteTags)), ...addTags },
  }));
  on(actions.addTagsToKeep, (state, { tag }) =>
    tag
      ? {
          ...state,
          keepSelection: { ...state.keepSelection, [tag.tagId]: { ...state.keepSelection[tag.tagId], ...tag } },
        }
      : state,
  );
  on(actions.clearSelection, (state) => ({ ...initialState, tags: state.tags, isLoaded: state.isLoaded }));
  on(actions.clearKeepSelection, (state) => ({ ...state, keepSelection: {} }));
  on(actions.loadTagsSuccess, (state, { tags }) => ({
    ...state,
    isLoaded: true,
    tags: Object.fromEntries(tags.map((tag) => [tag.tagId, tag])),
  }));
  on(actions.tagSwitched, (state, { tagId, isOn }) => ({
    ...state,
    tags: { ...withoutIds(state.tags, [tagId]), ...(isOn && { [tagId]: { tagId } }) },
  }));
  on(actions.clearByClusterParentId, (state, { clusterParentIds }) =>
    dropSaved(state, (tag) => clusterParentIds.includes(String(tag.clusterParentId))),
  );
  on(actions.clearByClusterIds, (state, { clusterIds }) =>
    dropSaved(state, (tag) => clusterIds.includes(String(tag.clusterId))),
  );
  on(actions.clearByDeepnesses, (state, { deepnesses }) =>
    dropSaved(state, (tag) => deepnesses.includes(Number(tag.clusterDeepness))),
  );
});

type Root = { meTags: MeTagsState };

const selectTags = (state: Root) => state.meTags.tags;
const selectTagsToAdd = (state: Root) => state.meTags.currentAddSelection;
const selectTagsToDelete = (state: Root) => state.meTags.currentDeleteSelection;
const selectTagsToKeep = (state: Root) => state.meTags.keepSelection;
const listOf = <T>(select: (state: Root) => TagMap<T>) =>
  createSelector([select], (map): readonly T[] => Object.values(map));

const currentSelection = createSelector(
  [selectTags, selectTagsToAdd, selectTagsToDelete],
  (saved, added, deleted): readonly ChosenTag[] => {
    const selection: Record<string, ChosenTag> = { ...withoutIds<ChosenTag>(saved, Object.keys(deleted)) };
    for (const [tagId, tag] of Object.entries(added)) selection[tagId] = { ...selection[tagId], ...tag };
    return Object.values(selection);
  },
);

export const selectors = {
  tags: listOf(selectTags),
  tagIds: createSelector([selectTags], (map): readonly string[] => Object.keys(map)),
  isLoaded: (state: Root) => state.meTags.isLoaded,
  hasTagsToSave: (state: Root) =>
    Object.keys(selectTagsToAdd(state)).length > 0 || Object.keys(selectTagsToDelete(state)).length > 0,
  currentAddSelection: listOf(selectTagsToAdd),
  currentDeleteSelection: listOf(selectTagsToDelete),
  keepSelection: listOf(selectTagsToKeep),
  currentMarketTag: createSelector([selectTags], (map): readonly (readonly [string, MeTag | ChosenTag])[] =>
    Object.entries(map),
  ),
};

/** Selects all tags of the user, including unsaved changes. Despite the selector's name, the parameter is ignored. */
export const createFilteredSelection =
  () =>
  (state: Root, _clusterId?: string): readonly ChosenTag[] =>
    currentSelection(state);
