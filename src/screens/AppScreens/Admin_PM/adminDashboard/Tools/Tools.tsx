import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { RefreshControl } from '@/platform/RefreshControl';
import { usePageVisited } from '@/services/analytics';
import { useLater } from '@/services/timing';
import { space } from '@/theme';
import { ToolsTab } from './ToolsTab';
import { tilesFor } from './tiles';

type Props = { featuresList: string[]; setToggle: (toggle: boolean) => void };

export function Tools({ featuresList, setToggle }: Props) {
  const later = useLater();
  const [refreshing, setRefreshing] = useState(false);
  usePageVisited('Tools');

  const refresh = () => {
    setRefreshing(true);
    setToggle(false);
    later(2000, () => {
      setToggle(true);
      setRefreshing(false);
    });
  };

  return (
    <ScrollView
      refreshControl={<RefreshControl refreshing={refreshing} onRefresh={refresh} />}
      contentContainerStyle={styles.tiles}
    >
      {tilesFor(featuresList).map((tile) => (
        <ToolsTab key={tile.title} tile={tile} />
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: space.m, padding: space.l, paddingTop: space.s },
});
