import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { EmptyState } from '@/components/lists/ListStates';
import { LoadedList } from '@/components/lists/LoadedList';
import { scaledLines, wrapIfLargeText } from '@/components/textScale';
import type { CompanySettingDetails } from '@/domain/company/types';
import { getVendors } from '@/domain/orders/requests';
import type { Vendor } from '@/domain/orders/types';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { convertDateToDayMonthYear } from '@/services/dates';
import { latestFirst, useLoaded } from '@/services/loading';
import { capitalised } from '@/services/names';
import { card, colors, space, type } from '@/theme';

type Props = { compDetails: Partial<CompanySettingDetails> };

export function POVendors({ compDetails }: Props) {
  const list = useLoaded('vendors', getVendors, latestFirst<Vendor>);
  return (
    <LoadedList
      list={list}
      drawRow={(vendor) => <POVendorCard vendor={vendor} compDetails={compDetails} />}
      empty={<EmptyState icon="store-outline" title="No vendors yet" />}
      style={styles.list}
    />
  );
}

function POVendorCard({ vendor, compDetails }: Props & { vendor: Vendor }) {
  const navigation = useStaffNavigation();
  const { _id: vendorId, name: vendorName, createdAt } = vendor;
  const button = (label: string, onPress: () => void) => (
    <Button kind="outlined" icon="file-document-outline" label={label} spoken={`${label} of ${vendorName}`} style={styles.button} onPress={onPress} />
  );
  return (
    <View style={styles.card}>
      <Text numberOfLines={scaledLines(1)} style={type.heading}>
        {capitalised(vendorName || '-')}
      </Text>
      <Text style={type.small}>{`Added on: ${convertDateToDayMonthYear(createdAt)}`}</Text>
      <View style={styles.buttons}>
        {button('T&C', () => navigation.navigate('T&C', { vendorId, screen: 't&c' }))}
        {button('Payment Term', () => navigation.navigate('T&C', { vendorId, screen: 'payment' }))}
        {button('POs', () => navigation.navigate('Vendor_POs', { vendorId, vendorName, compDetails }))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  list: { gap: space.m, padding: space.m, paddingBottom: space.xxl },
  card: { padding: space.m, ...card, backgroundColor: colors.white },
  buttons: { flexDirection: 'row', ...wrapIfLargeText(), gap: space.s, paddingTop: space.m },
  button: { flexGrow: 1, minHeight: 44, gap: space.xs, paddingHorizontal: space.s },
});
