import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { SweetAlert } from '@/components/feedback/snackbar';
import { isLargeText, scaledLines, wrapIfLargeText } from '@/components/textScale';
import { challanName, isReceipt } from '@/domain/material/inventory';
import type { InventoryEntry } from '@/domain/material/types';
import { exactText } from '@/domain/money/decimal';
import { downloadFile } from '@/platform/download';
import { formatDate } from '@/services/dates';
import { useAction } from '@/services/loading';
import { logFailure } from '@/services/requests';
import { card, space, type } from '@/theme';

/** An entry of an item's ledger: material received, with its challan, or material issued to a person. */
export function EntryCard({ entry }: { entry: InventoryEntry }) {
  const { createdAt, itemsName, receivedQuantity, issuedQuantity, vendorId, location, assignedTo } = entry;
  const { challanNumber = '', challanFile } = entry;
  const cameIn = isReceipt(entry);
  const [download, downloading] = useAction(async () => {
    if (!challanFile) return;
    try {
      await downloadFile({ address: challanFile, name: challanName(challanFile, challanNumber) });
    } catch (error) {
      logFailure('Error while downloading a challan : ', error);
      SweetAlert('Try again later !!!', 'error');
    }
  });
  return (
    <View style={styles.card}>
      <View style={styles.row}>
        <Text style={type.small}>{formatDate(createdAt, 'DD MMM, YY')}</Text>
        <Text numberOfLines={scaledLines(1)} style={[type.label, styles.fill]}>
          {itemsName}
        </Text>
        <Text style={[type.heading, cameIn ? styles.plus : styles.minus]}>
          {cameIn ? `+${exactText(receivedQuantity)}` : `-${exactText(issuedQuantity)}`}
        </Text>
      </View>
      {cameIn ? (
        <View>
          <Fact label="Vendor name:  " value={vendorId?.companyName} />
          <View style={[styles.row, wrapIfLargeText()]}>
            <View style={[styles.fill, isLargeText() && styles.whole]}>
              <Fact label="Location:  " value={location} />
              <Fact label="Challan no.:  " value={challanNumber} />
            </View>
            <Button
              kind="text"
              icon="download"
              label="Download challan"
              busy={downloading}
              style={styles.download}
              onPress={() => void download()}
            />
          </View>
        </View>
      ) : (
        <Fact label="Assgin to:  " value={assignedTo} />
      )}
    </View>
  );
}

const Fact = ({ label, value = '' }: { label: string; value?: string }) => (
  <Text numberOfLines={scaledLines(1)} style={type.small}>
    {label}
    <Text style={styles.value}>{value}</Text>
  </Text>
);

const styles = StyleSheet.create({
  whole: { flexBasis: '100%' },
  card: { gap: space.s, padding: space.m, ...card },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  fill: { flex: 1, gap: space.xs },
  value: { ...type.label, fontSize: 12 },
  plus: { color: '#006600' },
  minus: { color: '#990000' },
  download: { paddingHorizontal: space.s },
});
