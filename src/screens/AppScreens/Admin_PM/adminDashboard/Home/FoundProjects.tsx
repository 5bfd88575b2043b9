import { ActivityIndicator, FlatList, Pressable, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import type { LoadedPart } from '@/domain/projects/search';
import type { ProjectRecord } from '@/domain/projects/types';
import { colors, radius, space, type } from '@/theme';
import { findProjects, stateOf } from './projectSearch';

type Props = {
  projects: ProjectRecord[];
  extent: LoadedPart;
  text: string;
  onPick: (project: ProjectRecord) => void;
  onRetry: () => void;
};

/** Covers the tab while the user searches its projects. */
export function FoundProjects({ projects, extent, text, onPick, onRetry }: Props) {
  const found = findProjects(projects, text);
  return (
    <View style={styles.layer}>
      <FlatList
        data={found}
        keyExtractor={({ _id }) => _id}
        keyboardShouldPersistTaps="handled"
        style={styles.list}
        ItemSeparatorComponent={Line}
        ListFooterComponent={text === '' ? undefined : <Rest none={found.length === 0} extent={extent} onRetry={onRetry} />}
        renderItem={({ item }) => {
          const { label, color } = stateOf(item.status);
          return (
            <Pressable
              accessibilityRole="button"
              style={({ pressed }) => [styles.row, pressed && styles.pressed]}
              onPress={() => onPick(item)}
            >
              <Text numberOfLines={1} style={styles.name}>
                {item.name}
              </Text>
              <Text style={[type.small, { color }]}>{label}</Text>
            </Pressable>
          );
        }}
      />
    </View>
  );
}

/**
 * Says below the results whether more projects are loading, couldn't be loaded, or don't match. Only a complete list can
 * tell that nothing matches.
 */
function Rest({ none, extent, onRetry }: { none: boolean; extent: LoadedPart; onRetry: () => void }) {
  if (extent === 'all') return none && <Text style={[styles.text, styles.note]}>No Projects to Show</Text>;
  if (extent === 'some') return <ActivityIndicator color={colors.primary} accessibilityLabel="Loading" style={styles.note} />;
  return (
    <View style={styles.note}>
      <Text style={styles.text}>Not all projects could be loaded</Text>
      <Button kind="text" label="Try again" onPress={onRetry} />
    </View>
  );
}

const Line = () => <View style={styles.line} />;

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, padding: space.l, backgroundColor: '#00000090' },
  list: { flexGrow: 0, borderRadius: radius.card, backgroundColor: colors.white },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.m, minHeight: 52, paddingHorizontal: space.l },
  pressed: { backgroundColor: colors.selected },
  name: { ...type.body, flex: 1 },
  note: { padding: space.l, alignItems: 'center' },
  text: { ...type.body, color: colors.textSoft, textAlign: 'center' },
  line: { height: 1, backgroundColor: colors.line },
});
