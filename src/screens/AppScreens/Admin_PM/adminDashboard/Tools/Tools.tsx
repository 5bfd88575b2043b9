import { ScrollView, StyleSheet } from 'react-native';
import { NotLoaded } from '@/components/lists/ListStates';
import type { useFeaturesList } from '@/domain/company/useFeaturesList';
import { toolsFor } from '@/domain/features';
import { RefreshControl } from '@/platform/RefreshControl';
import { usePageVisited } from '@/services/analytics';
import { space } from '@/theme';
import { usePullToRefresh } from '../usePullToRefresh';
import { ToolsTab } from './ToolsTab';

type Props = { features: ReturnType<typeof useFeaturesList>; setToggle: (toggle: boolean) => void };

export function Tools({ features, setToggle }: Props) {
  const pull = usePullToRefresh(2000, setToggle);
  usePageVisited('Tools');
  if (!features.data) return <NotLoaded of={features} />;
  return (
    <ScrollView refreshControl={<RefreshControl {...pull} />} contentContainerStyle={styles.tiles}>
      {toolsFor(features.data).map((tool) => (
        <ToolsTab key={tool.title} tool={tool} />
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: space.m, padding: space.l, paddingTop: space.s },
});
