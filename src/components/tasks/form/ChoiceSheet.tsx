import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { colors, space, touch, type } from '@/theme';

type Props<Choice> = {
  control: SheetControl;
  title?: string;
  choices: readonly Choice[];
  text: (choice: Choice) => string;
  before?: (choice: Choice) => ReactNode;
  onPick: (choice: Choice) => void;
};

/** A sheet with a few options. It closes when the user picks one. */
export const ChoiceSheet = <Choice,>({ control, title, choices, text, before, onPick }: Props<Choice>) => (
  <Sheet control={control} height={240} title={title} titleStyle={type.heading}>
    <View>
      {choices.map((choice) => (
        <Pressable
          key={text(choice)}
          accessibilityRole="button"
          accessibilityLabel={text(choice)}
          style={({ pressed }) => [styles.row, pressed && styles.pressed]}
          onPress={() => {
            onPick(choice);
            control.close();
          }}
        >
          {before?.(choice)}
          <Text style={type.body}>{text(choice)}</Text>
        </Pressable>
      ))}
    </View>
  </Sheet>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.m, minHeight: touch, paddingHorizontal: space.l },
  pressed: { backgroundColor: colors.selected },
});
