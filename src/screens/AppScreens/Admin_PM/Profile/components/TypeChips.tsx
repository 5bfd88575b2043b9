import { Pressable, StyleSheet, Text, View } from 'react-native';
import { type CompanyType, companyTypes } from '@/domain/company/types';
import { colors, radius, space, touch, type } from '@/theme';

type Props = { chosen: readonly CompanyType[]; /** If missing, the chips can only be read. */ onPress?: (kind: CompanyType) => void };

/** Chips for the types of a company, which can have several. */
export const TypeChips = ({ chosen, onPress }: Props) => (
  <View style={styles.row}>
    {companyTypes.map((kind) => {
      const selected = chosen.includes(kind);
      return (
        <Pressable
          key={kind}
          accessibilityRole="checkbox"
          accessibilityLabel={kind}
          aria-checked={selected}
          disabled={!onPress}
          style={styles.area}
          onPress={() => onPress?.(kind)}
        >
          <View style={[styles.chip, selected && styles.selected]}>
            <Text style={[type.label, selected && styles.selectedText]}>{kind}</Text>
          </View>
        </Pressable>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', columnGap: space.s },
  area: { minHeight: touch, justifyContent: 'center' },
  chip: {
    height: 32,
    justifyContent: 'center',
    paddingHorizontal: space.l,
    borderWidth: 1,
    borderColor: colors.outline,
    borderRadius: radius.pill,
  },
  selected: { borderColor: colors.selected, backgroundColor: colors.selected },
  selectedText: { color: colors.onSelected },
});
