import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { useUploading } from '@/components/attachments/useUploading';
import { FormFoot } from '@/components/buttons/FormFoot';
import { Loader2 } from '@/components/feedback/Loader';
import { alertLater, notStored } from '@/components/feedback/snackbar';
import { useForm } from '@/components/fields/form';
import { FormScroll } from '@/components/fields/FormScroll';
import { Needed } from '@/components/fields/Needed';
import { SelectField } from '@/components/fields/PickerFields';
import { QuantityField } from '@/components/fields/QuantityField';
import { TextField } from '@/components/fields/TextField';
import { emptyMenuText, FailedState, LoadingSpinner } from '@/components/lists/ListStates';
import { FloatingList } from '@/components/overlay/FloatingList';
import { systemDialog } from '@/components/overlay/systemDialog';
import { Screen } from '@/components/Screen';
import { getCompanySettingDetails } from '@/domain/company/requests';
import type { CompanySettingDetails } from '@/domain/company/types';
import { faultInReceipt, isMoreThanOrdered, receivedEntries } from '@/domain/material/inventory';
import { isAboveZero } from '@/domain/material/quantities';
import { storeDelivery } from '@/domain/material/receiving';
import { getItemsOfOrders, getOrdersOfVendor } from '@/domain/material/requests';
import type { PoReceiptItem, VendorOrder } from '@/domain/material/types';
import { getVendors } from '@/domain/orders/requests';
import type { Vendor } from '@/domain/orders/types';
import { useKept, useKeptForm, useKeptSaveId } from '@/navigation/keptForm';
import type { StaffRoutes } from '@/navigation/routes';
import { useLeaving } from '@/navigation/useLeaving';
import { useMoveOn } from '@/navigation/useMoveOn';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import { constants } from '@/services/constants';
import { toggled } from '@/services/lists';
import { listOf, useAction, useLoaded } from '@/services/loading';
import { storesRetriesOnce } from '@/services/requests';
import { useSignedInUserId } from '@/services/signedInUser';
import { ChallanUpload } from './components/ChallanUpload';
import { Column, Figure, StockItem } from './components/StockItem';

const later = { atOnce: false };

/** The answer used while no vendor or no order is chosen. */
const emptyAnswer = Promise.resolve({ data: [], status: 200, headers: {} });

/** Returns where goods can arrive: at the firm's locations, or at the project itself. */
const locationsIn = ({ data }: { data: CompanySettingDetails[] }) => [
  ...(listOf(data)?.[0]?.companyLocation ?? []),
  { locationName: 'Project site' },
];

const askToStoreAgain = (challanNumber: string) =>
  new Promise<boolean>((answer) =>
    systemDialog({
      title: 'Received before?',
      text: `The ledger already has goods of challan ${challanNumber}. Stored again, they count twice.`,
      buttons: [
        { label: 'Cancel', kind: 'cancel', onPress: () => answer(false) },
        { label: 'Store again', kind: 'danger', onPress: () => answer(true) },
      ],
    }),
  );

/** The form in which the user records what a vendor delivers for a project. */
export function MaterialReceved() {
  const { projId } = useRoute<RouteProp<StaffRoutes, 'MaterialReceved'>>().params;
  const navigation = useNavigation();
  const moveOn = useMoveOn();
  const userId = useSignedInUserId();
  const [stored, setStored] = useState(false);
  const kept = useKeptForm(`received ${projId}`, stored);
  const saveId = useKeptSaveId(kept);
  const form = useForm();

  const vendors = useLoaded('vendors', () => getVendors(1), listOf<Vendor>, later);
  const locations = useLoaded(userId, getCompanySettingDetails, locationsIn, later);
  useReloadOnFocus(vendors);
  useReloadOnFocus(locations);

  const [vendorId, setVendorId] = useKept(kept, 'vendorId', '');
  // When the user closes the list of orders, the form copies the ticked ones to `poIds` and loads their items.
  const [tickedOrderIds, setTickedOrderIds] = useKept<string[]>(kept, 'ticked', []);
  const [poIds, setPoIds] = useKept<string[]>(kept, 'poIds', []);
  const [location, setLocation] = useKept(kept, 'location', '');
  const [challanNumber, setChallanNumber] = useKept(kept, 'challanNumber', '');
  const [challanFile, setChallanFile] = useKept(kept, 'challanFile', '');
  const [isUploading, onUploading] = useUploading();
  const [typed, setTyped] = useKept<Record<string, string>>(kept, 'typed', {});

  const orders = useLoaded(vendorId, () => (vendorId ? getOrdersOfVendor(vendorId, projId) : emptyAnswer), listOf<VendorOrder>);
  const ordered = useLoaded(poIds.join(), () => (poIds.length > 0 ? getItemsOfOrders(poIds) : emptyAnswer), listOf<PoReceiptItem>);
  const items = (ordered.data ?? []).map((item, at, all) => {
    // A firm's own services may list an item once for each order. Each of these rows has its own quantity.
    const earlier = all.slice(0, at).filter(({ itemUid }) => itemUid === item.itemUid).length;
    const rowId = item.itemUid + ' again'.repeat(earlier);
    return { ...item, rowId, customRecevedQuantity: typed[rowId] ?? '' };
  });

  const hasCome = items.some(({ customRecevedQuantity }) => isAboveZero(customRecevedQuantity));

  const receipt = { vendorId, poIds, location, challanNumber, challanFile, items };
  const entries = receivedEntries(receipt, projId);
  const delivery = [vendorId, challanNumber, ...entries.map(({ itemUid }) => itemUid)].join();
  // The delivery that was sent last, and how many earlier receipts of it the ledgers had. After a lost answer, a retry then
  // doesn't ask the user about the receipt that this form has stored.
  const [lastSentDelivery, setLastSentDelivery] = useKept(kept, 'cleared', '');
  const [earlierReceipts, setEarlierReceipts] = useKept(kept, 'known', 0);
  const [isAsking, setAsking] = useState(false);

  const [update, updating] = useAction(async () => {
    const fault = faultInReceipt(receipt);
    if (fault) {
      form.check();
      return void alertLater(300, fault, 'error');
    }
    const answer = await storeDelivery(entries, saveId, {
      lastKnown: lastSentDelivery === delivery && storesRetriesOnce(constants.PO_BASE) ? earlierReceipts : undefined,
      onSend(known) {
        setLastSentDelivery(delivery);
        setEarlierReceipts(known);
      },
      async confirm() {
        setAsking(true);
        const isWanted = await askToStoreAgain(challanNumber);
        setAsking(false);
        return isWanted;
      },
    });
    if (!answer) return;
    if (answer.error) return notStored('Error while receiving material : ', answer.error, 'Try again later');
    setStored(true);
    moveOn(() => navigation.goBack());
  });

  const isTyped = [vendorId, location, challanNumber, challanFile, ...Object.values(typed)].some(Boolean);
  const leave = useLeaving(!stored && (isTyped || isUploading), { sending: updating });
  const failed = [vendors, locations, orders, ordered].filter((list) => list.failed);
  const isTicked = ({ _id }: VendorOrder) => tickedOrderIds.includes(_id);
  const numbers = (orders.data ?? []).filter(isTicked).map(({ po_number }) => po_number);
  return (
    <Screen title="Material Received" onBack={leave}>
      <FormScroll form={form}>
        <SelectField
          label="Select Vendor"
          rows={vendors.data ?? []}
          text={({ companyName }) => companyName}
          value={vendors.data?.find(({ _id }) => _id === vendorId)}
          missing={vendorId === ''}
          search
          emptyText={emptyMenuText(vendors, 'No Vendors To Show')}
          onPick={({ _id }) => {
            setVendorId(_id);
            setTickedOrderIds([]);
            setPoIds([]);
          }}
        />
        <FloatingList
          several
          search
          placeholder="Search..."
          height={300}
          rows={orders.data ?? []}
          text={({ po_number = '' }) => po_number}
          isSelected={isTicked}
          emptyText={vendorId ? emptyMenuText(orders, 'No Pos To Show') : 'Please Select Vendor'}
          buttonLabel={`Select PO ${numbers.join(', ')}`.trim()}
          button={(open) => (
            <TextField
              label="Select PO"
              value={numbers.join(', ')}
              missing={poIds.length === 0}
              icon={open ? 'chevron-up' : 'chevron-down'}
              inButton
            />
          )}
          onPick={({ _id }) => setTickedOrderIds((before) => toggled(before, _id))}
          onClosed={() => setPoIds(tickedOrderIds)}
        />
        <SelectField
          label="Select Location"
          rows={locations.data ?? []}
          text={({ locationName }) => locationName}
          value={locations.data?.find(({ locationName }) => locationName === location)}
          missing={location === ''}
          search
          emptyText={emptyMenuText(locations, 'No Location To Show')}
          onPick={({ locationName }) => setLocation(locationName)}
        />
        <TextField label="Add Challan No." value={challanNumber} missing={challanNumber === ''} onChangeText={setChallanNumber} />
        <ChallanUpload link={challanFile} onChange={setChallanFile} onUploading={onUploading} />
        {ordered.loading && <LoadingSpinner />}
        {failed.length > 0 && <FailedState onRetry={() => failed.forEach((list) => void list.reload())} />}
        {items.map((item) => (
          <StockItem key={item.rowId} itemsName={item.itemsName} itemName={item.itemName} exceeded={isMoreThanOrdered(item)}>
            <Figure label="PO Qty" value={item.quantity} />
            <Figure label="Already Received" value={item.receivedQuantity} />
            <Column label="Received Qty">
              <Needed label="Received Qty" missing={!hasCome || isMoreThanOrdered(item)}>
                <QuantityField
                  label={`Received Qty of ${item.itemsName ?? item.itemName}`}
                  value={item.customRecevedQuantity}
                  onChangeText={(text) => setTyped((before) => ({ ...before, [item.rowId]: text }))}
                />
              </Needed>
            </Column>
          </StockItem>
        ))}
      </FormScroll>
      <FormFoot label="Update" busy={ordered.loading} disabled={stored} uploading={isUploading} onPress={() => void update()} />
      <Loader2 loading={updating && !isAsking} />
    </Screen>
  );
}
