import { StyleSheet, Text, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { Fact } from '@/components/Fact';
import { SweetAlert } from '@/components/feedback/snackbar';
import { EmptyState } from '@/components/lists/ListStates';
import { LoadedList } from '@/components/lists/LoadedList';
import { Screen } from '@/components/Screen';
import { wrapIfLargeText } from '@/components/textScale';
import { getInvoices } from '@/domain/billing/requests';
import type { InvoiceRecord } from '@/domain/billing/types';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import { downloadFile } from '@/platform/download';
import { formatDate } from '@/services/dates';
import { listInData, useAction, useLoaded } from '@/services/loading';
import { logFailure } from '@/services/requests';
import { card, colors, radius, space, type } from '@/theme';

/** Lists the firm's invoices for the app. */
export function AllInvoice() {
  const invoices = useLoaded('invoices', getInvoices, listInData<InvoiceRecord>, { atOnce: false });
  useReloadOnFocus(invoices);
  return (
    <Screen title="Invoices">
      <LoadedList
        list={invoices}
        empty={<EmptyState icon="file-document-outline" title="No Invoice Found" />}
        style={styles.list}
        drawRow={(invoice) => <InvoiceCard invoice={invoice} />}
      />
    </Screen>
  );
}

function InvoiceCard({ invoice: { invoiceNumber, createdAt, amount, plan, paymentMethod, invoiceLink = '' } }: { invoice: InvoiceRecord }) {
  const [download, downloading] = useAction(async () => {
    try {
      const description = 'Invoice downloaded by download manager.';
      await downloadFile({ address: invoiceLink, name: `${invoiceNumber}.pdf`, description });
    } catch (error) {
      logFailure('Error while downloading an invoice : ', error);
      SweetAlert('Try again later !!!', 'error');
    }
  });
  return (
    <View style={styles.card}>
      <View style={styles.row}>
        <View style={styles.fill}>
          <Text numberOfLines={1} style={type.heading}>
            {invoiceNumber}
          </Text>
          <Text style={type.small}>{`Created on: ${formatDate(createdAt, 'DD MMM, YY')}`}</Text>
        </View>
        <IconButton
          icon="file-pdf-box"
          label={`Download ${invoiceNumber}`}
          color={colors.error}
          busy={downloading}
          onPress={() => void download()}
        />
      </View>
      <View style={styles.panel}>
        <Fact numberOfLines={1} label="Amount" text={amount} />
        <Fact share={1.4} numberOfLines={1} label="Plan" text={plan} />
        <Fact numberOfLines={1} label="Payment" text={paymentMethod} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  list: { gap: space.m, padding: space.m },
  card: { gap: space.s, padding: space.m, ...card },
  row: { flexDirection: 'row', alignItems: 'center' },
  fill: { flex: 1 },
  panel: { flexDirection: 'row', rowGap: space.s, ...wrapIfLargeText(), padding: space.m, borderRadius: radius.field, backgroundColor: colors.surface },
});
