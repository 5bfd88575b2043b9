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
import { FailedState, LoadingRows, whyEmpty } from '@/components/lists/ListStates';
import { FloatingList } from '@/components/overlay/FloatingList';
import { Screen } from '@/components/Screen';
import { getCompanySettingDetails } from '@/domain/attendance/requests';
import type { CompanySettingDetails } from '@/domain/company/types';
import { faultInReceipt, receivedEntries } from '@/domain/material/inventory';
import { isAboveZero, limitOfReceipt, takes } from '@/domain/material/quantities';
import { getItemsOfOrders, getOrdersOfVendor, saveReceivedItems } from '@/domain/material/requests';
import type { PoReceiptItem, VendorOrder } from '@/domain/material/types';
import { getVendors } from '@/domain/orders/requests';
import type { Vendor } from '@/domain/orders/types';
import type { StaffRoutes } from '@/navigation/routes';
import { useLeaving } from '@/navigation/useLeaving';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import { toggled } from '@/services/lists';
import { listOf, useAction, useLoaded } from '@/services/loading';
import { useSaveId } from '@/services/saveId';
import { useSignedInUserId } from '@/services/signedInUser';
import { ChallanUpload } from './components/ChallanUpload';
import { Column, Figure, StockItem } from './components/StockItem';

const later = { atOnce: false };

/** Until there is something to ask. */
const nothing = Promise.resolve({ data: [], status: 200, headers: {} });

const locationsIn = ({ data }: { data: CompanySettingDetails[] }) => listOf(data)?.[0]?.companyLocation ?? [];

/** Takes in what a vendor brings for a project. */
export function MaterialReceved() {
  const { projId } = useRoute<RouteProp<StaffRoutes, 'MaterialReceved'>>().params;
  const navigation = useNavigation();
  const userId = useSignedInUserId();
  const saveId = useSaveId();
  const form = useForm();

  const vendors = useLoaded('vendors', () => getVendors(1), listOf<Vendor>, later);
  const locations = useLoaded(userId, () => getCompanySettingDetails(userId), locationsIn, later);
  useReloadOnFocus(vendors);
  useReloadOnFocus(locations);

  const [vendorId, setVendorId] = useState('');
  // As ticked, and as they were when the list closed.
  const [ticked, setTicked] = useState<string[]>([]);
  const [poIds, setPoIds] = useState<string[]>([]);
  const [location, setLocation] = useState('');
  const [challanNumber, setChallanNumber] = useState('');
  const [challanFile, setChallanFile] = useState('');
  const [isUploading, onUploading] = useUploading();
  const [typed, setTyped] = useState<Record<string, string>>({});

  const orders = useLoaded(vendorId, () => (vendorId ? getOrdersOfVendor(vendorId, projId) : nothing), listOf<VendorOrder>);
  const ordered = useLoaded(poIds.join(), () => (poIds.length > 0 ? getItemsOfOrders(poIds) : nothing), listOf<PoReceiptItem>);
  const items = (ordered.data ?? []).map((item) => {
    const quantity = typed[item.itemUid] ?? '';
    // Of fewer orders less can come.
    return { ...item, customRecevedQuantity: takes(quantity, limitOfReceipt(item)) ? quantity : '' };
  });

  const hasCome = items.some(({ customRecevedQuantity }) => isAboveZero(customRecevedQuantity));

  const [update, updating] = useAction(async () => {
    const receipt = { vendorId, poIds, location, challanNumber, challanFile, items };
    const fault = faultInReceipt(receipt);
    if (fault) {
      form.check();
      return void alertLater(300, fault, 'error');
    }
    const { error } = await saveReceivedItems(receivedEntries(receipt, projId), saveId);
    if (!error) return navigation.goBack();
    notStored('Error while receiving material : ', error, 'Try again later');
  });

  const leave = useLeaving(isUploading || challanNumber !== '' || challanFile !== '' || Object.values(typed).some(Boolean));
  const failed = [vendors, locations, orders, ordered].filter((list) => list.failed);
  const isTicked = ({ _id }: VendorOrder) => ticked.includes(_id);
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
          emptyText={whyEmpty(vendors, 'No Vendors To Show')}
          onPick={({ _id }) => {
            setVendorId(_id);
            setTicked([]);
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
          emptyText={vendorId ? whyEmpty(orders, 'No Pos To Show') : 'Please Select Vendor'}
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
          onPick={({ _id }) => setTicked((before) => toggled(before, _id))}
          onClosed={() => setPoIds(ticked)}
        />
        <SelectField
          label="Select Location"
          rows={locations.data ?? []}
          text={({ locationName }) => locationName}
          value={locations.data?.find(({ locationName }) => locationName === location)}
          missing={location === ''}
          search
          emptyText={whyEmpty(locations, 'No Location To Show')}
          onPick={({ locationName }) => setLocation(locationName)}
        />
        <TextField label="Add Challan No." value={challanNumber} missing={challanNumber === ''} onChangeText={setChallanNumber} />
        <ChallanUpload link={challanFile} onChange={setChallanFile} onUploading={onUploading} />
        {ordered.loading && <LoadingRows count={2} />}
        {failed.length > 0 && <FailedState onRetry={() => failed.forEach((list) => void list.reload())} />}
        {items.map((item) => (
          <StockItem key={item.itemUid} itemsName={item.itemsName} itemName={item.itemName}>
            <Figure label="PO Qty" value={item.quantity} />
            <Figure label="Already Received" value={item.receivedQuantity} />
            <Column label="Received Qty">
              <Needed label="Received Qty" missing={!hasCome}>
                <QuantityField
                  label={`Received Qty of ${item.itemsName ?? item.itemName}`}
                  value={item.customRecevedQuantity}
                  accepts={(text) => takes(text, limitOfReceipt(item))}
                  onChangeText={(text) => setTyped((before) => ({ ...before, [item.itemUid]: text }))}
                />
              </Needed>
            </Column>
          </StockItem>
        ))}
      </FormScroll>
      <FormFoot label="Update" uploading={isUploading} onPress={() => void update()} />
      <Loader2 loading={updating} />
    </Screen>
  );
}
