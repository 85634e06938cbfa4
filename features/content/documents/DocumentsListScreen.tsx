import { useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';
import { FilterPages } from '@/common/components/filters/FilterPages';
import { useFilterSearch } from '@/common/components/filters/useFilterSearch';
import { Header } from '@/common/components/headers/Header';
import { PagedList } from '@/common/components/lists/PagedList';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import { useRouter } from '@/src/services/navigation/useRouter';
import type { FilterParams } from '../data/objectCore2';
import { useMock } from '../data/objectCore2Hooks';
import type { DocumentFilters } from '../data/preview';
import { DocumentItem } from './DocumentItem';
import { documentsStyles } from './documents.styles';
import { usePreviewDocuments } from '@/common/components/documents/usePreviewDocument';
import { useLocalize } from '@/src/state/storeHooks';

type Params = {
  /** The initial filter. */
  filter?: DocumentFilters;
  /** Filter values that still apply after a reset. A value that the user selects for the same field replaces them. */
  forcedFilter?: DocumentFilters;
  allowFilter?: boolean;
  disableType?: boolean;
};

/** All documents that the user has access to, with search and filters. */
export default function DocumentsListScreen({ route }: ScreenProps<Params>) {
  const { filter, forcedFilter, allowFilter = true, disableType = false } = route.params ?? {};
  const t = useLocalize();
  const { goBack } = useRouter();
  const { mock, requestLoadMock } = useMock('Doc', 'filter');
  const { documentsIds, state, getDocuments } = usePreviewDocuments();
  const [applied, setApplied] = useState<DocumentFilters>({ ...forcedFilter, ...filter });
  const [isFiltering, setFiltering] = useState(false);
  const ask = (search: string, filters: DocumentFilters, override = true) =>
    getDocuments(search, override, { ...forcedFilter, ...filters });
  const { text, change } = useFilterSearch((search) => ask(search, applied));

  const begin = useEffectEvent(() => ask('', applied));
  useEffect(() => {
    begin();
    requestLoadMock();
  }, [requestLoadMock]);
  function apply(filters: DocumentFilters) {
    setApplied(filters);
    ask(text.trim(), filters);
  }

  const sheet = documentsStyles.style;
  const isFiltered = Object.keys(applied).length > 0;
  return (
    <View style={sheet.screen}>
      <Header
        left={<Header.BackButton onPress={goBack} />}
        center={
          <Header.SearchField
            value={text}
            onChange={change}
            autoFocus={false}
            placeholder={t('search')}
            iconLeft="search"
            iconRight={text ? 'close-circled' : undefined}
            onPressRightAction={() => change('')}
          />
        }
        right={
          allowFilter &&
          mock.length > 0 && (
            <View>
              <Header.IconButton
                icon="filter"
                label={t('directory_filter')}
                onPress={() => setFiltering(true)}
                isLast
              />
              {isFiltered && <View pointerEvents="none" style={sheet.dot} />}
            </View>
          )
        }
      />
      <PagedList
        ids={documentsIds}
        state={state}
        renderItem={(docId) => <DocumentItem docId={docId} disableType={disableType} />}
        onLoadMore={() => ask(text.trim(), applied, false)}
        empty={{ icon: 'document', text: 'no_documents' }}
      />
      <FilterPages
        category="documentsFilter"
        title="directory_filter"
        notion="Doc"
        mock={mock}
        visible={isFiltering}
        params={applied as FilterParams}
        onPressClose={() => setFiltering(false)}
        onFiltersSave={(params) => {
          apply(params as DocumentFilters);
          setFiltering(false);
        }}
        onResetFilters={() => apply({})}
      />
    </View>
  );
}
