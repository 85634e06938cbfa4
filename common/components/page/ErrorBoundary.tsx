import { Component, type ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import * as grants from '@/features/people/data/grants';
import { useSelect } from '@/src/state/storeHooks';

type Props = {
  children?: ReactNode;
  /** The fallback that users see after an error. Without it, nothing is rendered. */
  notice?: ReactNode;
  onError?: () => void;
};

/** Catches render errors so that they do not crash the screen. Users see `notice`; developers see the error. */
export class ErrorBoundary extends Component<Props, { error?: unknown; hasError: boolean }> {
  override state = { hasError: false, error: undefined as unknown };

  static getDerivedStateFromError(error: unknown) {
    return { hasError: true, error };
  }

  override componentDidCatch() {
    this.props.onError?.();
  }

  override render() {
    return this.state.hasError ? <Fault error={this.state.error} notice={this.props.notice} /> : this.props.children;
  }
}

function Fault({ error, notice }: { error: unknown; notice: ReactNode }) {
  const isDeveloper = useSelect(grants.selectors.hasGrant, 'devNurv');
  if (!isDeveloper) return notice;
  return (
    <View style={styles.box}>
      <Text style={styles.text}>{String(error)}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { padding: 10, backgroundColor: 'white', borderWidth: 1, borderColor: '#CCCCCC' },
  text: { color: 'red' },
});
