import { StyleSheet, View } from 'react-native';
import { CreateTile } from '@/components/create/CreateTile';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { useLater } from '@/services/timing';
import { space } from '@/theme';

type Props = { InventoryOptionsRbsheetRef: SheetControl; projId: string; projectName?: string };

/** Lets the user issue, receive or request a project's material. */
export function InventoryOptionsRbsheet({ InventoryOptionsRbsheetRef: sheet, projId, projectName }: Props) {
  const navigation = useStaffNavigation();
  const later = useLater();
  // Ignore further presses while the sheet closes.
  const choose = (go: () => void) => () => sheet.phase() === 'open' && sheet.close(() => later(500, go));
  return (
    <Sheet control={sheet} height={200}>
      <View style={styles.row}>
        <CreateTile
          label="Material Issue"
          icon="materialIssue"
          onPress={choose(() => navigation.navigate('MaterialIssued', { projId }))}
        />
        <CreateTile
          label="Material Received"
          icon="materialReceived"
          onPress={choose(() => navigation.navigate('MaterialReceved', { projId }))}
        />
        <CreateTile
          label="Material Request"
          icon="material"
          onPress={choose(() => navigation.navigate('Material_Request', { projectId: projId, projectName }))}
        />
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', paddingHorizontal: space.s, paddingTop: space.m } });
