import { Pressable, StyleSheet, Text, View } from 'react-native';
import { TouchArea } from '@/components/buttons/TouchArea';
import { Icon } from '@/components/Icon';
import { colors, radius, space, type } from '@/theme';

type ChipProps = { text: string; corner: number; onRemove: () => void };

const RemovableChip = ({ text, corner, onRemove }: ChipProps) => (
  <View style={[styles.chip, { borderRadius: corner }]}>
    <Text numberOfLines={1} style={styles.text}>
      {text}
    </Text>
    <Pressable accessibilityRole="button" accessibilityLabel={`Remove ${text}`} onPress={onRemove}>
      <TouchArea />
      <Icon name="close-circle" size={16} color={colors.late} />
    </Pressable>
  </View>
);

/** A chosen file. */
export const SelectedFileCard = ({ data, deleteItem }: { data: { fileName: string }; deleteItem: () => void }) => (
  <RemovableChip text={data.fileName} corner={radius.field} onRemove={deleteItem} />
);

/** A chosen person. */
export const WatcherNameCard = ({ data, removeWatcher }: { data: { fullName: string }; removeWatcher: () => void }) => (
  <RemovableChip text={data.fullName} corner={4} onRemove={removeWatcher} />
);

const styles = StyleSheet.create({
  chip: {
    maxWidth: '100%',
    minHeight: 32,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingHorizontal: space.s,
    borderWidth: 1,
    borderColor: colors.lightGrey,
  },
  text: { ...type.small, flexShrink: 1 },
});
