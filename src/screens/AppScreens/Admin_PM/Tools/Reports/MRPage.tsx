import { type RouteProp, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { notStored, SweetAlert } from '@/components/feedback/snackbar';
import { Icon } from '@/components/Icon';
import { StepFoot } from '@/components/reports/StepFoot';
import { Screen } from '@/components/Screen';
import { noteOn } from '@/domain/reports/making';
import { saveReport } from '@/domain/reports/requests';
import { postTaskEdits, type SaveNote } from '@/domain/tasks/posting';
import { useStaffNavigation } from '@/navigation/navigationRef';
import type { StaffRoutes } from '@/navigation/routes';
import { useMoveOn } from '@/navigation/useMoveOn';
import { useShowReports } from '@/navigation/useShowReports';
import { useAction } from '@/services/loading';
import { isDeleted } from '@/services/requests';
import { useSignedInUserId } from '@/services/signedInUser';
import { fetchDPRTasks, fetchTasks } from '@/services/storeLoaders';
import { getState, useAppDispatch } from '@/store';
import {
  clearCreateDPREditedTasksInfoArr,
  clearSelectedMaterialRequestsArrForDPR,
  updateCreateDPREditedTasksInfoArr,
} from '@/store/dpr/actions';
import { clearUpdateTask } from '@/store/taskManager/actions';
import { colors, space, touch, type } from '@/theme';
import { MRTable } from './components/MRTable';

/** The last step of a report about one project: the user ticks its material requests and sends the report. */
export function MRPage() {
  const { selectedProjectId, selectedTab, saveId } = useRoute<RouteProp<StaffRoutes, 'Create_Report_MRPage'>>().params;
  const navigation = useStaffNavigation();
  const moveOn = useMoveOn();
  const showReports = useShowReports();
  const dispatch = useAppDispatch();
  const userId = useSignedInUserId();
  const [wantsMaterial, setWantsMaterial] = useState(true);

  const [createDPR, sending] = useAction(async () => {
    const tasks = getState().dprReducer.tasksArr;
    // Keeps notes in the store until the report is saved. After a failed step, a retry neither loses a note nor sends it
    // twice.
    const saveNote: SaveNote = async (item, text) => {
      dispatch(updateCreateDPREditedTasksInfoArr(noteOn(item, text)));
      return {};
    };
    const failure = await postTaskEdits(tasks, { saveNote, progressBegins: false });
    void fetchDPRTasks();
    if (failure && !isDeleted(failure)) return notStored('Error while updating the tasks of a report : ', failure, 'Server Error! please try later.');
    if (failure) SweetAlert('Somebody has deleted a task of this report', 'info');
    dispatch(clearUpdateTask());
    void fetchTasks(selectedTab);

    const { createDPREditedTasksInfoArr: notes, selectedMaterialRequestsArrForDPR: ticked } = getState().dprReducer;
    const materialRequests = wantsMaterial && ticked.length > 0 ? ticked : undefined;
    const { error } = await saveReport({ userId, materialRequests, tasks: notes, projectId: selectedProjectId }, saveId);
    if (error) return notStored('Error while saving a report : ', error, 'Server Error! please try later.');
    dispatch(clearCreateDPREditedTasksInfoArr());
    dispatch(clearSelectedMaterialRequestsArrForDPR());
    moveOn(showReports);
  });

  return (
    <Screen title="Material Request" right={<View style={styles.sign}><Icon name="pencil-outline" /></View>}>
      <Option label="Yes, I want to create a Material Request." chosen={wantsMaterial} onPress={() => setWantsMaterial(true)} />
      <View style={styles.table}>
        <MRTable selectedProjectId={selectedProjectId} />
      </View>
      <Option label="No, I do not want to create a Material Request." chosen={!wantsMaterial} onPress={() => setWantsMaterial(false)} />
      <StepFoot
        back={{ label: '+ New Req.', disabled: sending, onPress: () => navigation.navigate('Create_Report_MRNew') }}
        next={{ label: 'Submit', busy: sending, onPress: createDPR }}
      />
    </Screen>
  );
}

const Option = ({ label, chosen, onPress }: { label: string; chosen: boolean; onPress: () => void }) => (
  <Pressable accessibilityRole="radio" accessibilityLabel={label} aria-checked={chosen} style={styles.option} onPress={onPress}>
    <Icon name={chosen ? 'radiobox-marked' : 'radiobox-blank'} color={chosen ? colors.primary : colors.textSoft} />
    <Text style={styles.text}>{label}</Text>
  </Pressable>
);

const styles = StyleSheet.create({
  sign: { paddingRight: space.m },
  option: { flexDirection: 'row', alignItems: 'center', gap: space.s, minHeight: touch, paddingHorizontal: space.l },
  text: { ...type.body, flex: 1 },
  table: { flex: 1 },
});
