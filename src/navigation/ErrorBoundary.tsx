import { Component, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { FailedState } from '@/components/lists/ListStates';
import { colors } from '@/theme';
import { forgetUndrawn } from './keptForm';

type State = { failed: boolean };

/** A screen that can't be loaded or drawn fails alone, not with the whole app. */
export class ErrorBoundary extends Component<{ children: ReactNode }, State> {
  override state: State = { failed: false };

  static getDerivedStateFromError = (): State => ({ failed: true });

  override componentDidCatch = forgetUndrawn;

  override render() {
    if (!this.state.failed) return this.props.children;
    return (
      <View style={styles.page}>
        <FailedState onRetry={() => this.setState({ failed: false })} />
      </View>
    );
  }
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.white } });
