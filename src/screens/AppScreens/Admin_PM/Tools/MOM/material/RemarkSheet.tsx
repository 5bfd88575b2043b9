import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { FormScroll } from '@/components/fields/FormScroll';
import { LinesField } from '@/components/fields/LinesField';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import type { HeldMaterialItem } from '@/domain/minutes/types';
import { space, type } from '@/theme';

type Props = {
  item: HeldMaterialItem | undefined;
  onAdd: (uuid: string, changes: Pick<HeldMaterialItem, 'remarks'>) => void;
};

/** Lets the user edit the remark on a material. If the sheet closes without "Add", the change is lost. */
export const RemarkSheet = ({ control, item, onAdd }: Props & { control: SheetControl }) => (
  <Sheet control={control}>
    {item && (
      <Remark
        item={item}
        onAdd={(...remark) => {
          onAdd(...remark);
          control.close();
        }}
      />
    )}
  </Sheet>
);

function Remark({ item: { uuid, boqItem, remarks }, onAdd }: { item: HeldMaterialItem; onAdd: Props['onAdd'] }) {
  const [text, setText] = useState(remarks);
  return (
    <FormScroll contentStyle={styles.content}>
      <View style={styles.head}>
        <Text accessibilityRole="header" style={styles.title}>
          Add Remark
        </Text>
        <Button label="Add" onPress={() => onAdd(uuid, { remarks: text })} />
      </View>
      <Text numberOfLines={2} style={type.body}>{`BOQ Item: ${boqItem}`}</Text>
      <LinesField label="Enter Remark" placeholder="Enter Remark" value={text} onChangeText={setText} />
    </FormScroll>
  );
}

const styles = StyleSheet.create({
  content: { paddingTop: 0 },
  head: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  title: { ...type.title, flex: 1 },
});
