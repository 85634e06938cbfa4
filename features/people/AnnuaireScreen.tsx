import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';
import { FilterPages } from '@/common/components/filters/FilterPages';
import { Header } from '@/common/components/headers/Header';
import { LateralUserMenu } from '@/common/components/menus/LateralUserMenu';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { HEADER_MAX_FONT_SCALE } from '@/common/components/theme/texts';
import { useCanGoBack } from '@/common/components/hooks/useCanGoBack';
import { useMock } from '@/features/content/data/objectCore2Hooks';
import { LinearGradient } from '@/platform/views/LinearGradient';
import { NavigationService } from '@/src/core/NavigationService';
import { useRouter } from '@/src/services/navigation/useRouter';
import { useLocalize } from '@/src/state/storeHooks';
import { annuaireScreenStyles } from './AnnuaireScreen.styles';
import { DirectoryList } from './DirectoryList';
import { DirectorySearchField } from './DirectorySearchField';
import { useDirectorySearch } from './useDirectorySearch';

/** The people directory: search by name, filter, and open a profile. */
export default function AnnuaireScreen() {
  const t = useLocalize();
  const { mock: filters, mockBackground, requestLoadMock } = useMock('User', 'filter');
  const background = mockBackground[0]?.data;
  const router = useRouter();
  /** False when the directory is the app's first screen. The header then shows the user menu, not a back button. */
  const canGoBack = useCanGoBack();
  const search = useDirectorySearch();
  const [isFiltering, setFiltering] = useState(false);
  useEffect(() => {
    requestLoadMock();
    requestLoadMock('background');
  }, [requestLoadMock]);

  /** Opens the person's profile, or a conversation with them if the app's config turns off profiles. */
  function openPerson(userId: string) {
    if (NavigationService.hasRoute('userProfile')) router.navigate('userProfile', { userId });
    else router.navigate('conversationRoom', { newUserIds: [userId] });
  }
  const clearFilters = () => search.applyFilters({});
  const sheet = annuaireScreenStyles.style;

  return (
    <View style={sheet.screen}>
      {typeof background === 'string' && (
        <ImageOpti source={{ uri: background }} format="fullScreen" style={sheet.background} />
      )}
      <LinearGradient colors={['rgba(255, 255, 255, 0.45)', 'rgba(255, 255, 255, 0.05)']} style={sheet.fade} />
      <Header
        left={canGoBack && <Header.BackButton onPress={router.goBack} />}
        right={!canGoBack && <LateralUserMenu />}
        center={
          <Text accessibilityRole="header" maxFontSizeMultiplier={HEADER_MAX_FONT_SCALE} style={sheet.title}>
            {t('annuaire')}
          </Text>
        }
      />
      <DirectorySearchField
        text={search.text}
        onChangeText={search.changeText}
        onPressFilter={filters.length > 0 ? () => setFiltering(true) : undefined}
        isFiltered={search.isFiltered}
      />
      <DirectoryList
        people={search.people}
        text={search.typed}
        state={search.state}
        onPressPerson={openPerson}
        onLoadMore={search.loadMore}
        onClearFilters={search.isFiltered ? clearFilters : undefined}
      />
      <FilterPages
        category="objectCoreFilter"
        title="directory_filter"
        notion="User"
        mock={filters}
        visible={isFiltering}
        params={search.filters}
        onPressClose={() => setFiltering(false)}
        onFiltersSave={(params) => {
          search.applyFilters(params);
          setFiltering(false);
        }}
        onResetFilters={clearFilters}
      />
    </View>
  );
}
