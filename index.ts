import { registerRootComponent } from 'expo';
import { begin } from '@/platform/begin';
import { splash } from '@/platform/splash';
import { EnvSelectorScreen } from '@/src/app/entry/EnvSelectorScreen';

splash.keep();
begin(() => registerRootComponent(EnvSelectorScreen));
