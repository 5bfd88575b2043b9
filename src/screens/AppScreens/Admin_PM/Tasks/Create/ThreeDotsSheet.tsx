import { Pressable, StyleSheet, Text, useWindowDimensions } from 'react-native';
import { Icon } from '@/components/Icon';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { colors, radius, space, type } from '@/theme';

type Props = { sheetRef: SheetControl; deleteFunction: () => void };

export function ThreeDotsSheet({ sheetRef, deleteFunction }: Props) {
  const { height } = useWindowDimensions();
  return (
    <Sheet control={sheetRef} height={height * 0.15}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel="Delete"
        style={({ pressed }) => [styles.row, pressed && styles.pressed]}
        onPress={deleteFunction}
      >
        <Icon name="trash-can-outline" color={colors.error} />
        <Text style={type.body}>Delete</Text>
      </Pressable>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    height: 48,
    marginHorizontal: space.l,
    paddingHorizontal: space.m,
    borderWidth: 1,
    borderColor: colors.line,
    borderRadius: radius.field,
  },
  pressed: { backgroundColor: colors.selected },
});
