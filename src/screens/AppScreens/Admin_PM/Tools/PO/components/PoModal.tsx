import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { FittedText } from '@/components/FittedText';
import { Dialog } from '@/components/overlay/Dialog';
import { useCompanyDetails } from '@/domain/company/useCompanyDetails';
import { orderDocument } from '@/domain/orders/document';
import type { PurchaseOrderRecord } from '@/domain/orders/types';
import { useAction } from '@/services/loading';
import { card, colors, fonts, space, type } from '@/theme';
import { downloadDocument } from '../documents';
import { Field } from './Field';

type Props = {
  data: PurchaseOrderRecord;
  viewModal: boolean;
  setViewModal: (visible: boolean) => void;
  hidePrices: boolean;
  /** Shown only in the downloaded document. */
  companyLogo?: string;
};

/** Shows an order in the layout of its document. */
export const PoModal = ({ viewModal, setViewModal, ...order }: Props) => (
  <Dialog visible={viewModal} onDismiss={() => setViewModal(false)} style={styles.card}>
    <Content {...order} />
  </Dialog>
);

function Content({ data, hidePrices, companyLogo }: Omit<Props, 'viewModal' | 'setViewModal'>) {
  const values = orderDocument(data, useCompanyDetails(), hidePrices);
  const [download, busy] = useAction(() => downloadDocument(data, { companyLogo, hidePrices, supplier: 'vendorName' }));
  return (
    <>
      <View style={styles.top}>
        <IconButton icon="download" label="Download" busy={busy} color={colors.primary} onPress={() => void download()} />
      </View>
      <ScrollView style={styles.panel} contentContainerStyle={styles.content}>
        <Text accessibilityRole="header" style={styles.title}>
          PURCHASE ORDER
        </Text>
        <View style={styles.row}>
          <Field label="Invoice to :" value={values.buyer} />
          <Field label="Purchase Order No:" value={values.number} />
          <Field label="Date of Creation:" value={values.createdOn} />
        </View>
        <View style={styles.row}>
          <Field label="Dispatch to :" value={values.client} />
          <Field label="Date of Delivery:" value={values.deliveredOn} />
          <Field label="Destination:" value="-" />
        </View>
        <View style={styles.row}>
          <Field label="Supplier:" value={values.vendorCompany} />
          <Field label="Delivery Address:" value={values.address} flex={2} />
        </View>
        <View>
          <Item head cells={['S.N0.', 'ITEM DESCRIPTION', 'TOTAL']} />
          {values.items.map(({ itemId, name, total }, at) => (
            <Item key={`${itemId} ${at}`} cells={[String(at + 1), name, total]} />
          ))}
        </View>
        <View>
          <Total label="Sub Total" value={values.subTotal} />
          <Total label="Other Cost" value={values.otherCost} />
          <Total label="Net Cost" value={values.netTotal} />
          <Total label="GST/VAT (18%)" value="-" />
          <Total bold label="GRAND TOTAL" value={values.grandTotal} />
        </View>
        <View style={styles.row}>
          <Field label="Amount Chargable (in words)" value={values.inWords} />
          <Field label={`For  ${values.buyer}`} value="No signature request" />
        </View>
        <View>
          <Text style={type.label}>Terms & Conditions</Text>
          <Text style={styles.text}>{values.terms}</Text>
        </View>
        <View>
          <Text style={type.label}>Payment Terms</Text>
          {values.payments.map(({ particular, margin }, at) => (
            <View key={at} style={styles.payment}>
              <Text style={[styles.text, styles.particular]}>{`${at + 1} ${particular}`}</Text>
              <Text style={styles.text}>{margin}</Text>
            </View>
          ))}
        </View>
        <Text style={styles.foot}>This is a computer generated Document</Text>
      </ScrollView>
    </>
  );
}

const Item = ({ cells: [position, name, rate], head = false }: { cells: string[]; head?: boolean }) => (
  <View style={[styles.item, head && styles.head]}>
    <FittedText style={[styles.text, styles.position, head && styles.bold]}>{position}</FittedText>
    <FittedText style={[styles.text, styles.name, head && styles.bold]}>{name}</FittedText>
    <FittedText style={[styles.text, styles.rate, head && styles.bold]}>{rate}</FittedText>
  </View>
);

const Total = ({ label, value, bold = false }: { label: string; value: string; bold?: boolean }) => (
  <View style={styles.item}>
    <FittedText style={[styles.text, styles.label, bold && styles.bold]}>{label}</FittedText>
    <FittedText style={[styles.text, styles.rate, bold && styles.bold]}>{value}</FittedText>
  </View>
);

const styles = StyleSheet.create({
  card: { height: '92%', maxWidth: 560, padding: space.s },
  top: { alignItems: 'flex-end' },
  panel: card,
  content: { gap: space.l, padding: space.s },
  title: { ...type.heading, textAlign: 'center' },
  row: { flexDirection: 'row', gap: space.s },
  item: { flexDirection: 'row', paddingHorizontal: space.xs, paddingVertical: space.s, borderBottomWidth: 1, borderColor: colors.line },
  head: { backgroundColor: colors.quiet },
  text: { ...type.small, color: colors.text },
  bold: { fontFamily: fonts.bold },
  position: { width: '15%' },
  name: { width: '60%' },
  rate: { width: '25%', textAlign: 'right' },
  label: { width: '35%', marginLeft: '40%' },
  payment: { flexDirection: 'row', gap: space.s },
  particular: { flex: 1, minWidth: 0 },
  foot: { ...type.label, padding: space.m, textAlign: 'center', backgroundColor: colors.quiet },
});
