import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { FormFoot } from '@/components/buttons/FormFoot';
import { Loader2 } from '@/components/feedback/Loader';
import { ErrorAlert, notStored, SweetAlert } from '@/components/feedback/snackbar';
import { SuccessSheet } from '@/components/feedback/SuccessSheet';
import { MaterialTextInput2 } from '@/components/fields/formInputKit';
import { useForm } from '@/components/fields/form';
import { FormScroll } from '@/components/fields/FormScroll';
import { Needed } from '@/components/fields/Needed';
import { DayPicker } from '@/components/fields/PickerFields';
import { FailedState, NotLoaded } from '@/components/lists/ListStates';
import { ItemEditor, type Units } from '@/components/material/ItemEditor';
import { OutsideItemsSheet } from '@/components/material/OutsideItemsSheet';
import Dropdown from '@/components/menus/Dropdown';
import { useSheet } from '@/components/overlay/Sheet';
import { Screen } from '@/components/Screen';
import { blankItem, blankLine, checkEmptyFielsForMR, draftName } from '@/domain/material/draft';
import { getMaterialRequests, saveMaterialRequest } from '@/domain/material/requests';
import { draftUnits } from '@/domain/material/units';
import { getActiveProjects } from '@/domain/projects/requests';
import type { ActiveProject } from '@/domain/projects/types';
import { getWorkOrders } from '@/domain/quotations/requests';
import type { WorkOrderRecord } from '@/domain/quotations/types';
import { useFirmMembers } from '@/domain/tasks/useMembers';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { useLeaving } from '@/navigation/useLeaving';
import { convertDateToDayMonthYear } from '@/services/dates';
import { dayOf } from '@/services/days';
import { listOf, useAction, useLoaded } from '@/services/loading';
import { useSaveId } from '@/services/saveId';
import { useSignedInUserId } from '@/services/signedInUser';
import { fetchDPRMaterialRequests } from '@/services/storeLoaders';
import { after } from '@/services/timing';
import { getState, useAppDispatch, useAppSelector } from '@/store';
import {
  clearCreateTaskObjMR,
  updateCreateTaskObjMR,
  updateCreateTaskObjMRAddItemOutsideQuo,
  updateCreateTaskObjMRAddItemOutsideQuoAddMaterial,
  updateCreateTaskObjMRAddItemOutsideQuoMaterialInfo,
  updateCreateTaskObjMRFinalSelectedWOAddMaterial,
  updateCreateTaskObjMRFinalSelectedWOMaterialInfo,
} from '@/store/taskManager/actions';
import type { ItemEdit, PartEdit } from '@/store/taskManager/types';
import { space, type } from '@/theme';
import { FormBox } from './components/FormBox';

const rows: Units = { units: draftUnits, accepts: (text) => /^\d*\.?\d*$/.test(text), maxDigits: 5, needsUnit: true };

const blankItemWith = (lines: number) => ({ ...blankItem(), part: Array.from({ length: lines }, blankLine) });

/** Requests material for any project, from a daily progress report. */
export function MRCreateNew() {
  const navigation = useStaffNavigation();
  const { goBack } = useNavigation();
  const dispatch = useAppDispatch();
  const userId = useSignedInUserId();
  const saveId = useSaveId();
  const form = useForm();
  const success = useSheet();
  const outsideSheet = useSheet();
  const [picking, setPicking] = useState<'project' | 'member'>();
  const [saved, setSaved] = useState(false);

  const draft = useAppSelector(({ taskManagerReducer }) => taskManagerReducer.createTaskObjMR);
  const fromQuotation = useAppSelector(({ taskManagerReducer }) => taskManagerReducer.createTaskObjMRFinalSelectedWO);
  const outside = useAppSelector(({ taskManagerReducer }) => taskManagerReducer.createTaskObjMRWOOutQuo);
  const { projectId, taskName, assignee, dueDate } = draft;

  const members = useFirmMembers();
  const projects = useLoaded(userId, () => getActiveProjects(userId), listOf<ActiveProject>);
  const workOrders = useLoaded(projectId, () => getWorkOrders(projectId), listOf<WorkOrderRecord>, { atOnce: projectId !== '' });

  useEffect(() => {
    dispatch(clearCreateTaskObjMR());
    dispatch(updateCreateTaskObjMR({ key: 'userId', value: userId }));
    void getMaterialRequests().then(({ data }) => {
      const before = listOf(data);
      const isNamed = getState().taskManagerReducer.createTaskObjMR.taskName !== '';
      if (before && !isNamed) dispatch(updateCreateTaskObjMR({ key: 'taskName', value: draftName(new Date(), before.length) }));
    });
  }, [dispatch, userId]);

  const pickItems = () => {
    if (workOrders.failed) return void workOrders.reload();
    if (workOrders.data?.length) return navigation.navigate('FromQuotation_Screen', { workOrderArr: workOrders.data });
    after(300, () => ErrorAlert('No Quotation Found in Selected Project!'));
  };

  const [createMaterialRequest, sending] = useAction(async () => {
    if (checkEmptyFielsForMR(draft, fromQuotation, outside)) {
      form.check();
      return SweetAlert('Empty Fields Not Allowed !!!', 'error');
    }
    const items = [
      ...fromQuotation.map((item) => ({ ...item, isFromBOQ: true })),
      ...outside.map((item) => ({ ...item, isFromBOQ: false })),
    ];
    const { error } = await saveMaterialRequest({ ...draft, items }, saveId);
    if (error) return notStored('Error while saving a material request : ', error);
    setSaved(true);
    success.open();
  });
  const editQuoted = (edit: PartEdit) => dispatch(updateCreateTaskObjMRFinalSelectedWOMaterialInfo(edit));
  const editOutside = (edit: PartEdit | ItemEdit) => dispatch(updateCreateTaskObjMRAddItemOutsideQuoMaterialInfo(edit));
  const isTyped = projectId !== '' || assignee.userId !== '' || fromQuotation.length + outside.length > 0;
  const leave = useLeaving(isTyped && !saved, { sending });
  const end = () => {
    goBack();
    dispatch(clearCreateTaskObjMR());
    void fetchDPRMaterialRequests();
  };

  return (
    <Screen title="Material Request" onBack={leave}>
      <FormScroll form={form}>
        <Text style={type.heading}>Create a New Request</Text>
        <Needed label="Project Name" missing={projectId === ''}>
          <FormBox
            label="Project Name"
            value={projects.data?.find(({ _id }) => _id === projectId)?.name ?? 'Select Project'}
            icon="chevron-down"
            onPress={() => setPicking('project')}
          />
        </Needed>
        <Needed label="Task Name" missing={taskName === ''}>
          <MaterialTextInput2
            label="Task Name"
            value={taskName}
            onChangeText={(value) => dispatch(updateCreateTaskObjMR({ key: 'taskName', value }))}
          />
        </Needed>
        <Text style={type.small}>Add Items</Text>
        <View style={styles.row}>
          <Button kind="outlined" label="From Quot." busy={workOrders.loading} style={styles.fill} onPress={pickItems} />
          <Button kind="outlined" label="Outside Quot." style={styles.fill} onPress={outsideSheet.open} />
        </View>
        <Needed label="Assign To" missing={assignee.userId === ''}>
          <FormBox label="Assign To" value={assignee.name || 'Select'} icon="chevron-down" onPress={() => setPicking('member')} />
        </Needed>
        <DayPicker
          value={dueDate}
          min="today"
          onPick={(day) => dispatch(updateCreateTaskObjMR({ key: 'dueDate', value: new Date(dayOf(day)) }))}
        >
          {(open) => (
            <FormBox label="End Date" value={convertDateToDayMonthYear(dueDate)} icon="calendar-blank-outline" onPress={open} />
          )}
        </DayPicker>

        {workOrders.failed && <FailedState onRetry={() => void workOrders.reload()} />}
        {fromQuotation.map((item, at) => (
          <ItemEditor
            key={item.itemId}
            {...rows}
            title="From Quotation"
            label="Particular"
            item={item}
            onLine={(childIndex, key, value) => editQuoted({ parentIndex: at, childIndex, key, value })}
            onAddLine={() => dispatch(updateCreateTaskObjMRFinalSelectedWOAddMaterial(at))}
            onRemoveLine={(childIndex) => editQuoted({ parentIndex: at, childIndex, key: 'removeMaterial' })}
          />
        ))}
        {outside.map((item, at) => (
          <ItemEditor
            key={at}
            {...rows}
            title="Outside Quotation"
            label="Particular"
            item={item}
            onName={(value) => editOutside({ parentIndex: at, key: 'itemName', value })}
            onRemove={() => editOutside({ parentIndex: at, key: 'removeItem' })}
            onLine={(childIndex, key, value) => editOutside({ parentIndex: at, childIndex, key, value })}
            onAddLine={() => dispatch(updateCreateTaskObjMRAddItemOutsideQuoAddMaterial(at))}
            onRemoveLine={(childIndex) => editOutside({ parentIndex: at, childIndex, key: 'removeMaterial' })}
          />
        ))}
      </FormScroll>
      <FormFoot label="Submit" disabled={sending || saved} onPress={() => void createMaterialRequest()} />

      {/* Each `Dropdown` keeps the rows that it opened with. The new key mounts it again once the rows are loaded. */}
      <Dropdown
        key={`projects ${projects.loading}`}
        show={picking === 'project'}
        setShow={() => setPicking(undefined)}
        arr={projects.data ?? []}
        missing={projects.data ? undefined : <NotLoaded of={projects} />}
        label="name"
        title="Select Project"
        handleSelect={({ _id }) => dispatch(updateCreateTaskObjMR({ key: 'projectId', value: _id }))}
      />
      <Dropdown
        search
        key={`members ${members.loading}`}
        show={picking === 'member'}
        setShow={() => setPicking(undefined)}
        arr={members.data ?? []}
        missing={members.data ? undefined : <NotLoaded of={members} />}
        label="memberName"
        title="Select Assigned To"
        handleSelect={({ memberId, memberName }) =>
          dispatch(updateCreateTaskObjMR({ key: 'assignee', value: { name: memberName, userId: memberId } }))
        }
      />
      <OutsideItemsSheet
        {...rows}
        control={outsideSheet}
        itemTitle="Outside Quotation"
        label="Particular"
        blankItem={blankItemWith}
        blankLine={blankLine}
        linesOfNext={2}
        onAdd={(items) => dispatch(updateCreateTaskObjMRAddItemOutsideQuo(items))}
      />
      <Loader2 loading={sending} />
      <SuccessSheet sheetRef={success} isFunction next={end} />
    </Screen>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: space.s },
  fill: { flex: 1, paddingHorizontal: space.xs },
});
