import type { ReactNode } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import type { Store } from 'redux';

const METRICS = { frame: { x: 0, y: 0, width: 414, height: 896 }, insets: { top: 0, left: 0, right: 0, bottom: 0 } };

/** The providers for a component test: the store and a phone-sized safe area. */
export const PhoneScreen = ({ store, children }: { store: Store; children: ReactNode }) => (
  <Provider store={store}>
    <SafeAreaProvider initialMetrics={METRICS}>{children}</SafeAreaProvider>
  </Provider>
);
