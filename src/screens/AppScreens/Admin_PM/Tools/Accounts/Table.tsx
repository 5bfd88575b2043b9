import { useState } from 'react';
import { FlatList, Pressable, StyleSheet, Text, View } from 'react-native';
import { FittedText } from '@/components/FittedText';
import { Icon } from '@/components/Icon';
import { ColumnHeading } from '@/components/lists/ColumnHeading';
import { textScale, wrapIfLargeText } from '@/components/textScale';
import type { AccountEntry, AccountsSummaryRow } from '@/domain/accounts/types';
import { type Amount, exactText, sum } from '@/domain/money/decimal';
import { listOf, useLoaded } from '@/services/loading';
import { card, colors, fonts, space, touch, type } from '@/theme';
import { type AccountsTable, entryLine, paymentOf } from './tables';

type Props = { table: AccountsTable; rows: AccountsSummaryRow[]; symbol: string };

/** Shows one list of a project's accounts with its totals. Pressing a row opens its details. */
export function Table({ table, rows, symbol }: Props) {
  const withCurrency = (amount: Amount) => `${symbol} ${amount ?? ''}`;
  return (
    <>
      <View style={styles.head}>
        {table.columns.map((column, at) => (
          <ColumnHeading key={column} style={at === 0 ? styles.name : styles.amount}>
            {column}
          </ColumnHeading>
        ))}
      </View>
      <FlatList
        data={rows}
        keyExtractor={({ _id }) => _id}
        renderItem={({ item }) => <Row table={table} row={item} symbol={symbol} />}
        style={styles.rows}
      />
      <View style={styles.total}>
        <Text style={[styles.name, styles.strong]}>Total</Text>
        {table.totalOf(rows).map((amount, at) => (
          <FittedText key={at} style={[styles.amount, styles.strong]}>
            {amount === undefined ? '' : withCurrency(amount)}
          </FittedText>
        ))}
      </View>
    </>
  );
}

type RowProps = Omit<Props, 'rows'> & { row: AccountsSummaryRow };

function Row({ table, row, symbol }: RowProps) {
  const [open, setOpen] = useState(false);
  const name = table.nameOf(row) ?? '';
  const withCurrency = (amount: Amount) => `${symbol} ${amount ?? ''}`;
  return (
    <View style={styles.row}>
      <Pressable
        accessibilityRole="button"
        aria-expanded={open}
        style={({ pressed }) => [styles.cells, pressed && styles.pressed]}
        onPress={() => setOpen(!open)}
      >
        <View style={[styles.name, styles.named]}>
          <Text style={styles.nameText}>{name}</Text>
          <Icon name={open ? 'chevron-up' : 'chevron-down'} size={18} color={colors.primary} />
        </View>
        {table.amountsOf(row).map((amount, at) => (
          <FittedText key={at} style={styles.amount}>
            {withCurrency(amount)}
          </FittedText>
        ))}
      </Pressable>
      {table.detail.payments ? (
        <Payments table={table} row={row} symbol={symbol} open={open} />
      ) : (
        open && <Box columns={table.detail.columns} lines={table.detail.line ? [table.detail.line(row, withCurrency)] : []} />
      )}
    </View>
  );
}

/** Loads the row's payments before the user opens it, and again when its total changes. */
function Payments({ table, row, symbol, open }: RowProps & { open: boolean }) {
  const { columns, payments } = table.detail;
  const { data, failed, reload } = useLoaded(`${row._id} ${row.Totalamount}`, () => payments!(row), listOf<AccountEntry>);
  if (!open) return null;
  if (!data) {
    return (
      <Pressable accessibilityRole="button" disabled={!failed} style={styles.box} onPress={() => void reload()}>
        <Text style={type.small}>{failed ? 'This could not be loaded. Tap to try again.' : 'Loading …'}</Text>
      </Pressable>
    );
  }
  const total = `${symbol} ${exactText(sum(data.map(paymentOf)))}`;
  return <Box columns={columns} lines={data.map((entry) => entryLine(entry, symbol))} total={total} />;
}

type BoxProps = { columns: string[]; lines: { key: string; cells: string[] }[]; total?: string };

const Box = ({ columns, lines, total }: BoxProps) => (
  <View style={styles.box}>
    <View style={styles.line}>
      {columns.map((column, at) => (
        <ColumnHeading key={column} style={[at === 0 ? first : styles.cell, at === columns.length - 1 && styles.last]}>
          {column}
        </ColumnHeading>
      ))}
    </View>
    {lines.map(({ key, cells }) => (
      <View key={key} style={styles.line}>
        {cells.map((cell, at) => (
          <FittedText key={columns[at]} style={[styles.small, at === 0 ? first : styles.cell, at === columns.length - 1 && styles.last]}>
            {cell}
          </FittedText>
        ))}
      </View>
    ))}
    <View style={styles.rule} />
    {total !== undefined && (
      <View style={styles.line}>
        <Text style={[styles.small, styles.strong, styles.cell]}>Total</Text>
        <Text style={[styles.small, styles.strong]}>{total}</Text>
      </View>
    )}
  </View>
);

const small = { ...type.small, color: colors.text };
// In enlarged text the first cell has a line of its own. Beside it, the amounts would have to shrink.
const first = textScale() > 1 ? ({ flexGrow: 1, flexBasis: '100%' } as const) : { flex: 1 };

const styles = StyleSheet.create({
  head: { flexDirection: 'row', ...wrapIfLargeText(), gap: space.xs, paddingHorizontal: space.m, paddingVertical: space.s, backgroundColor: colors.quiet },
  rows: { flex: 1 },
  row: { borderBottomWidth: 1, borderColor: colors.line },
  cells: { flexDirection: 'row', ...wrapIfLargeText(), alignItems: 'center', gap: space.xs, minHeight: touch, paddingHorizontal: space.m, paddingVertical: space.s },
  pressed: { backgroundColor: colors.surface },
  name: { ...small, ...first },
  named: { flexDirection: 'row', alignItems: 'center' },
  nameText: { ...small, fontFamily: fonts.medium, flexShrink: 1, minWidth: 0 },
  amount: { ...small, flex: 1, textAlign: 'right' },
  total: {
    flexDirection: 'row',
    ...wrapIfLargeText(),
    gap: space.xs,
    paddingHorizontal: space.m,
    paddingVertical: space.m,
    borderTopWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.surface,
  },
  strong: { fontFamily: fonts.bold },
  box: {
    gap: space.s,
    marginHorizontal: space.s,
    marginBottom: space.s,
    padding: space.s,
    ...card,
    backgroundColor: colors.surface,
  },
  line: { flexDirection: 'row', ...wrapIfLargeText(), gap: space.xs },
  cell: { flex: 1 },
  last: { textAlign: 'right' },
  small,
  rule: { height: 1, backgroundColor: colors.line },
});
