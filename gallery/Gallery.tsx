import { useSyncExternalStore } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { ErrorBoundary } from '@/common/components/page/ErrorBoundary';
import { entries, type States } from './entries';

const subscribeToHash = (onChange: () => void) => {
  window.addEventListener('hashchange', onChange);
  return () => window.removeEventListener('hashchange', onChange);
};

/** Renders all states of the component that the URL names, e.g. `/#PrimaryButton`, or a list of all components. */
export function Gallery() {
  const name = useSyncExternalStore(subscribeToHash, () => decodeURIComponent(window.location.hash.slice(1)));
  const states = entries[name];
  return (
    <ScrollView
      key={name}
      testID={`part ${name}`}
      style={styles.page}
      contentContainerStyle={styles.states}
      keyboardShouldPersistTaps="handled"
    >
      {states ? <Entry states={states} /> : <Index />}
    </ScrollView>
  );
}

const Index = () =>
  Object.keys(entries).map((name) => (
    <a key={name} href={`#${name}`} style={{ color: 'black', font: '16px Roboto-Regular' }}>
      {name}
    </a>
  ));

const Entry = ({ states }: { states: States }) =>
  Object.entries(states).map(([name, State]) => (
    <View key={name} testID={name}>
      <Text style={styles.name}>{name}</Text>
      <ErrorBoundary>
        <State />
      </ErrorBoundary>
    </View>
  ));

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: 'white' },
  states: { padding: 20, gap: 28 },
  name: { marginBottom: 8, color: '#767676', fontFamily: 'Roboto-Regular', fontSize: 12 },
});
