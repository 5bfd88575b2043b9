import { StyleSheet, Text, View } from 'react-native';
import { PhotoTile } from '@/components/attachments/PhotoTile';
import { pickAndStore } from '@/components/attachments/pickFile';
import { Button } from '@/components/buttons/Button';
import { TextField } from '@/components/fields/TextField';
import type { HeldMaterialItem } from '@/domain/minutes/types';
import { newItem } from '@/domain/minutes/material';
import { pickDocument } from '@/platform/documentPicker';
import { useAction } from '@/services/loading';
import { card, space, type } from '@/theme';

type Change = (change: (items: HeldMaterialItem[]) => HeldMaterialItem[]) => void;
type Props = { items: HeldMaterialItem[]; setItems: Change; onUploading: (running: boolean) => void };

export const AddMaterialItems = ({ items, setItems, onUploading }: Props) => (
  <View style={styles.list}>
    <Text style={type.heading}>Add Material Items</Text>
    {items.map((item) => (
      <AddMaterialItemsCard
        key={item.uuid}
        item={item}
        onUploading={onUploading}
        handleInput={(change) => setItems((latest) => latest.map((one) => (one.uuid === item.uuid ? { ...one, ...change } : one)))}
      />
    ))}
    <Button kind="outlined" label="Add Another Line" onPress={() => setItems((latest) => [...latest, newItem()])} />
  </View>
);

type CardProps = Pick<Props, 'onUploading'> & { item: HeldMaterialItem; handleInput: (change: Partial<HeldMaterialItem>) => void };

const fields = [
  ['materialType', 'Material Type For eg- Laminate'],
  ['materialCode', 'Material Code For eg- AB2CE'],
  ['company', 'Company Name For eg- Northgrain'],
] as const;

function AddMaterialItemsCard({ item, handleInput, onUploading }: CardProps) {
  const [pick, uploading] = useAction(async () => {
    onUploading(true);
    const [photo] = await pickAndStore(() => pickDocument({ images: true }));
    if (photo) handleInput({ image: photo.link });
    onUploading(false);
  });
  return (
    <View style={styles.card}>
      <PhotoTile link={item.image} size={45} label="Add a picture of the material" busy={uploading} onPress={() => void pick()} />
      <View style={styles.fields}>
        {fields.map(([name, label]) => (
          <TextField key={name} label={label} value={item[name]} onChangeText={(text) => handleInput({ [name]: text })} />
        ))}
        <TextField multiline label="Enter your remark here" value={item.remarks} onChangeText={(remarks) => handleInput({ remarks })} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  list: { gap: space.m },
  card: { flexDirection: 'row', gap: space.m, padding: space.m, ...card },
  fields: { flex: 1, gap: space.s },
});
