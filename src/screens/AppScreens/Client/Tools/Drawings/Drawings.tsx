import { type RouteProp, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Chips } from '@/components/Chips';
import { AllFiles } from '@/components/drawings/AllFiles';
import { RunningUploads } from '@/components/files/RunningUploads';
import { Screen } from '@/components/Screen';
import { filesAddress } from '@/domain/drawings/requests';
import { isShared } from '@/domain/drawings/shared';
import type { DrawingStatus, FileContainer } from '@/domain/drawings/types';
import type { ClientRoutes } from '@/navigation/routes';
import { colors, space, type } from '@/theme';

const chips: { name: string; status?: DrawingStatus }[] = [
  { name: 'All Files' },
  { name: 'Approved', status: 2 },
  { name: 'In Discussion', status: 0 },
];

const shared = (entries: readonly FileContainer[]) => entries.filter(isShared);

/** Lists the drawings and other files that the firm shares with the client. */
export function Drawings() {
  const { projectId } = useRoute<RouteProp<ClientRoutes, 'Drawings'>>().params;
  const [chip, setChip] = useState(0);
  return (
    <Screen title="My Drawings">
      <Chips chipsArr={chips} selectedIndex={chip} setSelectedIndex={setChip} inset={space.l} />
      <Text style={styles.head}>Name</Text>
      <View style={styles.list}>
        <AllFiles url={filesAddress(projectId, chips[chip].status)} projectId={projectId} listed={shared} />
      </View>
      <RunningUploads />
    </Screen>
  );
}

const styles = StyleSheet.create({
  head: { ...type.label, paddingHorizontal: space.l, paddingVertical: space.m, borderBottomWidth: 1, borderColor: colors.line },
  list: { flex: 1 },
});
