import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { Keyboard, StyleSheet } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { ButtonWthActiveEffect } from '@/components/buttons/pressableButtonKit';
import { SearchPicker } from '@/components/create/SearchPicker';
import { Loader2 } from '@/components/feedback/Loader';
import { ErrorAlert, notStored, SweetAlert } from '@/components/feedback/snackbar';
import { SuccessSheet } from '@/components/feedback/SuccessSheet';
import { MaterialTextInputWithPrefix } from '@/components/fields/formInputKit';
import { useForm } from '@/components/fields/form';
import { FormScroll } from '@/components/fields/FormScroll';
import { Needed } from '@/components/fields/Needed';
import { DayPicker } from '@/components/fields/PickerFields';
import { Sheet, useSheet } from '@/components/overlay/Sheet';
import { Screen } from '@/components/Screen';
import { blankItem, faultsIn, historyOf, itemsToSend, splitByCompleteness } from '@/domain/material/draft';
import { notifyMaterialRequested } from '@/domain/material/notices';
import { withHistoryCounts, withRequestedCounts } from '@/domain/material/picking';
import {
  type Approver,
  getHistoryCounts,
  getItemMaster,
  getMaterialApprovers,
  getNamePrefix,
  getOrderCounts,
  saveMaterialRequest,
  saveOrderHistory,
} from '@/domain/material/requests';
import type { ItemMasterEntry, MaterialRequestItem, MaterialRequestQuotationItem } from '@/domain/material/types';
import { loadWorkOrders, type OfferedWorkOrder } from '@/domain/material/workOrders';
import { useKept, useKeptForm, useKeptSaveId } from '@/navigation/keptForm';
import type { StaffRoutes } from '@/navigation/routes';
import { useLeaving } from '@/navigation/useLeaving';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import { convertDateToDayMonthYear } from '@/services/dates';
import { listOf, useAction, useLatest, useLoaded } from '@/services/loading';
import { isConflict } from '@/services/requests';
import { signedInUserId } from '@/services/signedInUser';
import { after } from '@/services/timing';
import { space } from '@/theme';
import { OutsideItems, QuotationItems } from './components/ChosenItems';
import { FormBox } from './components/FormBox';
import { OrderHistorySheet } from './components/OrderHistorySheet';
import { OutsideSheet } from './components/OutsideSheet';
import { WorkOrderPicker } from './components/WorkOrderPicker';

const later = { atOnce: false };

/** Requests material for a project. */
export function CreateMatReq() {
  const { projectId, projectName = '' } = useRoute<RouteProp<StaffRoutes, 'Material_Request'>>().params;
  const navigation = useNavigation();
  const [saved, setSaved] = useState(false);
  const kept = useKeptForm(`material ${projectId}`, saved);
  const saveId = useKeptSaveId(kept);
  const form = useForm();
  const success = useSheet();
  const assigneeSheet = useSheet();
  const outsideSheet = useSheet();
  const historySheet = useSheet();
  const askCounts = useLatest();

  const prefix = useLoaded('prefix', getNamePrefix, (body: { MaterialRequestId?: string }) => body.MaterialRequestId ?? '', later);
  const members = useLoaded(projectId, () => getMaterialApprovers(projectId), (body: { data: Approver[] }) => listOf(body.data), later);
  const workOrders = useLoaded(projectId, () => loadWorkOrders(projectId), listOf<OfferedWorkOrder>, later);
  const master = useLoaded('master', getItemMaster, ([first]: { items?: ItemMasterEntry[] }[]) => first?.items ?? [], later);
  const itemMasterItems = master.data ?? [];
  useReloadOnFocus(prefix);
  useReloadOnFocus(members);
  useReloadOnFocus(workOrders);
  useReloadOnFocus(master);

  const [taskName, setTaskName] = useKept(kept, 'taskName', '');
  const [assignee, setAssignee] = useKept(kept, 'assignee', { userId: '', name: '' });
  const [dueDate, setDueDate] = useKept<Date | undefined>(kept, 'dueDate', undefined);
  const [fromQuotation, setFromQuotation] = useKept<MaterialRequestQuotationItem[]>(kept, 'fromQuotation', []);
  const [outside, setOutside] = useKept<MaterialRequestItem[]>(kept, 'outside', []);
  const [typedOutside, setTypedOutside] = useKept(kept, 'typedOutside', [blankItem()]);
  const [picking, setPicking] = useState(false);
  const [historyOfUid, setHistoryOfUid] = useState('');

  const takeOver = async (selection: MaterialRequestQuotationItem[]) => {
    const current = askCounts();
    setFromQuotation(selection);
    setPicking(false);
    const { data } = await getHistoryCounts(selection.flatMap(({ itemUid }) => itemUid ?? []));
    const counts = listOf(data);
    if (current() && counts) setFromQuotation((items) => withHistoryCounts(items, counts));
  };

  const showLeft = async () => {
    const uids = fromQuotation.flatMap(({ itemUid, part }) => [itemUid, ...part.map((one) => one.itemUid)]);
    const counts = listOf((await getOrderCounts(uids.filter((uid) => uid !== undefined))).data);
    if (counts) setFromQuotation((items) => withRequestedCounts(items, counts));
  };
  // A restored form can have old numbers: colleagues may have ordered some of its items while the app was closed.
  const showCurrentRest = useEffectEvent(() => {
    if (fromQuotation.length > 0) void showLeft();
  });
  useEffect(() => showCurrentRest(), []);

  const { complete, begun } = splitByCompleteness(typedOutside);
  const notAdded = [...complete, ...begun];

  const [submit, sending] = useAction(async () => {
    Keyboard.dismiss();
    const items = itemsToSend(fromQuotation, outside);
    const faults = faultsIn({ taskName, assigneeId: assignee.userId, dueDate }, items);
    for (const fault of faults) after(300, () => ErrorAlert(fault));
    if (faults.length > 0 || !dueDate) return void form.check();
    // The user typed these items and closed the sheet without adding them. Ask, or they would be missing from the request.
    if (notAdded.length > 0) {
      outsideSheet.open();
      return void after(300, () => ErrorAlert('Add these items, or cancel them'));
    }
    const userId = signedInUserId() ?? '';
    const request = { projectId, taskName, dueDate, userId, assignee, items };
    const { error } = await saveMaterialRequest(request, saveId);
    if (error) {
      if (!isConflict(error)) return notStored('Error while saving a material request : ', error);
      SweetAlert('Others have asked for some of it: less is left', 'info');
      return showLeft();
    }
    void saveOrderHistory(historyOf(items, userId));
    void notifyMaterialRequested(request, projectName);
    setSaved(true);
    success.open();
  });

  const hasItems = [...fromQuotation, ...outside, ...notAdded].length > 0;
  const isTyped = taskName !== '' || assignee.userId !== '' || dueDate !== undefined || hasItems;
  const leave = useLeaving(isTyped && !saved, { sending });

  return (
    <Screen
      title="Material request"
      onBack={leave}
      right={<Button label="Submit" disabled={saved} style={styles.submit} onPress={() => void submit()} />}
    >
      <FormScroll form={form} contentStyle={styles.form}>
        <FormBox label="Project Name" value={projectName} />
        <Needed label="Task Name" missing={taskName === ''}>
          <MaterialTextInputWithPrefix
            label="Task Name"
            maxLength={50}
            prefix={prefix.data ? `${prefix.data}/` : ''}
            value={taskName}
            onChangeText={setTaskName}
          />
        </Needed>
        <Needed label="Assigned To" missing={assignee.userId === ''}>
          <FormBox label="Assigned To" value={assignee.name} icon="chevron-down" onPress={assigneeSheet.open} />
        </Needed>
        <DayPicker value={dueDate} min="today" onPick={setDueDate}>
          {(open) => (
            <Needed label="Due Date" missing={!dueDate}>
              <FormBox
                label="Due Date"
                value={dueDate ? convertDateToDayMonthYear(dueDate) : ''}
                icon="calendar-blank-outline"
                onPress={open}
              />
            </Needed>
          )}
        </DayPicker>
        <Needed label="Items" missing={fromQuotation.length + outside.length === 0} style={styles.add}>
          <ButtonWthActiveEffect icon="plus" label="From Quotation" onPress={() => setPicking(true)} />
          <ButtonWthActiveEffect icon="plus" label="Outside Quotation" onPress={outsideSheet.open} />
        </Needed>
        <QuotationItems
          items={fromQuotation}
          setItems={setFromQuotation}
          itemMasterItems={itemMasterItems}
          getOrderHistory={(itemUid) => {
            setHistoryOfUid(itemUid);
            historySheet.open();
          }}
        />
        <OutsideItems items={outside} setItems={setOutside} itemMasterItems={itemMasterItems} />
      </FormScroll>

      <Sheet control={assigneeSheet} height={432}>
        <SearchPicker
          title="Assigned To"
          list={members}
          text={({ fullName }) => fullName}
          emptyText="No Members"
          onPick={({ _id, fullName }) => {
            setAssignee({ userId: _id, name: fullName });
            assigneeSheet.close();
          }}
        />
      </Sheet>
      <WorkOrderPicker
        visible={picking}
        workOrders={workOrders}
        chosen={fromQuotation}
        onNext={(selection) => void takeOver(selection)}
        onClose={() => setPicking(false)}
      />
      <OutsideSheet
        control={outsideSheet}
        items={typedOutside}
        setItems={setTypedOutside}
        itemMasterItems={itemMasterItems}
        hasItems={outside.length > 0}
        onAdd={(complete) => setOutside((before) => [...before, ...complete])}
      />
      <OrderHistorySheet control={historySheet} itemUid={historyOfUid} />
      <Loader2 loading={sending} />
      <SuccessSheet sheetRef={success} isFunction next={() => navigation.goBack()} />
    </Screen>
  );
}

const styles = StyleSheet.create({
  submit: { minHeight: 44, marginRight: space.m },
  form: { gap: space.l },
  // The small gap and the negative margin let both buttons fit in one row on a small phone.
  add: { flexDirection: 'row', flexWrap: 'wrap', gap: space.xs, marginRight: -space.s },
});
