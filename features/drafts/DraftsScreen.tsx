/*
 * Lists unpublished documents with a filter bar, filter chips and paged loading. Opening takes two
 * steps: the user's tags are loaded if needed, then the first filter is built from them, and until
 * then the list reflects the tag request. The filter bar, the chips and the list share the filter
 * in the store, so a change made in one shows in the others. Leaving the screen dispatches
 * `closeDrafts`.
 */
import { useEffect, useEffectEvent } from 'react';
import { View } from 'react-native';
import { createSelector } from 'reselect';
import { ObjectCoreFilter2 } from '@/common/components/filters/ObjectCoreFilter2';
import { Header } from '@/common/components/headers/Header';
import { PagedList } from '@/common/components/lists/PagedList';
import { PageView } from '@/common/components/page/PageView';
import * as meTags from '@/features/people/data/meTags';
import { compareObjects } from '@/src/core/objects';
import { useRouter } from '@/src/services/navigation/useRouter';
import * as app from '@/src/state/app';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { actions, DRAFT_LIST, selectors } from './data/documentDraft';
import { chipsOf, type DocumentDraftFilter, firstFilter } from './data/draftFilter';
import { DraftChips } from './DraftChips';
import { DraftItem } from './DraftItem';
import { draftsStyles } from './drafts.styles';
import { reportFilters, UNPUBLISHED_CONTENT } from './usage';

/** The drafts filter in the shape that the filter bar expects, with the search text as one of its parameters. */
const selectFilterBarState = createSelector(
  [selectors.filter, selectors.initialFilter, selectors.search],
  (filter, initialParams, search) => filter && { params: search ? { ...filter, search } : filter, initialParams },
);

/** The list of unpublished documents, for administrators. */
export default function DraftsScreen() {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const { goBack } = useRouter();
  const tags = useSelect(meTags.selectors.tags);
  const tagsState = useSelect(app.selectors.listState, meTags.LOAD_TAGS, true);
  const listState = useSelect(app.selectors.listState, DRAFT_LIST, useSelect(selectors.isFullLoaded));
  const ids = useSelect(selectors.draftIds);
  const filter = useSelect(selectors.filter);
  const search = useSelect(selectors.search);
  // The same `chipsOf` call as in `DraftChips`, so an empty list offers to remove the filters only
  // when there are some beyond those that `chipsOf` leaves out.
  const isFiltered = chipsOf(filter ?? {}, useSelect(selectors.initialFilter)).length > 0;
  const unfilter = () => dispatch(actions.clearFilter());
  // The filter bar returns the search text and the filter as one object, so they are split again
  // here. A missing text counts as empty. If the text is what changed, it goes to `changeSearch`;
  // otherwise the rest goes to `applyFilter`.
  const changeFilterParams = (
    _name: string,
    { search: typed = '', ...edited }: DocumentDraftFilter & { search?: string },
  ) => (typed !== search && compareObjects(edited, filter) ? actions.changeSearch(typed) : actions.applyFilter(edited));
  // Adapts the drafts store to the selectors and actions that the filter bar works with. The
  // selector adds `search` to the parameters only when it is not empty, and `changeFilterParams`
  // takes it out again.
  const lists = {
    selectors: { filter: selectFilterBarState },
    actions: { changeFilterParams, resetFilter: actions.clearFilter },
  };

  // The initial filter selects the user's countries. Countries are tags, so load the user's tags first.
  const hasTags = tags.length > 0;
  // An effect event, so that it reads the latest tags without making the effect depend on them.
  const begin = useEffectEvent(() =>
    dispatch(hasTags ? actions.initialiseFilter(firstFilter(tags)) : meTags.actions.requestLoadTags()),
  );
  // Without tags, the first run requests them, and their arrival flips `hasTags` and causes a
  // second run that sets the filter. With tags already in the store, one run is enough. Later
  // changes to a non-empty tag list do not run it again, so they do not overwrite the user's
  // filter.
  useEffect(() => begin(), [hasTags]);
  // Kept apart from the effect above, because a cleanup there would also run when the tags arrive
  // and not just on leaving.
  useEffect(() => () => void dispatch(actions.closeDrafts()), [dispatch]);

  const sheet = draftsStyles.style;
  // Before the tags arrive, `onLoadMore` repeats the tag request instead of fetching drafts, since
  // there is no filter to fetch them with.
  return (
    <View style={sheet.screen}>
      <PageView.CustomCategory categoryId={UNPUBLISHED_CONTENT} page="UnpublishedContent" />
      <Header
        left={<Header.BackButton onPress={goBack} />}
        right={
          <View style={sheet.filter}>
            <ObjectCoreFilter2
              notion="Doc"
              category="draftFilter"
              lists={lists}
              filterName="drafts"
              title={t('unpublished_content')}
              persistDisabled
              onOpen={reportFilters}
            />
          </View>
        }
      />
      <DraftChips />
      <PagedList
        ids={ids}
        state={hasTags ? listState : tagsState}
        renderItem={(docId) => <DraftItem docId={docId} />}
        onLoadMore={() => dispatch(hasTags ? actions.getPreviewDraftDocuments() : meTags.actions.requestLoadTags())}
        onRefresh={() => dispatch(actions.reloadPreviewDraftDocuments())}
        empty={{
          icon: 'document',
          text: 'no_draft_found',
          action: isFiltered ? { label: 'directory_unfilter', onPress: unfilter } : undefined,
        }}
      />
    </View>
  );
}
