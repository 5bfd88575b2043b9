import { Component, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { FailedState } from '@/components/lists/ListStates';
import { loadNewBuild } from '@/platform/newBuild';
import { colors } from '@/theme';
import { forgetUnrendered } from './keptForm';

type State = { failed: boolean };

/** Shows a retry button in place of a screen that fails to load or render, while the rest of the app goes on. */
export class ErrorBoundary extends Component<{ children: ReactNode }, State> {
  override state: State = { failed: false };

  static getDerivedStateFromError = (): State => ({ failed: true });

  override componentDidCatch = forgetUnrendered;

  private retry = () => {
    void loadNewBuild();
    this.setState({ failed: false });
  };

  override render() {
    if (!this.state.failed) return this.props.children;
    return (
      <View style={styles.page}>
        <FailedState onRetry={this.retry} />
      </View>
    );
  }
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.white } });
