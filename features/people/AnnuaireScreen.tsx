import { useNavigation } from '@react-navigation/native';
import { LinearGradient } from 'expo-linear-gradient';
import { useDeferredValue, useEffect, useState } from 'react';
import { Text, View } from 'react-native';
import { type Connected, connected } from '@/common/components/connected';
import { Header } from '@/common/components/headers/Header';
import { LateralUserMenu } from '@/common/components/menus/LateralUserMenu';
import { ImageOpti } from '@/common/components/ImageOpti';
import * as objectCore2 from '@/features/content/data/objectCore2';
import { NavigationService } from '@/src/core/NavigationService';
import { useRouter } from '@/src/services/navigation/useRouter';
import { AnnuaireFilters } from './AnnuaireFilters';
import { annuaireScreenStyles } from './AnnuaireScreen.styles';
import * as users from './data/users';
import { DirectoryList } from './DirectoryList';
import { DirectorySearchField } from './DirectorySearchField';
import { findKnownPeople } from './knownPeople';
import { useDirectorySearch } from './useDirectorySearch';

type Descriptions = Parameters<typeof objectCore2.selectors.mock>[0];

const mapSelectors = {
  byId: users.selectors.byId,
  found: users.selectors.result,
  answeredText: users.selectors.search,
  filters: (state: Descriptions) => objectCore2.selectors.mock(state, 'User', 'filter'),
  background: (state: Descriptions) => objectCore2.selectors.mock(state, 'User', 'background')[0]?.data,
};
const mapActions = { requestLoadMock: objectCore2.actions.requestLoadMock };
type Props = Connected<typeof mapSelectors, typeof mapActions>;

/** Everybody who works with the firm: type a name, filter, open a person's page. */
function AnnuaireScreen({ byId, found, answeredText, filters, background, requestLoadMock, t }: Props) {
  const router = useRouter();
  /** As the first page of the app it leads to the user's own menu. */
  const canGoBack = useNavigation().canGoBack();
  const search = useDirectorySearch();
  const [isFiltering, setFiltering] = useState(false);
  useEffect(() => {
    requestLoadMock('User', 'filter');
    requestLoadMock('User', 'background');
  }, [requestLoadMock]);

  const isFiltered = Object.keys(search.filters).length > 0;
  // The field shows each letter at once; the list follows when there is time.
  const typed = useDeferredValue(search.text.trim());
  const isAsked = answeredText?.trim() === typed;
  const hasAnswer = isAsked && (found.length > 0 || search.endReached);
  const people = hasAnswer || isFiltered ? found : findKnownPeople(Object.values(byId), typed);
  const state = search.loading || !isAsked ? 'loading' : search.endReached ? 'complete' : 'waiting';
  const openPerson = (userId: string) => router.navigate('userProfile', { userId });
  const sheet = annuaireScreenStyles.style;

  return (
    <View style={sheet.screen}>
      {typeof background === 'string' && <ImageOpti source={{ uri: background }} format="fullScreen" style={sheet.background} />}
      <LinearGradient colors={['rgba(255, 255, 255, 0.45)', 'rgba(255, 255, 255, 0.05)']} style={sheet.fade} />
      <Header
        left={canGoBack && <Header.BackButton onPress={router.goBack} />}
        right={!canGoBack && <LateralUserMenu />}
        center={<Text style={sheet.title}>{t('annuaire')}</Text>}
      />
      <DirectorySearchField
        text={search.text}
        onChangeText={search.changeText}
        onClear={search.clear}
        onPressFilter={filters.length > 0 ? () => setFiltering(true) : undefined}
        isFiltered={isFiltered}
      />
      <DirectoryList
        people={people}
        hasLetters={typed === ''}
        state={state}
        onPressPerson={NavigationService.hasRoute('userProfile') ? openPerson : undefined}
        onLoadMore={search.loadMore}
      />
      <AnnuaireFilters
        mock={filters}
        visible={isFiltering}
        params={search.filters}
        onPressClose={() => setFiltering(false)}
        onFiltersSave={(params) => {
          search.applyFilters(params);
          setFiltering(false);
        }}
        onResetFilters={() => search.applyFilters({})}
      />
    </View>
  );
}

export default connected(mapSelectors, mapActions, AnnuaireScreen);
