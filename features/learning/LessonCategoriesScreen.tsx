import { useEffect, useEffectEvent, useState } from 'react';
import { ScrollView, Text, useWindowDimensions, View } from 'react-native';
import { FilterDropdown } from '@/common/components/fields/FilterDropdown';
import { Icon } from '@/common/components/icons/Icon';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { LoadFailure } from '@/common/components/page/LoadFailure';
import { Notice } from '@/common/components/page/Notice';
import { PageView } from '@/common/components/page/PageView';
import { Touchable } from '@/common/components/buttons/Touchable';
import { useIsScreenFocused } from '@/common/components/hooks/useIsScreenFocused';
import { LoadingOrOffline } from '@/common/components/page/LoadingOrOffline';
import * as me from '@/features/people/data/me';
import { NavigationService } from '@/src/core/NavigationService';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import { useRouter } from '@/src/services/navigation/useRouter';
import { Tracker } from '@/src/services/telemetry/Tracker';
import * as app from '@/src/state/app';
import * as network from '@/src/state/network';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import type { Degree } from './data/catalogue';
import * as degreesRef from './data/degreesRef';
import { DegreeTile } from './DegreeTile';
import { lessonCategoriesStyles } from './LessonCategoriesScreen.styles';
import { LessonCategoryHomeScreen } from './screens';
import { useMarkets } from './useMarkets';

/** The first screen of the learning tab: the courses available to the user. */
export default function LessonCategoriesScreen({
  route,
}: ScreenProps<{ isCorvanel?: boolean; defaultBackground?: string }>) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const degrees = useSelect(degreesRef.selectors.degrees);
  const hasBackOffice = useSelect(me.selectors.isBoGranted);
  const isConnected = useSelect(network.selectors.isConnected);
  const request = useSelect(app.selectors.request, degreesRef.LOAD_DEGREES);
  const { navigate } = useRouter();
  const { width } = useWindowDimensions();
  const isScreenFocused = useIsScreenFocused();
  const isBoGranted = hasBackOffice && route.params?.isCorvanel === true;
  const { markets, canChoose, marketId, selectedIndex, choose } = useMarkets(isBoGranted);
  const [isChoosing, setChoosing] = useState(false);

  const load = () =>
    dispatch(
      degreesRef.actions.requestLoadDegrees(
        null,
        marketId === undefined ? [] : [Number(marketId)],
        marketId !== undefined,
      ),
    );
  const reload = useEffectEvent(load);
  useEffect(() => {
    if (isScreenFocused && isConnected) reload();
  }, [isScreenFocused, isConnected, marketId]);

  useEffect(() => void LessonCategoryHomeScreen.preload(), []);

  function openDegree(degree: Degree) {
    Tracker.learning.select('degree', { tagId: degree.degreeId });
    navigate('lessonCategory', { degree, degreeId: degree.degreeId, isBoGranted });
  }
  const sheet = lessonCategoriesStyles.style;
  return (
    <View style={sheet.screen}>
      <PageView.Learning page="Learning" />
      {canChoose && (
        <Touchable accessibilityLabel={t('learning_market')} onPress={() => setChoosing(true)} style={sheet.market}>
          <Text style={sheet.marketName}>{markets[selectedIndex]?.title}</Text>
          <Icon icon="triangle-down" size={10} style={sheet.marketGlyph} />
        </Touchable>
      )}
      {degrees.length > 0 ? (
        <ScrollView bounces={false} contentContainerStyle={sheet.list}>
          {degrees.map((degree) => (
            <DegreeTile key={degree.degreeId} degree={degree} height={width * 0.2} onPress={() => openDegree(degree)} />
          ))}
        </ScrollView>
      ) : (
        <DegreesFallback
          isLoading={!request.done}
          isFailed={request.fail}
          background={route.params?.defaultBackground}
          onRetry={load}
        />
      )}
      <FilterDropdown
        values={markets}
        selectedIndex={selectedIndex}
        visible={isChoosing}
        containerStyle={sheet.dropdown}
        onClose={() => setChoosing(false)}
        onPress={(index) => {
          choose(index);
          setChoosing(false);
        }}
      />
    </View>
  );
}

type FallbackProps = { isLoading: boolean; isFailed: boolean; background?: string; onRetry: () => void };

function DegreesFallback({ isLoading, isFailed, background, onRetry }: FallbackProps) {
  const { navigate } = useRouter();
  if (isLoading) return <LoadingOrOffline />;
  if (isFailed) return <LoadFailure onRetry={onRetry} />;
  const notice = (
    <Notice
      icon="learn"
      text="no_degree"
      action={
        NavigationService.hasRoute('home') ? { label: 'ask_back_home', onPress: () => navigate('home') } : undefined
      }
    />
  );
  if (!background) return notice;
  return (
    <ImageOpti.Background source={{ uri: background }} format="fullScreen">
      <View style={lessonCategoriesStyles.style.veil}>{notice}</View>
    </ImageOpti.Background>
  );
}
