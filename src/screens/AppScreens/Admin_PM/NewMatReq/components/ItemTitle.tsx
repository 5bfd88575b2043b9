import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { capitalised } from '@/services/names';
import { fonts, type } from '@/theme';

type Props = { item: { itemName?: string; itemdesc?: string }; bar?: string; style?: StyleProp<TextStyle> };

/** An item's name and description, as one text. */
export const ItemTitle = ({ item: { itemName, itemdesc = '' }, bar = ' - ', style }: Props) => (
  <Text style={[styles.text, style]}>
    {itemName ? <Text style={styles.name}>{capitalised(itemName) + bar}</Text> : null}
    {capitalised(itemdesc)}
  </Text>
);

const styles = StyleSheet.create({
  text: { ...type.body, flex: 1, minWidth: 0 },
  name: { fontFamily: fonts.bold },
});
