import { Component, type ReactNode } from 'react';
import { connect } from 'react-redux';
import { StyleSheet, Text, View } from 'react-native';
import * as grants from '@/features/people/data/grants';

type Props = { isDev: boolean; children?: ReactNode; /** What users see in its place; nothing without it. */ notice?: ReactNode };

/** Keeps a failing part from taking the screen with it. Its place stays empty; developers see the error there. */
class Boundary extends Component<Props, { error?: unknown; hasError: boolean }> {
  override state = { hasError: false, error: undefined as unknown };

  static getDerivedStateFromError(error: unknown) {
    return { hasError: true, error };
  }

  override render() {
    if (!this.state.hasError) return this.props.children;
    if (!this.props.isDev) return this.props.notice ?? null;
    return (
      <View style={styles.box}>
        <Text style={styles.text}>{String(this.state.error)}</Text>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  box: { padding: 10, backgroundColor: 'white', borderWidth: 1, borderColor: '#CCCCCC' },
  text: { color: 'red' },
});

type Root = Parameters<typeof grants.selectors.hasGrant>[0];
export const ErrorBoundary = connect((state: Root) => ({ isDev: grants.selectors.hasGrant(state, 'devNurv') }), {})(Boundary);
