/*
 * Draws a card with a heading and a grid of figures. Each inner array of `rows` becomes one line
 * of the grid, and its cells share the width equally, so a line of three gives each cell a third.
 * A screen reader hears a cell as one phrase, such as "Done: 4".
 */
import { StyleSheet, Text, View } from 'react-native';
import { colors, radius, shadow, space, type } from '@/theme';

/**
 * `label` is also the React key of its cell, so labels within one row must differ. Without `color`
 * the figure keeps the colour of `type.figure`.
 */
export type Count = { label: string; count: number; color?: string };

/** Shows how many tasks of a report are in each state. `about` is the text beside the heading. */
export const CountsCard = ({ about, rows }: { about: string; rows: Count[][] }) => (
  <View style={styles.card}>
    <View style={styles.head}>
      <Text accessibilityRole="header" style={styles.title}>
        TASK UPDATES
      </Text>
      <Text style={type.small}>{about}</Text>
    </View>
    {rows.map((row, at) => (
      <View key={at} style={styles.row}>
        {row.map(({ label, count, color }) => (
          <View key={label} accessible accessibilityLabel={`${label}: ${count}`} style={styles.cell}>
            <Text style={[type.figure, color !== undefined && { color }]}>{count}</Text>
            <Text style={styles.label}>{label}</Text>
          </View>
        ))}
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  card: { gap: space.m, padding: space.l, borderRadius: radius.card, backgroundColor: colors.white, boxShadow: shadow },
  head: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  title: { ...type.label, flex: 1 },
  row: { flexDirection: 'row' },
  cell: { flex: 1, alignItems: 'center' },
  label: { ...type.small, textAlign: 'center', textTransform: 'uppercase' },
});
