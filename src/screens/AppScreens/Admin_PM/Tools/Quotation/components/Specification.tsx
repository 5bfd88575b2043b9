import { FlatList, StyleSheet, Text, View } from 'react-native';
import { HtmlView } from '@/components/html/HtmlView';
import type { QuoData } from '@/domain/quotations/types';
import { card, colors, fonts, radius, space, type } from '@/theme';
import { specifiedItems } from '../review';

/** Shows the quotation's specifications, each below the description of its item. */
export const Specification = ({ quoData }: { quoData: QuoData }) => (
  <FlatList
    data={specifiedItems(quoData)}
    keyExtractor={({ _uid }) => _uid}
    renderItem={({ item: { itemdesc, itemSpec } }) => (
      <View style={styles.block}>
        <HtmlView html={itemdesc} style={styles.text} />
        <View style={styles.box}>{itemSpec ? <Text style={styles.note}>{itemSpec}</Text> : null}</View>
      </View>
    )}
    contentContainerStyle={styles.list}
  />
);

const styles = StyleSheet.create({
  list: { gap: space.m, padding: space.m },
  block: { gap: space.s, padding: space.m, ...card },
  text: { color: colors.black },
  box: { minHeight: 36, padding: space.s, borderRadius: radius.field, backgroundColor: colors.quiet },
  note: { ...type.body, fontFamily: fonts.bold },
});
