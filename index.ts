import { registerRootComponent } from 'expo';
import { begin } from '@/platform/system/begin';
import { splash } from '@/platform/system/splash';
import { EnvSelectorScreen } from '@/src/app/entry/EnvSelectorScreen';
import { persistor } from '@/src/app/store/store';

splash.keep();
begin(() => {
  void persistor.read();
  registerRootComponent(EnvSelectorScreen);
});
