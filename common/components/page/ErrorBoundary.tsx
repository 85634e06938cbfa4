import { Component, type ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import * as grants from '@/features/people/data/grants';
import { useSelect } from '../connected';

type Props = {
  children?: ReactNode;
  /** What users see in its place; nothing without it. */ notice?: ReactNode;
  onError?: () => void;
};

/** Keeps a failing part from taking the screen with it. Its place stays empty; developers see the error there. */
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
