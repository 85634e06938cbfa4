import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';
import { loadFonts } from '@/common/components/theme/fonts';
import { isCompromised } from '@/platform/integrity';
import { splash } from '@/platform/splash';
import * as auth from '@/features/auth/data/auth';
import { App } from '@/src/app/App';
import { preloadNext, preloadPage } from '@/src/app/navigation/appNavigation';
import { registerLinks } from '@/src/app/navigation/links';
import { restart } from '@/src/app/store/restart';
import { run, store } from '@/src/app/store/store';
import type { BuildConfig, EnvConfig } from '@/src/core/environment';
import { translateBundled } from '@/src/core/deviceLanguage';
import * as appCache from '@/src/state/appCache';
import { CrashBoundary } from './CrashBoundary';
import { EnvSelector } from './EnvSelector';
import { styles } from './EnvSelector.styles';
import { readBuildConfig } from './environmentRecord';
import { setUpApp } from './setUpApp';

const build: BuildConfig = readBuildConfig();

/** The root of everything: settles which environment the app talks to, and only then starts it. */
export const EnvSelectorScreen = () => (
  <CrashBoundary>
    <Start />
  </CrashBoundary>
);

/** The code of a signed-in user's first page is on its way before anything else begins; that of the next ones follows once it is drawn. */
function preloadStart() {
  const state = store.getState();
  if (auth.selectors.logged(state)) preloadPage(appCache.selectors.keyValue<string>(state, appCache.START_PAGE_KEY) ?? '//home');
  void preloadNext();
}

function Start() {
  const [stage, setStage] = useState<'checking' | 'choosing' | 'refused' | 'running'>('checking');
  const [failure, setFailure] = useState<{ error: unknown }>();

  /** The first drawing is the heaviest: typefaces, stored state and the first calls are on their way before it. */
  async function handleSelectEnv(environment: EnvConfig) {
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
    // Android draws the root anew when its user has chosen larger letters, and so does a change of the code in development.
    // The tasks of the first time are still at work then, and two of each would send everything twice.
    if (run.hasBegun) return void restart();
    void isCompromised().then((isUnsafe) => {
      if (!isUnsafe && !('envs' in build)) return handleSelectEnv(build);
      setStage(isUnsafe ? 'refused' : 'choosing');
      splash.hide();
    });
  }, []);

  if (failure) throw failure.error;
  if (stage === 'running') return <App />;
  if (stage === 'choosing' && 'envs' in build) return <EnvSelector envs={build.envs} onSelectEnv={handleSelectEnv} />;
  if (stage === 'checking') return null;
  return (
    <View style={styles.refusal}>
      <Text style={[styles.text, styles.notice]}>{translateBundled('device_compromised')}</Text>
    </View>
  );
}
