import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Icon } from '@/components/Icon';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { useLater } from '@/services/timing';
import { colors, radius, space, type } from '@/theme';

/** Asks, before a daily report is made, whether the tasks are up to date. */
export function DprRbSheet_dpr({ ConfirmTodaysTaskStatusRbSheet: sheet }: { ConfirmTodaysTaskStatusRbSheet: SheetControl }) {
  const navigation = useStaffNavigation();
  const later = useLater();

  const update = () =>
    later(500, () => {
      sheet.close();
      later(500, () => navigation.navigate('SelectProjectsToUpdateTasksScreen'));
    });

  return (
    <Sheet control={sheet} height={386}>
      <View style={styles.content}>
        <View style={styles.sign}>
          <Icon name="clipboard-text-clock-outline" size={48} color={colors.primaryLight} />
        </View>
        <Text accessibilityRole="header" style={styles.question}>
          Did You Update Today’s Tasks on Task Manager?
        </Text>
        <Button label="No I haven’t, Update Tasks" onPress={update} />
        <Button kind="outlined" label="Yes I have, Generate Report" onPress={() => sheet.close()} />
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  content: { flex: 1, justifyContent: 'center', gap: space.m, paddingHorizontal: space.l, paddingBottom: space.l },
  sign: {
    alignSelf: 'center',
    width: 88,
    height: 88,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    backgroundColor: colors.selected,
  },
  question: { ...type.title, textAlign: 'center', paddingBottom: space.s },
});
