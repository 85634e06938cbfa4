import { StatusBar } from 'expo-status-bar';
import { Dimensions } from 'react-native';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { environment } from '@/src/core/environment';
import { NavigationService } from '@/src/core/NavigationService';
import { router } from '@/src/services/navigation/router';
import './commonComponents';
import { AppNavigator } from './navigation/appNavigation';
import { LocalizedNavigation } from './navigation/LocalizedNavigation';
import { AppContainer } from './overlays/AppContainer';
import { Debugger } from './overlays/Debugger';
import { store } from './store/store';
import { createTemplateRegistry } from './templates/createTemplateRegistry';

const templates = createTemplateRegistry();

/** Browsers have no initial insets. With this fallback, the first render does not wait until they are measured. */
const metrics = initialWindowMetrics ?? {
  frame: { x: 0, y: 0, ...Dimensions.get('window') },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
};

/** The app's root component. `setUpApp` must have run before it renders. */
export const App = () => (
  <SafeAreaProvider initialMetrics={metrics}>
    <AppContainer store={store} templates={templates}>
      <StatusBar style="dark" />
      <LocalizedNavigation
        navigationRoot={AppNavigator}
        navigationRef={NavigationService.setTopLevelNavigator}
        router={router}
      />
      <Debugger env={environment.ENV ?? ''} />
    </AppContainer>
  </SafeAreaProvider>
);
