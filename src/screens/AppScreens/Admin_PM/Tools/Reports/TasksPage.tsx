import { type RouteProp, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useUploading } from '@/components/attachments/useUploading';
import { FormFoot } from '@/components/buttons/FormFoot';
import { FormContext, useForm } from '@/components/fields/form';
import { TaskField } from '@/components/fields/TaskField';
import { FailedState, LoadingSpinner } from '@/components/lists/ListStates';
import Dropdown from '@/components/menus/Dropdown';
import { Screen } from '@/components/Screen';
import { getOwnProjects } from '@/domain/reports/requests';
import type { ReportProject } from '@/domain/reports/types';
import { useStaffNavigation } from '@/navigation/navigationRef';
import type { StaffRoutes } from '@/navigation/routes';
import { askToLeave, useLeaving } from '@/navigation/useLeaving';
import { useToday } from '@/services/clock';
import { convertDateToDayMonthYear } from '@/services/dates';
import { listOf, useLoaded } from '@/services/loading';
import { useSaveId } from '@/services/saveId';
import { useSignedInUserId } from '@/services/signedInUser';
import { useAppDispatch, useAppSelector } from '@/store';
import { clearCreateDPREditedTasksInfoArr, clearSelectedMaterialRequestsArrForDPR } from '@/store/dpr/actions';
import { clearUpdateTask } from '@/store/taskManager/actions';
import { space, type } from '@/theme';
import { TasksTable } from './components/TasksTable';

/** The first step of a report about one project: the user updates their tasks in it. */
export function TasksPage() {
  const { selectedTab } = useRoute<RouteProp<StaffRoutes, 'Create_Report_TasksPage'>>().params ?? {};
  const navigation = useStaffNavigation();
  const dispatch = useAppDispatch();
  const userId = useSignedInUserId();
  const saveId = useSaveId();
  const form = useForm();
  const projects = useLoaded(userId, () => getOwnProjects(userId), listOf<ReportProject>);
  const today = useToday();
  const [project, setProject] = useState<ReportProject>();
  const [choosing, setChoosing] = useState(false);
  const [isUploading, onUploading] = useUploading();
  const isEdited = useAppSelector(({ taskManagerReducer }) => Object.keys(taskManagerReducer.updateTaskObj).length > 0);
  const isTyped = project !== undefined && isEdited;
  const leave = useLeaving(isTyped);

  return (
    <Screen title={`Report_${convertDateToDayMonthYear(today)}`} onBack={leave}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={`Project Name: ${project?.name ?? 'none yet'}`}
        aria-busy={projects.loading}
        disabled={!projects.data}
        style={styles.project}
        onPress={() => setChoosing(!choosing)}
      >
        <FormContext value={form}>
          <TaskField
            inButton
            label="Project Name"
            value={project?.name ?? ''}
            missing={!project}
            icon={projects.loading ? 'dots-horizontal' : 'chevron-down'}
          />
        </FormContext>
      </Pressable>
      <View style={styles.tasks}>
        {project ? (
          <TasksTable selectedProjectId={project._id} onUploading={onUploading} />
        ) : projects.failed ? (
          <FailedState onRetry={projects.reload} />
        ) : projects.data ? (
          <Text style={styles.hint}>Please select a project</Text>
        ) : (
          <LoadingSpinner />
        )}
      </View>
      <FormFoot
        form={form}
        label="Next"
        disabled={!project}
        uploading={isUploading}
        onPress={() => {
          if (!project) return;
          const { _id: selectedProjectId, name: selectedProjectName } = project;
          navigation.navigate('Create_Report_MRPage', {
            selectedProjectId,
            selectedProjectName,
            selectedTab,
            saveId: `${saveId} ${selectedProjectId}`,
          });
        }}
      />
      <Dropdown
        show={choosing}
        setShow={setChoosing}
        arr={projects.data ?? []}
        label="name"
        handleSelect={(picked) => {
          // A report covers one project only, so another choice starts a new one.
          const begin = () => {
            dispatch(clearUpdateTask());
            dispatch(clearCreateDPREditedTasksInfoArr());
            dispatch(clearSelectedMaterialRequestsArrForDPR());
            setProject(picked);
          };
          if (isTyped) askToLeave(begin, { title: 'Leave this project?', text: 'What you entered is not sent yet and will be lost.' });
          else begin();
        }}
      />
    </Screen>
  );
}

const styles = StyleSheet.create({
  project: { paddingHorizontal: space.l, paddingBottom: space.m },
  tasks: { flex: 1 },
  hint: { ...type.body, padding: space.xl, textAlign: 'center' },
});
