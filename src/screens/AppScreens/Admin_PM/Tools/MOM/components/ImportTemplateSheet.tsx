import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Icon } from '@/components/Icon';
import { EmptyState } from '@/components/lists/ListStates';
import { LoadedList } from '@/components/lists/LoadedList';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { scaledLines } from '@/components/textScale';
import type { MomPointTemplate } from '@/domain/minutes/types';
import { formatDate } from '@/services/dates';
import type { Loaded } from '@/services/loading';
import { colors, space, type } from '@/theme';

type Props = { control: SheetControl; templates: Loaded<MomPointTemplate[]>; onImport: (template: MomPointTemplate) => void };

/** Lets the user pick points that were saved as a template. */
export function ImportTemplateSheet({ control, templates, onImport }: Props) {
  const [selected, setSelected] = useState<MomPointTemplate>();
  return (
    <Sheet control={control} height={440} title="Import Template" onClosed={() => setSelected(undefined)}>
      <LoadedList
        list={templates}
        empty={<EmptyState title="No templates yet" text="Tick “Save as template” under your points to keep them." />}
        drawRow={(template) => {
          const isSelected = template._id === selected?._id;
          return (
            <Pressable
              accessibilityRole="radio"
              accessibilityLabel={template.templateName}
              aria-checked={isSelected}
              style={styles.row}
              onPress={() => setSelected(template)}
            >
              <Icon name={isSelected ? 'radiobox-marked' : 'radiobox-blank'} color={isSelected ? colors.primary : colors.textSoft} />
              <View style={styles.texts}>
                <Text numberOfLines={scaledLines(1)} style={type.label}>
                  {template.templateName}
                </Text>
                <Text style={type.small}>{`Create on: ${formatDate(template.createdAt, 'DD MMM YY')}`}</Text>
              </View>
            </Pressable>
          );
        }}
      />
      <Button label="Import" disabled={!selected} style={styles.button} onPress={() => selected && onImport(selected)} />
    </Sheet>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.m, minHeight: 56, paddingHorizontal: space.l },
  texts: { flex: 1 },
  button: { margin: space.l },
});
