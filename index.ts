import { registerRootComponent } from 'expo';
import { whenBundleEvaluated } from '@/platform/system/whenBundleEvaluated';
import { splash } from '@/platform/system/splash';
import { EnvSelectorScreen } from '@/src/app/entry/EnvSelectorScreen';
import { persistor } from '@/src/app/store/store';

splash.keep();
whenBundleEvaluated(() => {
  // `restore` reports a failure.
  persistor.read().catch(() => {});
  registerRootComponent(EnvSelectorScreen);
});
