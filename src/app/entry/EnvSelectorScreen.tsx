import { useEffect, useState } from 'react';
import { Image, Text, View } from 'react-native';
import { buildConfig as build } from '@/buildConfig';
import { loadFonts } from '@/common/components/theme/fonts';
import { isCompromised } from '@/platform/system/integrity';
import { splash } from '@/platform/system/splash';
import * as auth from '@/features/auth/data/auth';
import { App } from '@/src/app/App';
import { preloadNext, preloadScreen } from '@/src/app/navigation/appNavigation';
import { registerLinks } from '@/src/app/navigation/links';
import { restart } from '@/src/app/store/restart';
import { run, store } from '@/src/app/store/store';
import type { EnvConfig } from '@/src/core/environment';
import { translateBundled } from '@/src/core/deviceLanguage';
import * as appCache from '@/src/state/appCache';
import { CrashBoundary } from './CrashBoundary';
import { EnvSelector } from './EnvSelector';
import { styles } from './EnvSelector.styles';
import { EXPECTED, missingSettings, REQUIRED } from './missingSettings';
import { setUpApp } from './setUpApp';
import './versionInfo.json';

/** The registered root component: determines the environment, then starts the app. */
export const EnvSelectorScreen = () => (
  <CrashBoundary>
    <Start />
  </CrashBoundary>
);

/** Loads the code of the first screen and of the likely next screens in advance. */
function preloadStart() {
  const state = store.getState();
  if (auth.selectors.logged(state))
    preloadScreen(appCache.selectors.keyValue<string>(state, appCache.START_PAGE_KEY) ?? '//home');
  void preloadNext();
}

function Start() {
  const [stage, setStage] = useState<'checking' | 'choosing' | 'starting' | 'running'>('checking');
  const [refusal, setRefusal] = useState<string>();
  const [failure, setFailure] = useState<{ error: unknown }>();

  function refuse(reason: string) {
    setRefusal(reason);
    splash.hide();
  }

  /** Starts the app with the chosen back end, and loads the saved state and fonts before the first render. */
  async function handleSelectEnv(environment: EnvConfig) {
    const missing = missingSettings(environment, REQUIRED);
    if (missing) return refuse(missing);
    const warning = missingSettings(environment, EXPECTED);
    if (warning) console.warn(warning);
    if ('envs' in build) setStage('starting');
    try {
      registerLinks();
      const { restored } = setUpApp(environment, preloadStart);
      await Promise.all([restored, loadFonts()]);
      setStage('running');
    } catch (error) {
      setFailure({ error });
    }
  }

  useEffect(() => {
    // Android remounts the root component when the font size changes. Restart then, or all sagas would run twice.
    if (run.hasBegun) return void restart();
    void isCompromised().then((isUnsafe) => {
      if (isUnsafe) return refuse(translateBundled('device_compromised'));
      if (!('envs' in build)) return handleSelectEnv(build);
      setStage('choosing');
      splash.hide();
    });
  }, []);

  if (failure) throw failure.error;
  if (refusal)
    return (
      <View style={styles.refusal}>
        <Text style={[styles.text, styles.notice]}>{refusal}</Text>
      </View>
    );
  if (stage === 'running') return <App />;
  if (stage === 'choosing' && 'envs' in build) return <EnvSelector envs={build.envs} onSelectEnv={handleSelectEnv} />;
  return stage === 'starting' && <Splash />;
}

/** Looks like the native splash screen, which cannot be shown again after the environment selector. */
const Splash = () => (
  <View style={styles.splash}>
    <Image source={require('@/assets/splash.png')} style={styles.logo} accessible={false} />
  </View>
);
