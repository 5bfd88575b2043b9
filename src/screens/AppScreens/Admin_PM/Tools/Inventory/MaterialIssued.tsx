import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { Button } from '@/components/buttons/Button';
import { FormFoot } from '@/components/buttons/FormFoot';
import { Loader2 } from '@/components/feedback/Loader';
import { alertLater, notStored, SweetAlert } from '@/components/feedback/snackbar';
import { useForm } from '@/components/fields/form';
import { FormScroll } from '@/components/fields/FormScroll';
import { Needed } from '@/components/fields/Needed';
import { SelectField } from '@/components/fields/PickerFields';
import { QuantityField } from '@/components/fields/QuantityField';
import { emptyMenuText, FailedState } from '@/components/lists/ListStates';
import { Screen } from '@/components/Screen';
import { faultInIssue, isMoreThanStock, issuedEntries, type ItemToIssue } from '@/domain/material/inventory';
import { isAboveZero, stockOf } from '@/domain/material/quantities';
import { getInventoryItems, saveIssuedItems } from '@/domain/material/requests';
import { useProjectMembers } from '@/domain/tasks/useMembers';
import { useKept, useKeptForm, useKeptSaveId } from '@/navigation/keptForm';
import type { StaffRoutes } from '@/navigation/routes';
import { useLeaving } from '@/navigation/useLeaving';
import { useMoveOn } from '@/navigation/useMoveOn';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import { constants } from '@/services/constants';
import { listOf, useAction } from '@/services/loading';
import { isConflict, storesRetriesOnce } from '@/services/requests';
import { Column, Figure, StockItem } from './components/StockItem';
import { SelectItemsModal } from './components/SelectItemsModal';

/** The form in which the user hands material from a project's stock to a member of its team. */
export function MaterialIssued() {
  const { projId } = useRoute<RouteProp<StaffRoutes, 'MaterialIssued'>>().params;
  const navigation = useNavigation();
  const moveOn = useMoveOn();
  const [stored, setStored] = useState(false);
  const kept = useKeptForm(`issued ${projId}`, stored);
  const saveId = useKeptSaveId(kept);
  const form = useForm();
  const members = useProjectMembers(projId, { atOnce: false });
  useReloadOnFocus(members);
  const [memberId, setMemberId] = useKept(kept, 'memberId', '');
  const [items, setItems] = useKept<ItemToIssue[]>(kept, 'items', []);
  const [selecting, setSelecting] = useState(false);

  const change = (itemUid: string, changes: Partial<ItemToIssue>) =>
    setItems((before) => before.map((item) => (item.itemUid === itemUid ? { ...item, ...changes } : item)));

  /** Updates the stock of the form's items: colleagues may have taken some. */
  const showStock = async () => {
    const { data } = await getInventoryItems(projId);
    for (const { itemUid, receivedQuantity, issuedQuantity } of listOf(data) ?? []) {
      change(itemUid, { receivedQuantity, issuedQuantity });
    }
  };
  // A form restored after a restart shows an outdated stock.
  const showCurrentStock = useEffectEvent(() => {
    if (items.length > 0) void showStock();
  });
  useEffect(() => showCurrentStock(), []);

  const [update, updating] = useAction(async () => {
    const fault = faultInIssue({ memberId, items }, saveId);
    if (fault) {
      form.check();
      return void alertLater(300, fault, 'error');
    }
    // If only the answer gets lost, the stock lacks these quantities when the user presses again. Our services count them
    // once; a firm's own would take them twice, so there the stock stays the limit.
    if (storesRetriesOnce(constants.PO_BASE)) {
      setItems(items.map((item) => ({ ...item, sent: { quantity: item.QuantityToIssue, saveId } })));
    }
    const { error } = await saveIssuedItems(issuedEntries({ memberId, items }, projId), saveId);
    if (!error) {
      setStored(true);
      return moveOn(() => navigation.goBack());
    }
    if (!isConflict(error)) return notStored('Error while issuing material : ', error, 'Try again later');
    setItems(items);
    SweetAlert('Others have taken some of it: less is left', 'info');
    await showStock();
  });

  const leave = useLeaving(!stored && (memberId !== '' || items.length > 0), { sending: updating });

  return (
    <Screen title="Material Issued" onBack={leave}>
      <FormScroll form={form}>
        <Needed label="Items" missing={items.length === 0}>
          <Button kind="outlined" icon="plus-circle-outline" label="Select items" onPress={() => setSelecting(true)} />
        </Needed>
        <SelectField
          label="Assign To"
          rows={members.data ?? []}
          text={({ memberName }) => memberName}
          value={members.data?.find((member) => member.memberId === memberId)}
          missing={memberId === ''}
          search
          emptyText={emptyMenuText(members, 'No Members')}
          onPick={(member) => setMemberId(member.memberId)}
        />
        {members.failed && <FailedState onRetry={() => void members.reload()} />}
        {items.map((item) => (
          <StockItem key={item.itemUid} itemsName={item.itemsName} exceeded={isMoreThanStock(item, saveId)}>
            <Figure label="Current Qty" value={stockOf(item).toFixed()} />
            <Column label="Issued Qty">
              <Needed label="Issued Qty" missing={!isAboveZero(item.QuantityToIssue) || isMoreThanStock(item, saveId)}>
                <QuantityField
                  label={`Issued Qty of ${item.itemsName}`}
                  value={item.QuantityToIssue}
                  onChangeText={(QuantityToIssue) => change(item.itemUid, { QuantityToIssue })}
                />
              </Needed>
            </Column>
          </StockItem>
        ))}
      </FormScroll>
      <FormFoot label="Update" disabled={stored} onPress={() => void update()} />
      <Loader2 loading={updating} />
      <SelectItemsModal
        isSelectItemsModalVisible={selecting}
        setIsSelectItemsModalVisible={setSelecting}
        projId={projId}
        selectedMaterialItems={items}
        setSelectedMaterialItems={setItems}
      />
    </Screen>
  );
}
