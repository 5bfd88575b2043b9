import { Pressable, StyleSheet, Text, View } from 'react-native';
import { HtmlView } from '@/components/html/HtmlView';
import { Picture } from '@/components/Picture';
import type { QuotationItem } from '@/domain/quotations/types';
import { colors, radius, space, type } from '@/theme';

type Props = { item: Pick<QuotationItem, 'itemName' | 'itemdesc' | 'image'>; /** Called when the user presses the picture, to enlarge it. */ onPicture?: (uri: string) => void };

/** Shows an item's picture, name and description. */
export const ItemHead = ({ item: { itemName, itemdesc, image }, onPicture }: Props) => (
  <View style={styles.head}>
    {image && onPicture ? (
      <Pressable accessibilityRole="button" accessibilityLabel={`Picture of ${itemName ?? 'the item'}`} onPress={() => onPicture(image)}>
        <Picture uri={image} style={styles.picture} />
      </Pressable>
    ) : (
      <Picture uri={image} style={styles.picture} />
    )}
    <View style={styles.texts}>
      {itemName && <Text style={type.label}>{itemName}</Text>}
      <HtmlView html={itemdesc} style={styles.description} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  head: { flexDirection: 'row', gap: space.m },
  picture: { width: 70, height: 70, borderRadius: radius.field },
  texts: { flex: 1, gap: 2 },
  description: { fontSize: 13, lineHeight: 18, color: colors.textSoft },
});
