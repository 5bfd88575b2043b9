import { Pressable, StyleSheet, Text, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { Picture } from '@/components/Picture';
import type { StoredMaterialItem } from '@/domain/minutes/types';
import { colors, radius, space, type } from '@/theme';

type Actions = { onComments: (item: StoredMaterialItem) => void; onPicture: (link: string) => void };

/** The materials of one section. */
export const MaterialCard = ({ name, items, ...actions }: Actions & { name: string; items: StoredMaterialItem[] }) => (
  <View style={styles.card}>
    <Text accessibilityRole="header" style={styles.name}>
      {name}
    </Text>
    {items.map((item) => (
      <Material key={item._id} item={item} {...actions} />
    ))}
  </View>
);

const facts: [label: string, field: 'boqItem' | 'materialType' | 'materialCode' | 'company' | 'remarks'][] = [
  ['BOQ Item', 'boqItem'],
  ['Material Type', 'materialType'],
  ['Material Code', 'materialCode'],
  ['Brand Name', 'company'],
  ['Remarks', 'remarks'],
];

const Material = ({ item, onComments, onPicture }: Actions & { item: StoredMaterialItem }) => (
  <View style={styles.material}>
    <View style={styles.pictures}>
      <Text style={type.small}>Reference Image</Text>
      <Photo link={item.refImage} label={`Reference image of ${item.boqItem}`} style={styles.reference} onPicture={onPicture} />
      {item.image !== '' && (
        <>
          <Text style={type.small}>Material Image</Text>
          <Photo link={item.image} label={`Material image of ${item.boqItem}`} style={styles.image} onPicture={onPicture} />
        </>
      )}
    </View>
    <View style={styles.facts}>
      <IconButton
        icon="message-text-outline"
        label={`Comments on ${item.boqItem}`}
        style={styles.comments}
        onPress={() => onComments(item)}
      />
      {facts.map(([label, field]) => (
        <View key={field}>
          <Text style={type.small}>{label}</Text>
          <Text style={type.body}>{item[field] || '-'}</Text>
        </View>
      ))}
    </View>
  </View>
);

type PhotoProps = Pick<Actions, 'onPicture'> & { link: string; label: string; style: object };

const Photo = ({ link, label, style, onPicture }: PhotoProps) => (
  <Pressable accessibilityRole="button" accessibilityLabel={label} onPress={() => onPicture(link)}>
    <Picture uri={link} fit="contain" style={style} />
  </Pressable>
);

const styles = StyleSheet.create({
  card: { paddingHorizontal: space.m, borderWidth: 1, borderColor: colors.line, borderRadius: radius.card },
  name: { ...type.heading, paddingTop: space.m },
  material: { flexDirection: 'row', gap: space.m, paddingVertical: space.m, borderBottomWidth: 1, borderColor: colors.line },
  pictures: { gap: space.xs },
  reference: { width: 146, height: 120, borderRadius: radius.field },
  image: { width: 95, height: 59, borderRadius: radius.field },
  facts: { flex: 1, gap: space.xs },
  comments: { position: 'absolute', top: 0, right: 0, zIndex: 1, backgroundColor: colors.quiet },
});
