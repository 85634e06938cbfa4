import { useEffect, useEffectEvent } from 'react';
import { View } from 'react-native';
import { useLocalize, useSelect, useSend } from '@/common/components/connected';
import { ObjectCoreFilter2 } from '@/common/components/filters/ObjectCoreFilter2';
import { Header } from '@/common/components/headers/Header';
import { PagedList } from '@/common/components/PagedList';
import { PageView } from '@/common/components/PageView';
import * as meTags from '@/features/people/data/meTags';
import { useRouter } from '@/src/services/navigation/useRouter';
import * as app from '@/src/state/app';
import { actions, DRAFT_LIST, selectors } from './data/documentDraft';
import { additions, type DraftFilter, firstFilter } from './data/draftFilter';
import { DraftChips } from './DraftChips';
import { DraftItem } from './DraftItem';
import { draftsStyles } from './drafts.styles';
import { reportFilters, UNPUBLISHED_CONTENT } from './usage';

/** The one list, as the bar with the search and the filters knows it. */
const lists = {
  selectors,
  actions: { changeFilterParams: (_list: string, params: DraftFilter) => actions.changeFilter(params), resetFilter: actions.clearFilter },
};

/** The documents that the back office has not published yet. */
export default function DraftsScreen() {
  const t = useLocalize();
  const send = useSend();
  const { goBack } = useRouter();
  const tags = useSelect(meTags.selectors.tags);
  const tagsState = useSelect(app.selectors.listState, 'load meTags', true);
  const listState = useSelect(app.selectors.listState, DRAFT_LIST, useSelect(selectors.isFullLoaded));
  const ids = useSelect(selectors.draftIds);
  const filter = useSelect(selectors.filter);
  const isFiltered = filter !== null && additions(filter.params, filter.initialParams).length > 0;
  const unfilter = () => filter && send(actions.changeFilter({ ...filter.initialParams, search: filter.params.search }));

  // Without them nobody knows what the list begins with.
  const hasTags = tags.length > 0;
  const begin = useEffectEvent(() => send(hasTags ? actions.initialiseFilter(firstFilter(tags)) : meTags.actions.requestLoadTags()));
  useEffect(() => begin(), [hasTags]);
  useEffect(() => () => void send(actions.closeDrafts()), [send]);

  const sheet = draftsStyles.style;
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
        onLoadMore={() => send(hasTags ? actions.getPreviewDraftDocuments() : meTags.actions.requestLoadTags())}
        onRefresh={() => send(actions.reloadPreviewDraftDocuments())}
        empty={{ icon: 'document', text: 'no_draft_found', action: isFiltered ? { label: 'directory_unfilter', onPress: unfilter } : undefined }}
      />
    </View>
  );
}
