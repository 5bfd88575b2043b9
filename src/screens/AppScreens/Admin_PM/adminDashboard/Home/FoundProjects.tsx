import { FlatList, Pressable, StyleSheet, Text, View } from 'react-native';
import type { ProjectRecord } from '@/screens/AppScreens/Admin_PM/Projects/types';
import { colors, radius, space, type } from '@/theme';
import { findProjects, stateOf } from './projectSearch';

type Props = {
  projects: ProjectRecord[];
  /** Whether these are all: only then is it known that nothing is found. */
  complete: boolean;
  text: string;
  onPick: (project: ProjectRecord) => void;
};

/** Lies over the tab while its projects are searched. */
export function FoundProjects({ projects, complete, text, onPick }: Props) {
  const empty = text !== '' && complete ? <Text style={styles.empty}>No Projects to Show</Text> : undefined;
  return (
    <View style={styles.layer}>
      <FlatList
        data={findProjects(projects, text)}
        keyExtractor={({ _id }) => _id}
        keyboardShouldPersistTaps="handled"
        style={styles.list}
        ItemSeparatorComponent={Line}
        ListEmptyComponent={empty}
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

const Line = () => <View style={styles.line} />;

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, padding: space.l, backgroundColor: '#00000090' },
  list: { flexGrow: 0, borderRadius: radius.card, backgroundColor: colors.white },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.m, minHeight: 52, paddingHorizontal: space.l },
  pressed: { backgroundColor: colors.selected },
  name: { ...type.body, flex: 1 },
  empty: { ...type.body, padding: space.l, color: colors.textSoft, textAlign: 'center' },
  line: { height: 1, backgroundColor: colors.line },
});
