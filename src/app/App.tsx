import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import StartScreen from './boot/StartScreen';
import { store } from './store/store';

/** The app's screens; `setUpApp` has run before they are drawn. */
export function App() {
  return (
    <SafeAreaProvider>
      <Provider store={store}>
        <StartScreen />
      </Provider>
    </SafeAreaProvider>
  );
}
