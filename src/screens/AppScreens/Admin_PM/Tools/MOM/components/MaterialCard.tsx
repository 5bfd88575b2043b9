import { Pressable, StyleSheet, Text, View } from 'react-native';
import { GoodIconButton } from '@/components/buttons/pressableButtonKit';
import { Icon } from '@/components/Icon';
import { MaterialFact } from '@/components/minutes/MaterialFact';
import { Picture } from '@/components/Picture';
import { fillRow, wrapIfLargeText } from '@/components/textScale';
import type { StoredMaterialItem } from '@/domain/minutes/types';
import { card, colors, radius, space, touch, type } from '@/theme';

type Actions = { onComments: (item: StoredMaterialItem) => void; onPicture: (link: string) => void };

/** The materials of one section. */
export const MaterialCard = ({ name, items, ...actions }: Actions & { name: string; items: StoredMaterialItem[] }) => (
  <View style={styles.card}>
    <Text accessibilityRole="header" style={styles.name}>
      {name}
    </Text>
    {items.map((item, at) => (
      <View key={item._id} style={at > 0 && styles.next}>
        <Material item={item} {...actions} />
      </View>
    ))}
  </View>
);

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
      <View style={styles.first}>
        <MaterialFact style={styles.fact} label="BOQ Item" text={item.boqItem} />
        <GoodIconButton accessibilityLabel={`Comments on ${item.boqItem}`} style={styles.comments} onPress={() => onComments(item)}>
          <Icon name="message-text-outline" size={20} />
        </GoodIconButton>
      </View>
      <MaterialFact style={styles.fact} label="Material Type" text={item.materialType} />
      <MaterialFact style={styles.fact} label="Material Code" text={item.materialCode} />
      <MaterialFact style={styles.fact} label="Brand Name" text={item.company} />
      <MaterialFact style={styles.fact} label="Remarks" text={item.remarks} />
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
  card: { paddingHorizontal: space.m, ...card },
  name: { ...type.heading, paddingTop: space.m },
  material: { flexDirection: 'row', ...wrapIfLargeText(), gap: space.m, paddingVertical: space.m },
  next: { borderTopWidth: 1, borderColor: colors.line },
  pictures: { gap: space.xs },
  reference: { width: 146, height: 120, borderRadius: radius.field },
  image: { width: 95, height: 59, borderRadius: radius.field },
  facts: { ...fillRow(), gap: space.xs },
  fact: { flexGrow: 1, flexShrink: 1 },
  first: { flexDirection: 'row', alignItems: 'flex-start', gap: space.s },
  comments: { width: touch, height: touch, alignItems: 'center', justifyContent: 'center', borderRadius: radius.pill, backgroundColor: colors.quiet },
});
