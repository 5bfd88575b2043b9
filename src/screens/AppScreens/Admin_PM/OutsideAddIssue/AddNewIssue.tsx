import { useNavigation } from '@react-navigation/native';
import { randomUUID } from 'expo-crypto';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { AttachmentPicker } from '@/components/attachments/AttachmentPicker';
import { useUploading } from '@/components/attachments/useUploading';
import { Button } from '@/components/buttons/Button';
import { FormFoot } from '@/components/buttons/FormFoot';
import { Chips } from '@/components/Chips';
import { SearchPicker } from '@/components/create/SearchPicker';
import { alertLater, notStored } from '@/components/feedback/snackbar';
import { SuccessSheet } from '@/components/feedback/SuccessSheet';
import { ChoiceField } from '@/components/fields/ChoiceField';
import { useForm } from '@/components/fields/form';
import { FormScroll } from '@/components/fields/FormScroll';
import { TaskField } from '@/components/fields/TaskField';
import { ReportShareSheet } from '@/components/issues/ReportShareSheet';
import { Sheet, useSheet } from '@/components/overlay/Sheet';
import { askBefore, systemDialog } from '@/components/overlay/systemDialog';
import { Screen } from '@/components/Screen';
import { PeopleSheet } from '@/components/tasks/form/AssigneeButton';
import { AttachedFiles } from '@/components/tasks/form/AttachedFiles';
import { DayButton } from '@/components/tasks/form/DayButton';
import { FormButton, FormRow } from '@/components/tasks/form/FormButton';
import { NoteSheet } from '@/components/tasks/form/NoteSheet';
import { PriorityButton } from '@/components/tasks/form/PriorityButton';
import { useCompanyDetails } from '@/domain/company/useCompanyDetails';
import { nameInLink } from '@/domain/files/pictures';
import { type IssueKind, issueKinds } from '@/domain/issues/kinds';
import { notifySiteIssueRaised } from '@/domain/issues/notices';
import { emptyPoint, pointsToReport, pointsToStore } from '@/domain/issues/points';
import { generatePDF } from '@/domain/issues/report';
import { createIssue } from '@/domain/issues/requests';
import type { SiteIssueRequest } from '@/domain/issues/types';
import { getActiveProjects } from '@/domain/projects/requests';
import type { ActiveProject } from '@/domain/projects/types';
import type { IssueListItem, TeamMemberOption } from '@/domain/tasks/types';
import { useProjectMembers } from '@/domain/tasks/useMembers';
import { useKept, useKeptForm, useKeptSaveId } from '@/navigation/keptForm';
import { useLeaving } from '@/navigation/useLeaving';
import { useMoveOn } from '@/navigation/useMoveOn';
import { useShowTasks } from '@/navigation/useShowTasks';
import { formatDate } from '@/services/dates';
import { listOf, staticList, useAction, useLoaded } from '@/services/loading';
import { useAppSelector } from '@/store';
import { colors, radius, space, type } from '@/theme';
import { IssueItemCard } from './IssueItemCard';

const kinds = Object.keys(issueKinds) as IssueKind[];

type Point = IssueListItem & { key: string };
/** No two points ever have the same key: the photo of a removed one may still arrive. */
const newPoint = (): Point => ({ ...emptyPoint, key: randomUUID() });

const nobody = staticList<TeamMemberOption[]>([]);

/** Raises an issue, or a list of photographed points, on one of the user's projects. */
export function AddNewIssue() {
  const navigation = useNavigation();
  const moveOn = useMoveOn();
  const showTasks = useShowTasks();
  const me = useAppSelector(({ userInfoReducer }) => userInfoReducer.userInfo.data);
  const userId = me?._id ?? '';
  const { companyLogo } = useCompanyDetails();
  const [createdId, setCreatedId] = useState<string>();
  const kept = useKeptForm('issue', createdId !== undefined);
  const saveId = useKeptSaveId(kept);
  const form = useForm();

  const [kind, setKind] = useKept<IssueKind>(kept, 'kind', 'Issue');
  const [project, setProject] = useKept<ActiveProject | undefined>(kept, 'project', undefined);
  const [name, setName] = useKept(kept, 'name', '');
  const [assignee, setAssignee] = useKept<TeamMemberOption | undefined>(kept, 'assignee', undefined);
  const [priority, setPriority] = useKept(kept, 'priority', 0);
  const [dueDate, setDueDate] = useKept<Date | undefined>(kept, 'dueDate', undefined);
  const [note, setNote] = useKept(kept, 'note', '');
  const [links, setLinks] = useKept<string[]>(kept, 'links', []);
  const [points, setPoints] = useKept(kept, 'points', [newPoint()]);
  const [isUploading, onUploading] = useUploading();

  const projects = useLoaded('projects', () => getActiveProjects(userId), listOf<ActiveProject>);
  const members = useProjectMembers(project?._id ?? '');
  const projectSheet = useSheet();
  const peopleSheet = useSheet();
  const noteSheet = useSheet();
  const success = useSheet();
  const share = useSheet();

  const isList = kind !== 'Issue';
  const hasPoints = pointsToReport(points).length > 0;
  const lacksPoint = issueKinds[kind].withoutPoint !== undefined && pointsToStore(points).length === 0;
  const hasExtras = note !== '' || links.length > 0;
  const chooseKind = (chosen: IssueKind) => {
    const change = () => {
      setKind(chosen);
      if (chosen === 'Issue') {
        setPoints([newPoint()]);
      } else {
        setLinks([]);
        setNote('');
      }
    };
    if (!(chosen === 'Issue' ? hasPoints : hasExtras)) return change();
    askBefore(
      { title: `Change to ${chosen}?`, text: `Your ${hasPoints ? 'points' : 'note and files'} will be lost.` },
      'Change',
      change,
    );
  };
  const updateItem = (key: string, changes: Partial<IssueListItem>) =>
    setPoints((latest) => latest.map((point) => (point.key === key ? { ...point, ...changes } : point)));

  const removeItemList = (index: number) => setPoints((latest) => latest.toSpliced(index, 1));

  const [send, sending] = useAction(async (issue: SiteIssueRequest, projectName: string) => {
    const { data, error } = await createIssue(kind, issue, saveId);
    if (error) return notStored('Error while raising an issue : ', error, 'Server Error! please try later.');
    void notifySiteIssueRaised(kind, issue, projectName);
    setCreatedId(data._id);
    success.open();
  });

  const SubmitHandler = () => {
    if (!project || name.trim() === '' || !assignee || !dueDate) {
      form.check();
      alertLater(100, 'Please Enter Task Name / Assigned To / Due Date !!!', 'error');
      return;
    }
    const { withoutPoint } = issueKinds[kind];
    const images = pointsToStore(points.map(({ key: _key, ...point }) => point));
    if (withoutPoint && images.length === 0) {
      form.check();
      alertLater(100, withoutPoint, 'error');
      return;
    }
    const issue: SiteIssueRequest = {
      projectId: project._id,
      userId,
      priority,
      taskName: name,
      endDate: dueDate.toISOString(),
      assignedTo: assignee.memberId,
      assignedBy: userId,
      ...(isList
        ? { images }
        : {
            notes: [{ text: note }],
            fileLink: links.map((link) => ({ link, description: '', isAttachedWhileCreating: true })),
          }),
    };
    const submit = () => void send(issue, project.name);
    if (pointsToReport(points).length === images.length) return submit();
    systemDialog({
      title: 'Send without some photos?',
      text: 'Points that have no description are left out of the list.',
      buttons: [{ label: 'Cancel', kind: 'cancel' }, { label: 'Send', onPress: submit }],
    });
  };

  const makeReport = () =>
    generatePDF(
      {
        companyLogo,
        projectName: project?.name,
        taskName: name,
        assignedTo: assignee?.memberName,
        dueDate,
        issuedBy: me?.fullName,
        list: pointsToReport(points),
      },
      { title: kind === 'Snag List' ? 'SnagList' : 'QC/QA', showsResolutions: false },
    );

  const isChosen = project !== undefined || assignee !== undefined || priority !== 0 || dueDate !== undefined;
  const leave = useLeaving((name !== '' || isChosen || hasPoints || hasExtras || isUploading) && createdId === undefined, { sending });

  return (
    <Screen title="Raise Issue" onBack={leave}>
      <FormScroll form={form} entries={points.length}>
        <Text style={type.label}>Select Issue</Text>
        <Chips
          wraps
          chipsArr={kinds.map((label) => ({ name: label }))}
          selectedIndex={kinds.indexOf(kind)}
          setSelectedIndex={(at) => chooseKind(kinds[at])}
        />
        <ChoiceField
          label="Select Project"
          value={project?.name}
          spoken={`Select Project: ${project?.name ?? 'none yet'}`}
          missing={!project}
          onPress={projectSheet.open}
        />
        <TaskField label="Issue Name" maxLength={50} value={name} missing={name.trim() === ''} onChangeText={setName} />
        <ChoiceField
          label={assignee ? 'Assigned To' : 'Select Assignee'}
          value={assignee?.memberName}
          spoken={assignee ? undefined : 'Select Assignee: nobody yet'}
          missing={!assignee}
          onPress={peopleSheet.open}
        />
        {!isList && (
          <FormRow>
            <FormButton label="Add Notes" icon="note-plus-outline" onPress={noteSheet.open} />
            <AttachmentPicker photosOnly onUploading={onUploading} onAdd={(link) => setLinks((latest) => [...latest, link])}>
              {(open, running) => <FormButton label="Attach Files" icon="paperclip" busy={running} onPress={open} />}
            </AttachmentPicker>
          </FormRow>
        )}
        <FormRow>
          <PriorityButton title="Select Priority" priority={priority} onSelect={setPriority} />
          <DayButton
            fromToday
            name="Due Date"
            text={dueDate && formatDate(dueDate, 'DD, MMM')}
            value={dueDate}
            missing={!dueDate}
            onConfirm={setDueDate}
          />
        </FormRow>
        {isList && (
          <>
            {points.map((point, index) => (
              <IssueItemCard
                key={point.key}
                index={index}
                data={point}
                missing={index === 0 && lacksPoint}
                type={kind}
                showRemove={points.length > 1}
                updateItem={updateItem}
                removeItemList={removeItemList}
                onUploading={onUploading}
              />
            ))}
            <Button
              kind="outlined"
              icon="plus"
              label={`Add ${kind}`}
              onPress={() => setPoints((latest) => [...latest, newPoint()])}
            />
          </>
        )}
        <AttachedFiles
          caption="Attached Files"
          nameOf={nameInLink}
          links={links}
          onRemove={(gone) => setLinks((latest) => latest.filter((link) => link !== gone))}
        />
        {note !== '' && (
          <View style={styles.note}>
            <Text style={type.small}>Note</Text>
            <Text style={type.body}>{note}</Text>
          </View>
        )}
      </FormScroll>
      <FormFoot
        label="Submit"
        busy={sending}
        uploading={isUploading}
        disabled={createdId !== undefined}
        onPress={SubmitHandler}
      />
      <Sheet control={projectSheet} height={440}>
        <SearchPicker
          title="Select Project"
          searchLabel="Search project"
          emptyText="No Projects"
          list={projects}
          text={(one) => one.name}
          onPick={(chosen) => {
            setProject(chosen);
            projectSheet.close();
          }}
        />
      </Sheet>
      <PeopleSheet
        control={peopleSheet}
        members={project ? members : nobody}
        title="Select Assigned To"
        placeholder="Search Here"
        emptyText={project ? 'No Members' : 'Please Select Project'}
        onSelect={setAssignee}
      />
      <NoteSheet control={noteSheet} note={note} onSave={setNote} />
      <SuccessSheet
        sheetRef={success}
        lines={['Issue Successfully', 'Created']}
        duration={1000}
        delay={300}
        isFunction
        next={() => (isList ? share.open() : showTasks('Assigned By Me', project?._id ?? '', createdId))}
      />
      <ReportShareSheet
        control={share}
        makeReport={makeReport}
        fileName={() => `${Date.now()}-File.pdf`}
        onClosed={() => moveOn(() => navigation.goBack())}
      />
    </Screen>
  );
}

const styles = StyleSheet.create({
  note: { gap: space.xs, padding: space.m, borderWidth: 1, borderColor: colors.line, borderRadius: radius.field },
});
