import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { scaledLines, textScale } from '@/components/textScale';
import { projectHomeOf, type ProjectToolKey } from '@/domain/features';
import type { ActiveProject } from '@/domain/projects/types';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { formatDate } from '@/services/dates';
import { useAppDispatch } from '@/store';
import { setProID, setProName } from '@/store/loader/actions';
import { colors, radius, space, type } from '@/theme';

export const ROW_HEIGHT = 72 * textScale();

/** One project in the list. A press makes it the current project and opens the tool for it. */
export function SelectProjectCard({ project, cameFrom }: { project: ActiveProject; cameFrom: ProjectToolKey }) {
  const navigation = useStaffNavigation();
  const dispatch = useAppDispatch();
  const { _id, name, updatedAt } = project;
  const open = () => {
    // Some tools read the project from the store.
    dispatch(setProName(name));
    dispatch(setProID(_id));
    navigation.navigate(projectHomeOf(cameFrom), { projectName: name, projectId: _id });
  };
  return (
    <Pressable accessibilityRole="button" onPress={open} style={({ pressed }) => [styles.row, pressed && styles.pressed]}>
      <View style={styles.folder}>
        <Icon name="folder" color={colors.primaryLight} />
      </View>
      <View style={styles.texts}>
        <Text numberOfLines={Math.min(scaledLines(1), 2)} style={type.heading}>
          {name}
        </Text>
        <Text style={type.small}>Last Updated : {formatDate(updatedAt, 'DD MMM YY')}</Text>
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { height: ROW_HEIGHT, flexDirection: 'row', alignItems: 'center', gap: space.m, paddingHorizontal: space.l },
  pressed: { backgroundColor: colors.selected },
  folder: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.card,
    backgroundColor: colors.selected,
  },
  texts: { flex: 1 },
});
