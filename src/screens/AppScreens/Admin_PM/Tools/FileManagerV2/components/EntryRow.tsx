import type { ReactNode } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native';
import { CustomThreeDotMenu } from '@/components/menus/dropDownMenuKit';
import { scaledLines } from '@/components/textScale';
import { formatDate } from '@/services/dates';
import { colors, space, touch, type } from '@/theme';

/** What the user can do with an entry. The keys are the texts of its menu, in their order. */
export type Actions = Record<string, () => void>;

export type RowProps = {
  /** Without this callback the user can't press the row. */
  onPress?: () => void;
  actions: Actions;
  /** Whether a request is changing the entry. A spinner then replaces its menu. */
  busy?: boolean;
};

type Props = RowProps & {
  name: string;
  updatedAt: string;
  /** The picture or icon at the left. */
  tile: ReactNode;
  /** Shown beside the name, or below a long one. */
  children?: ReactNode;
};

/** A folder or file in a list, with its menu. */
export const EntryRow = ({ name, updatedAt, tile, children, onPress, actions, busy = false }: Props) => (
  <View style={styles.row}>
    <Pressable
      accessibilityRole={onPress && 'button'}
      disabled={!onPress}
      style={({ pressed }) => [styles.area, pressed && styles.pressed]}
      onPress={onPress}
    >
      {tile}
      <View style={styles.texts}>
        <View style={styles.top}>
          <Text numberOfLines={scaledLines(2)} style={styles.name}>
            {name}
          </Text>
          {children}
        </View>
        <Text style={styles.date}>{formatDate(updatedAt, 'DD MMM YY')}</Text>
      </View>
    </Pressable>
    {busy ? (
      <ActivityIndicator size={20} color={colors.primary} style={styles.busy} accessibilityLabel="Loading" />
    ) : (
      <CustomThreeDotMenu
        label={`Options of ${name}`}
        options={Object.keys(actions).map((option) => ({ name: option }))}
        onSelect={(option) => actions[option.name]()}
      />
    )}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', borderBottomWidth: 1, borderColor: colors.line },
  area: {
    flex: 1,
    minHeight: 64,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    paddingLeft: space.l,
    paddingVertical: space.s,
  },
  pressed: { backgroundColor: colors.selected },
  texts: { flex: 1, gap: 2 },
  top: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: space.s, rowGap: 2 },
  name: { ...type.body, flexShrink: 1 },
  date: { ...type.small, color: colors.textFaint },
  busy: { width: touch, height: touch },
});
