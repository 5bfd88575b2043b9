import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native';
import { accent } from '@/components/accent';
import { scaledLines, wrapIfLargeText } from '@/components/textScale';
import { card, colors, radius, space, type } from '@/theme';
import { Fact } from '@/components/Fact';
import { columnShares } from './shares';

type CardProps = {
  name: string;
  date: string;
  facts: [label: string, text: string][];
  /** The user has pressed the card, and the document opens as soon as it has loaded. */
  opening?: boolean;
  failed?: boolean;
  onPress: () => void;
};

/** The card of a quotation or work order in a client's list. The staff's list of work orders uses it too. */
export const PaperCard = ({ name, date, facts: [amount, ...others], opening = false, failed = false, onPress }: CardProps) => (
  <Pressable accessibilityRole="button" style={({ pressed }) => [styles.card, pressed && styles.pressed]} onPress={onPress}>
    <Text numberOfLines={scaledLines(2)} style={type.heading}>
      {name}
    </Text>
    <Text style={type.small}>{date}</Text>
    <View style={styles.facts}>
      <Fact share={columnShares.amount} label={amount[0]} text={amount[1]} />
      {others.map(([label, text]) => (
        <Fact key={label} label={label} text={text} />
      ))}
    </View>
    {failed && <Text style={styles.failed}>This could not be loaded. Tap to try again.</Text>}
    {opening && <ActivityIndicator size={20} color={accent().ink} accessibilityLabel="Opening" style={styles.opening} />}
  </Pressable>
);

const styles = StyleSheet.create({
  card: { gap: space.xs, padding: space.m, ...card, backgroundColor: colors.white },
  pressed: { backgroundColor: colors.surface },
  facts: { flexDirection: 'row', rowGap: space.s, ...wrapIfLargeText(), marginTop: space.s, padding: space.m, borderRadius: radius.field, backgroundColor: colors.surface },
  failed: { ...type.small, color: colors.error },
  opening: { position: 'absolute', top: space.m, right: space.m },
});
