import { Pressable, StyleSheet, Text, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { notStored } from '@/components/feedback/snackbar';
import { Icon } from '@/components/Icon';
import { askBefore } from '@/components/overlay/systemDialog';
import { scaledLines } from '@/components/textScale';
import { editCompany } from '@/domain/company/requests';
import type { CompanyData } from '@/domain/company/types';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { convertDateToDayMonthYear } from '@/services/dates';
import { useAction } from '@/services/loading';
import { card, colors, radius, space, type } from '@/theme';

type Props = { item: CompanyData; onDeleted: () => void };

export function CompanyCard({ item, onDeleted }: Props) {
  const { _id, companyName, createdAt, isDefault } = item;
  const navigation = useStaffNavigation();
  const open = (editable: boolean) => navigation.navigate('MyCompany', { companyData: item, editable, addCompany: false });
  const [onDelete, deleting] = useAction(async () => {
    const { error } = await editCompany(_id, { isDeleted: true });
    if (error) return notStored('Error while deleting a company : ', error);
    onDeleted();
  });
  const created = `Created on : ${convertDateToDayMonthYear(createdAt)}`;
  return (
    <View style={styles.card}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={[companyName, isDefault && 'Default company', created].filter(Boolean).join(', ')}
        style={({ pressed }) => [styles.texts, pressed && styles.pressed]}
        onPress={() => open(false)}
      >
        <View style={styles.row}>
          <Text numberOfLines={scaledLines(1)} style={styles.name}>
            {companyName}
          </Text>
          {isDefault && <Icon name="home" size={20} color={colors.primary} />}
        </View>
        <Text style={type.small}>{created}</Text>
      </Pressable>
      <IconButton icon="pencil-outline" label={`Edit ${companyName}`} onPress={() => open(true)} />
      <IconButton
        icon="trash-can-outline"
        label={`Delete ${companyName}`}
        color={colors.error}
        busy={deleting}
        onPress={() =>
          askBefore(
            { title: 'Delete Company', text: 'Are you sure you want to permanently delete this company?' },
            'Confirm',
            () => void onDelete(),
          )
        }
      />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', ...card },
  texts: { flex: 1, minWidth: 0, gap: space.xs, padding: space.m, borderRadius: radius.card },
  pressed: { backgroundColor: colors.selected },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  name: { ...type.heading, flexShrink: 1 },
});
