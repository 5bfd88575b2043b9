import type Big from 'big.js';
import { useState } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native';
import { Icon, type IconName } from '@/components/Icon';
import { FloatingList } from '@/components/overlay/FloatingList';
import { scaledLines, wrapIfLargeText } from '@/components/textScale';
import type { CompanySettingDetails } from '@/domain/company/types';
import { deliveryLabel, getPoStatus, isPriceHidden, paymentLabel, poNumber, poStatusLine, poValue } from '@/domain/orders/rules';
import type { NameMap, PoAccess, PurchaseOrderRecord } from '@/domain/orders/types';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { formatDate } from '@/services/dates';
import { useAction } from '@/services/loading';
import { useRight, useSignedInUserId } from '@/services/signedInUser';
import { card, colors, radius, space, touch, type } from '@/theme';
import { paymentDone, sentTo } from '../texts';
import { downloadDocument } from '../documents';
import { Field } from './Field';
import { PoModal } from './PoModal';
import { ShareDialog } from './ShareDialog';

type Props = {
  data: PurchaseOrderRecord;
  /** Full names of all people named in the list's orders, by user id. */
  names: NameMap;
  /** The sum paid so far. `undefined` until the payments are loaded. */
  paid: Big | undefined;
  access: PoAccess | undefined;
  company: Partial<CompanySettingDetails>;
  /** Called when the user wants to delete the draft. Without this callback the menu doesn't offer it. */
  onDelete?: (order: PurchaseOrderRecord) => void;
};

type Entry = { label: string; icon: IconName; run: () => void };

// Share of the first column, which holds names and is wider than the others.
const NAMES = 1.25;

const dayOf = (date: string | undefined) => formatDate(date, 'D MMM, YYYY');

export function POCard({ data, names, paid, access, company, onDelete }: Props) {
  const navigation = useStaffNavigation();
  const myId = useSignedInUserId();
  const { _id: poId, vendorId, isDraft, po_number = '' } = data;
  const { currencySymbol } = company;
  const number = poNumber(data);

  const hidePrices = isPriceHidden(access);
  const [viewModal, setViewModal] = useState(false);
  const [sharing, setSharing] = useState(false);
  // After the approval, the app told this order's approver that they could also share it later. Approvers get its prices in any
  // case. Others who may not see them would send the vendor an order without any.
  const mayShare = (useRight('purchaseOrder', 'vendorSharing') && !hidePrices) || data.approvedBy === myId;
  const isApproved = ['Approved internally', 'Issued'].includes(getPoStatus(data));
  const [download, downloading] = useAction(() => downloadDocument(data, { companyLogo: company.companyLogo, hidePrices }));
  const entries: Entry[] = [
    { label: 'View PO', icon: 'file-eye-outline', run: () => setViewModal(true) },
    { label: 'Download', icon: 'download', run: () => void download() },
    ...(isApproved && mayShare ? [{ label: 'Share with vendor', icon: 'email-outline', run: () => setSharing(true) } as const] : []),
    { label: 'View log', icon: 'history', run: () => navigation.navigate('PoLogs', { poId, po_number }) },
    ...(isDraft === true && onDelete ? [{ label: 'Delete Draft', icon: 'delete-outline', run: () => onDelete(data) } as const] : []),
    { label: 'Feedback', icon: 'message-text-outline', run: () => navigation.navigate('Po_Feedback', { poId, vendorId: vendorId?._id ?? '' }) },
  ];
  return (
    <View>
      <Pressable
        accessibilityRole="button"
        style={({ pressed }) => [styles.card, pressed && styles.pressed]}
        onPress={() => navigation.navigate('SinglePoDetails', { poId, listed: data, assignedData2: names, approvalStatusNew: access })}
      >
        <View style={styles.head}>
          <Text numberOfLines={scaledLines(1)} style={type.heading}>
            {number}
          </Text>
          <Text numberOfLines={scaledLines(1)} style={type.small}>{`Last Updated: ${dayOf(data.updatedAt)}`}</Text>
        </View>
        <View style={styles.panel}>
          <View style={styles.row}>
            <Field label="Vendor" value={vendorId?.companyName ?? '-'} lines={1} flex={NAMES} />
            <Field label="PO Amount" value={poValue(data, access, currencySymbol)} lines={1} />
            <Field label="Date Issued" value={dayOf(data.createdAt)} lines={1} />
          </View>
          <View style={styles.row}>
            <Field label="Payment Status" value={isDraft === true ? '-' : paymentLabel(data.paymentStatus)} lines={1} flex={NAMES} />
            <Field label="Payment Done" value={paymentDone(data, access, paid, currencySymbol)} lines={1} />
            <Field label="Delivery Status " value={deliveryLabel(data.status)} lines={1} />
          </View>
          <View style={styles.row}>
            <Field label="Created By" value={names[data.companyId ?? ''] ?? ''} lines={1} flex={NAMES} />
            <Field label="Sent to " value={sentTo(data, myId, names)} />
            <Field label="Status " value={poStatusLine(data, myId, names)} />
          </View>
        </View>
      </Pressable>
      <View style={styles.menu}>
        <FloatingList
          rows={entries}
          text={({ label }) => label}
          drawRow={({ label, icon }) => (
            <View style={styles.entry}>
              <Icon name={icon} size={20} />
              <Text style={type.body}>{label}</Text>
            </View>
          )}
          onPick={({ run }) => run()}
          edge="right"
          buttonLabel={`Options of order ${number}`}
          buttonStyle={styles.dots}
          disabled={downloading}
          button={() => (downloading ? <ActivityIndicator color={colors.primary} accessibilityLabel="Loading" /> : <Icon name="dots-vertical" />)}
        />
      </View>
      <PoModal data={data} viewModal={viewModal} setViewModal={setViewModal} hidePrices={hidePrices} companyLogo={company.companyLogo} />
      <ShareDialog visible={sharing} onClose={() => setSharing(false)} order={data} companyLogo={company.companyLogo} />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { padding: space.m, gap: space.m, ...card, backgroundColor: colors.white },
  pressed: { backgroundColor: colors.surface },
  head: { paddingRight: touch },
  panel: { gap: space.m, paddingVertical: space.m, paddingHorizontal: space.s, borderRadius: radius.field, backgroundColor: colors.surface },
  row: { flexDirection: 'row', gap: space.s, ...wrapIfLargeText() },
  menu: { position: 'absolute', top: space.xs, right: space.xs },
  dots: { width: touch, height: touch, alignItems: 'center', justifyContent: 'center' },
  entry: { flexDirection: 'row', alignItems: 'center', gap: space.m },
});
