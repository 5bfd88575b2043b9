import { StyleSheet, View } from 'react-native';
import { CreateTile } from '@/components/create/CreateTile';
import { useProjectWork } from '@/components/create/useProjectWork';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { useLater } from '@/services/timing';
import { space } from '@/theme';

/** Lets the user create something from a project's list of tasks, in any of their projects. */
export function ProjectOverviewTaskOptionsBottomsheet({ createOptionsRef }: { createOptionsRef: SheetControl }) {
  const later = useLater();
  const { options, pickers } = useProjectWork();
  return (
    <>
      <Sheet control={createOptionsRef} height={250} title="Create New">
        <View style={styles.row}>
          {options.map(({ label, icon, act }) => (
            <CreateTile
              key={label}
              label={label}
              icon={icon}
              // Ignore further presses while the sheet closes.
              onPress={() => createOptionsRef.phase() === 'open' && createOptionsRef.close(() => later(500, act))}
            />
          ))}
        </View>
      </Sheet>
      {pickers}
    </>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', paddingHorizontal: space.s, paddingTop: space.m } });
