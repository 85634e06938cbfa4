import { NavigationContainer } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AnimatedApplyButton } from '@/common/components/headers/AnimatedApplyButton';
import { Header } from '@/common/components/headers/Header';
import { mainStackOptions } from '@/common/components/headers/MainHeader';
import { onboardingOptions } from '@/common/components/headers/OnboardingHeader';
import { backHeader, ctaHeader } from '@/common/components/headers/stackHeaders';
import { TextButton } from '@/common/components/buttons/TextButton';
import * as onboarding from '@/features/auth/data/onboarding';
import * as grants from '@/features/people/data/grants';
import { NavigationService } from '@/src/core/NavigationService';
import type { ScreenOptions } from '@/src/services/navigation/featureNavigation';
import { useAppDispatch } from '@/src/state/storeHooks';
import { buildNavigator } from './buildNavigator';

const Empty = () => <View />;

/** Renders an empty screen with the given header options inside a real navigator. */
function onScreen(navigationOptions: ScreenOptions, params?: Record<string, unknown>) {
  const Screen = buildNavigator({
    navigator: 'stack',
    routes: { screen: { screen: Empty, navigationOptions, params } },
  });
  return () => (
    <View style={styles.screen}>
      <NavigationContainer documentTitle={{ enabled: false }}>
        <Screen />
      </NavigationContainer>
    </View>
  );
}

const Main = onScreen(mainStackOptions);
const Onboarding = onScreen(onboardingOptions);
const noop = () => {};

export const states = {
  'Back, large title': onScreen(backHeader('bookmark')),
  'Back, small title': onScreen(backHeader('unpublished_content', true)),
  'Back, long title': onScreen(backHeader('no_internet_access')),
  'With an action': onScreen(ctaHeader('settings', 'next')),
  'With an action, long title': onScreen(ctaHeader('unpublished_content', 'next')),
  'Main screens, for an administrator': () => {
    const dispatch = useAppDispatch();
    useState(() => {
      NavigationService.setPaths(new Map([['codeGeneratorCategory', []]]));
      setTimeout(() => dispatch(grants.actions.loadGrantsSuccess({ manageInvite: true })));
    });
    return <Main />;
  },
  'Onboarding: a press moves the progress on': () => {
    const dispatch = useAppDispatch();
    const [step, setStep] = useState(1);
    function show(progress: number) {
      const content = { template: '', progress: progress / 4, datas: {}, metas: {}, routes: {} };
      dispatch(onboarding.actions.loadFlowSuccess({ [`step${progress}`]: content }));
      dispatch(onboarding.actions.setStepName(`step${progress}`));
      setStep((progress % 4) + 1);
    }
    return (
      <View>
        <Onboarding />
        <TextButton label={`Step ${step}`} onPress={() => show(step)} />
      </View>
    );
  },
  'In a page: search': () => {
    const [text, setText] = useState('');
    return (
      <Header
        left={<Header.BackButton onPress={noop} />}
        right={
          <Header.SearchField
            value={text}
            onChange={setText}
            placeholder="Find a colleague"
            iconLeft="search"
            iconRight="close"
            onPressRightAction={() => setText('')}
          />
        }
      />
    );
  },
  'In a page: title and buttons': () => (
    <Header
      left={<Header.BackButton onPress={noop} label="Filters" />}
      right={
        <View style={styles.row}>
          <Header.IconButton icon="filter" label="Filter" onPress={noop} />
          <Header.IconButton icon="search" label="Search" onPress={noop} isLast />
        </View>
      }
    />
  ),
  'Apply button: slides in and out': () => {
    const [isOpening, setOpening] = useState(true);
    return (
      <View style={styles.page}>
        <TextButton label="Change the filter" onPress={() => setOpening(!isOpening)} />
        <AnimatedApplyButton label="Apply" isOpening={isOpening} onPress={noop} />
      </View>
    );
  },
};

const styles = StyleSheet.create({
  screen: { height: 90, marginHorizontal: -20, backgroundColor: 'white', borderBottomWidth: 1, borderColor: '#eee' },
  page: { height: 200, overflow: 'hidden' },
  row: { flexDirection: 'row' },
});
