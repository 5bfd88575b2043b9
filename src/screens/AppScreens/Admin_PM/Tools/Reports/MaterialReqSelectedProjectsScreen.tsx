import { type RouteProp, useRoute } from '@react-navigation/native';
import { randomUUID } from 'expo-crypto';
import { useEffect, useState, useSyncExternalStore } from 'react';
import { StyleSheet } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { notStored, SweetAlert } from '@/components/feedback/snackbar';
import { useForm } from '@/components/fields/form';
import { FormScroll } from '@/components/fields/FormScroll';
import { StepFoot } from '@/components/reports/StepFoot';
import { Screen } from '@/components/Screen';
import { faultInReportItems } from '@/domain/material/draft';
import { saveMaterialRequest } from '@/domain/material/requests';
import type { SavedMaterialRequest } from '@/domain/material/types';
import { getFirmMembers } from '@/domain/tasks/requests';
import type { TeamMemberOption } from '@/domain/tasks/types';
import { useStaffNavigation } from '@/navigation/navigationRef';
import type { StaffRoutes } from '@/navigation/routes';
import { useMoveOn } from '@/navigation/useMoveOn';
import { toggled } from '@/services/lists';
import { listOf, recordWith, useAction, useLoaded } from '@/services/loading';
import { createObservable } from '@/services/observable';
import { readAnswer } from '@/services/requests';
import { useSignedInUserId } from '@/services/signedInUser';
import { afterPaint } from '@/services/timing';
import { getState, useAppDispatch, useAppSelector } from '@/store';
import { setAllProjectsForMaterialRequestArr, setMaterialRequestIdsObj } from '@/store/dpr/actions';
import type { ProjectMaterialRequest } from '@/store/dpr/types';
import { type ChangeDraft, MaterialReqCollapsableCard } from './material/MaterialReqCollapsableCard';

/**
 * Number of items whose materials are still loading. "Submit" waits for them, or the requests would lack these items. The user can
 * leave the screen and come back meanwhile, so the number isn't part of its state.
 */
const loadingItems = createObservable(0);

/** Lets the user write a material request for each selected project. */
export function MaterialReqSelectedProjectsScreen() {
  const { selectedProjects } = useRoute<RouteProp<StaffRoutes, 'materialReqSelectedProjectsScreen'>>().params;
  const navigation = useStaffNavigation();
  const moveOn = useMoveOn();
  const dispatch = useAppDispatch();
  const userId = useSignedInUserId();
  const isLoading = useSyncExternalStore(loadingItems.subscribe, loadingItems.get) > 0;
  const form = useForm();
  /** The ids of the projects whose cards are unfolded. */
  const [open, setOpen] = useState<string[]>([]);
  const written = useAppSelector(({ dprReducer }) => dprReducer.allProjectsForMaterialRequestArr);
  const drafts = written.filter(({ projectId }) => selectedProjects.some(({ _id }) => _id === projectId));

  useEffect(() => {
    const before = getState().dprReducer.allProjectsForMaterialRequestArr;
    const draftFor = ({ _id: projectId }: { _id: string }): ProjectMaterialRequest =>
      before.find((draft) => draft.projectId === projectId) ?? {
        assignee: { name: '', userId: '' },
        dueDate: new Date().toString(),
        items: [],
        projectId,
        taskName: '',
        userId,
        saveId: randomUUID(),
      };
    // Keep the requests for other projects: the user gets them back by selecting those projects again.
    const others = before.filter(({ projectId }) => !selectedProjects.some(({ _id }) => _id === projectId));
    dispatch(setAllProjectsForMaterialRequestArr([...selectedProjects.map(draftFor), ...others]));
  }, [dispatch, selectedProjects, userId]);

  const members = useLoaded(userId, getFirmMembers, ({ data }: { data?: TeamMemberOption[] }) =>
    listOf(data)?.filter(({ memberId }) => memberId !== userId),
  );
  // Finds the draft by its `saveId`: items that load late must not get into a later request for the same project.
  const change =
    (saveId: string): ChangeDraft =>
    (edit) => {
      const all = getState().dprReducer.allProjectsForMaterialRequestArr;
      dispatch(
        setAllProjectsForMaterialRequestArr(
          all.map((draft) => (draft.saveId === saveId ? { ...draft, ...edit(draft) } : draft)),
        ),
      );
    };

  /** Sends one request. Once stored, it leaves the drafts, so that a retry doesn't send it again. */
  const send = async ({ saveId, ...draft }: ProjectMaterialRequest) => {
    const answer = await saveMaterialRequest(draft, saveId);
    const { data: saved, error } = readAnswer(answer, recordWith<SavedMaterialRequest>('projectId'));
    if (error) {
      notStored('Error while saving a material request : ', error, 'Server Error! please try later.');
      return false;
    }
    const { allProjectsForMaterialRequestArr: all, materialRequestIdsObj: ids } = getState().dprReducer;
    const [projectId] = saved.projectId;
    dispatch(setMaterialRequestIdsObj({ ...ids, [projectId]: [...(ids[projectId] ?? []), saved._id] }));
    dispatch(setAllProjectsForMaterialRequestArr(all.filter((one) => one.saveId !== saveId)));
    return true;
  };
  const [submit, sending] = useAction(async () => {
    const begun = drafts.filter(({ items }) => items.length > 0);
    const faultIn = ({ assignee, items }: ProjectMaterialRequest) =>
      assignee.name && assignee.userId ? faultInReportItems(items) : 'Please fill all fields';
    const complete = begun.filter((draft) => !faultIn(draft));
    const fault = begun.map(faultIn).find(Boolean);
    const sent = await Promise.all(complete.map(send));
    if (sent.includes(false)) return;
    if (fault) {
      // The fields of a folded card don't exist: unfold it before the form marks what is missing.
      const faulty = begun.filter(faultIn).map(({ projectId }) => projectId);
      setOpen((before) => [...new Set([...before, ...faulty])]);
      afterPaint(form.check);
      return SweetAlert(fault, 'error');
    }
    moveOn(() => navigation.navigate('SelectedProjectsToUpdateTask', undefined, { pop: true }));
  });

  return (
    <Screen title="CREATE MATERIAL REQUEST">
      <FormScroll form={form} style={styles.fill}>
        {members.failed && (
          <Button kind="text" icon="refresh" label="Load the team members again" onPress={members.reload} />
        )}
        {drafts.map((draft) => (
          <MaterialReqCollapsableCard
            key={draft.projectId}
            projectDetails={draft}
            projectName={selectedProjects.find(({ _id }) => _id === draft.projectId)?.name ?? ''}
            allTeamMembers={members}
            open={open.includes(draft.projectId)}
            onToggle={() => setOpen((before) => toggled(before, draft.projectId))}
            onChange={change(draft.saveId)}
            onLoading={(running) => loadingItems.set(loadingItems.get() + (running ? 1 : -1))}
          />
        ))}
      </FormScroll>
      <StepFoot
        back={{ label: 'Previous', onPress: () => navigation.goBack() }}
        next={{ label: 'Submit', busy: sending || isLoading, onPress: submit }}
      />
    </Screen>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
});
