import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { scaledLines } from '@/components/textScale';
import type { Person } from '@/domain/rfi/draft';
import { colors, space, type } from '@/theme';

type Props = { control: SheetControl; watchers: Person[]; onRemove: (watcher: Person) => void };

export const WatchersBottomSheet = ({ control, watchers, onRemove }: Props) => (
  <Sheet control={control} height={440}>
    <View style={styles.row}>
      <IconButton icon="arrow-left" label="Close watchers" onPress={() => control.close()} />
      <Text accessibilityRole="header" style={type.heading}>
        Watchers
      </Text>
    </View>
    <ScrollView>
      {watchers.map((watcher) => (
        <View key={watcher.id} style={[styles.row, styles.watcher]}>
          <Text numberOfLines={scaledLines(1)} style={styles.name}>
            {watcher.name}
          </Text>
          <IconButton icon="close" label={`Remove ${watcher.name}`} onPress={() => onRemove(watcher)} />
        </View>
      ))}
    </ScrollView>
  </Sheet>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: space.s },
  watcher: { minHeight: 52, paddingLeft: space.l, borderBottomWidth: 1, borderColor: colors.line },
  name: { ...type.body, flex: 1 },
});
