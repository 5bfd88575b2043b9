import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { EmptyState } from '@/components/lists/ListStates';
import { Screen } from '@/components/Screen';
import { colors, radius, space, type } from '@/theme';

/** Shown instead of a task that was deleted after it was listed. */
export const GoneTask = ({ name, text = 'Somebody has deleted it.' }: { name: string; text?: string }) => (
  <Screen title={name}>
    <EmptyState title="This task is no longer there" text={text} />
  </Screen>
);

/** Shown above older details of a task, if the latest could not be loaded. */
export const NotLatest = ({ onRetry }: { onRetry: () => void }) => (
  <View style={styles.failed}>
    <Text style={styles.text}>The latest state could not be loaded</Text>
    <Button kind="text" label="Try again" onPress={onRetry} />
  </View>
);

const styles = StyleSheet.create({
  failed: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingLeft: space.m,
    borderRadius: radius.card,
    backgroundColor: colors.quiet,
  },
  text: { ...type.body, flex: 1 },
});
