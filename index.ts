import { registerRootComponent } from 'expo';
import { splash } from '@/platform/splash';
import { EnvSelectorScreen } from '@/src/app/entry/EnvSelectorScreen';

splash.keep();
registerRootComponent(EnvSelectorScreen);
