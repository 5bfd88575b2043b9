import { ScrollView, StyleSheet } from 'react-native';
import { RefreshControl } from '@/platform/RefreshControl';
import { usePageVisited } from '@/services/analytics';
import { space } from '@/theme';
import { usePullToRefresh } from '../usePullToRefresh';
import { ToolsTab } from './ToolsTab';
import { tilesFor } from './tiles';

type Props = { featuresList: string[]; setToggle: (toggle: boolean) => void };

export function Tools({ featuresList, setToggle }: Props) {
  const pull = usePullToRefresh(2000, setToggle);
  usePageVisited('Tools');
  return (
    <ScrollView refreshControl={<RefreshControl {...pull} />} contentContainerStyle={styles.tiles}>
      {tilesFor(featuresList).map((tile) => (
        <ToolsTab key={tile.title} tile={tile} />
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: space.m, padding: space.l, paddingTop: space.s },
});
