import { useSyncExternalStore } from 'react';
import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { ErrorBoundary } from '@/common/components/ErrorBoundary';
import { parts, type States } from './parts';

const PHONES = [
  [360, 780],
  [414, 896],
] as const;

const watchAddress = (onChange: () => void) => {
  window.addEventListener('hashchange', onChange);
  return () => window.removeEventListener('hashchange', onChange);
};

/** On a phone, the part that the address names; in a wider window a list of all parts beside a narrow and a wide phone. */
export function Gallery() {
  const name = useSyncExternalStore(watchAddress, () => decodeURIComponent(window.location.hash.slice(1)));
  const isPhone = useWindowDimensions().width < 600;
  const states = parts[name];
  if (!isPhone) return <Desk name={name || Object.keys(parts)[0]!} />;
  return <SafeAreaProvider>{states ? <Part key={name} states={states} /> : <Index />}</SafeAreaProvider>;
}

const Index = ({ current }: { current?: string }) => (
  <nav style={{ display: 'flex', flexDirection: 'column', gap: 2, padding: 16, font: '14px Roboto-Regular', overflowY: 'auto' }}>
    {Object.keys(parts).map((name) => (
      <a key={name} href={`#${name}`} style={{ padding: '6px 8px', color: 'black', textDecoration: 'none', background: name === current ? '#eee' : undefined }}>
        {name}
      </a>
    ))}
  </nav>
);

const Desk = ({ name }: { name: string }) => (
  <div style={{ display: 'flex', height: '100vh', background: '#fafafa' }}>
    <Index current={name} />
    <div style={{ display: 'flex', gap: 32, padding: 24, overflow: 'auto' }}>
      {PHONES.map(([width, height]) => (
        <iframe key={`${name} ${width}`} title={`${name} at ${width}`} src={`${window.location.search}#${name}`} width={width} height={height} />
      ))}
    </div>
  </div>
);

const Part = ({ states }: { states: States }) => (
  <ScrollView style={styles.page} contentContainerStyle={styles.states} keyboardShouldPersistTaps="handled">
    {Object.entries(states).map(([name, State]) => (
      <View key={name} testID={name}>
        <Text style={styles.name}>{name}</Text>
        <ErrorBoundary>
          <State />
        </ErrorBoundary>
      </View>
    ))}
  </ScrollView>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: 'white' },
  states: { padding: 20, gap: 28 },
  name: { marginBottom: 8, color: '#767676', fontFamily: 'Roboto-Regular', fontSize: 12 },
});
