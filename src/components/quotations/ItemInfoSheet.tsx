import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { accent } from '@/components/accent';
import { FittedText } from '@/components/FittedText';
import { HtmlView } from '@/components/html/HtmlView';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { isLargeText } from '@/components/textScale';
import type { QuotationItem } from '@/domain/quotations/types';
import { colors, radius, space, type } from '@/theme';

type Props = { control: SheetControl; item: QuotationItem };

/** Shows all details of an item except its price. */
export const ItemInfoSheet = ({ control, item }: Props) => (
  <Sheet control={control} height={600} title="Additional Information :-">
    <Info item={item} />
  </Sheet>
);

type Cells = [label: string, text: string | undefined][];

function Info({ item: { itemdesc, newSize, newFabric, cI, itemSpec } }: Pick<Props, 'item'>) {
  const size: Cells = [
    ['LENGTH', newSize?.length],
    ['WIDTH', newSize?.width],
    ['HEIGHT', newSize?.height],
    ['TOP DIAMETER', newSize?.topDiameter],
    ['CORNER FILLET RADIUS', newSize?.cfr],
    ['MEASURMENT', newSize && [newSize.length, newSize.width, newSize.height].filter(Boolean).join(' × ')],
  ];
  const fabric: Cells = [
    ['NAME', newFabric?.name],
    ['COLOR', newFabric?.color],
    ['MEASURMENT', newFabric?.measurement],
  ];
  return (
    <ScrollView contentContainerStyle={styles.content}>
      <HtmlView html={itemdesc} />
      <Section title="SIZE DETAILS" cells={size} note={newSize?.notes} />
      <Section title="FABRIC DETAILS" cells={fabric} note={newFabric?.notes} />
      <Section title="REMARKS" note={cI?.notes} />
      <Section title="SPECIFICATIONS" note={itemSpec || '-'} />
    </ScrollView>
  );
}

/** Returns a dash for a field that was left empty, and nothing for one that the item doesn't have. */
const dashIfEmpty = (text: string | undefined) => (text === '' ? '-' : text);

const Section = ({ title, cells = [], note }: { title: string; cells?: Cells; note: string | undefined }) => (
  <View style={styles.section}>
    <Text accessibilityRole="header" style={[type.label, { color: accent().ink }]}>
      {title}
    </Text>
    {cells.length > 0 && (
      <View style={styles.cells}>
        {cells.map(([label, text]) => (
          <View key={label} style={styles.cell}>
            <FittedText style={styles.label}>{label}</FittedText>
            <Text style={type.body}>{dashIfEmpty(text)}</Text>
          </View>
        ))}
      </View>
    )}
    <View>
      <Text style={styles.label}>NOTE</Text>
      <Text style={type.body}>{dashIfEmpty(note)}</Text>
    </View>
  </View>
);

const styles = StyleSheet.create({
  content: { gap: space.m, paddingHorizontal: space.l, paddingBottom: space.xl },
  section: { gap: space.s, padding: space.m, borderRadius: radius.card, backgroundColor: colors.surface },
  cells: { flexDirection: 'row', flexWrap: 'wrap', rowGap: space.s },
  cell: { width: isLargeText() ? '50%' : '33.3%', paddingRight: space.s },
  label: { ...type.small, fontSize: 11 },
});
