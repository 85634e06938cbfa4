import { registerRootComponent } from 'expo';
import { begin } from '@/platform/begin';
import { splash } from '@/platform/splash';
import { EnvSelectorScreen } from '@/src/app/entry/EnvSelectorScreen';
import { persistor } from '@/src/app/store/store';

splash.keep();
begin(() => {
  void persistor.read();
  registerRootComponent(EnvSelectorScreen);
});
