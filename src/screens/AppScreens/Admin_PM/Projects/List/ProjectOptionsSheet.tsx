import { useState } from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { SheetOption } from '@/components/buttons/SheetOption';
import { Loader2 } from '@/components/feedback/Loader';
import { notStored, notStoredOrConflict } from '@/components/feedback/snackbar';
import type { IconName } from '@/components/Icon';
import { Sheet, type SheetControl, useSheet } from '@/components/overlay/Sheet';
import { askBefore, systemDialog } from '@/components/overlay/systemDialog';
import { scaledLines } from '@/components/textScale';
import { notifyClientInvited, notifyProjectMarked, prepareDeletionNotice } from '@/domain/projects/notices';
import { changeProjectStatus, deleteProject, getProjectToEdit, inviteClient } from '@/domain/projects/requests';
import { statuses } from '@/domain/projects/statuses';
import type { ProjectEditRecord, ProjectRecord, ProjectStatus } from '@/domain/projects/types';
import { useAction, useLatest, useLookup } from '@/services/loading';
import { capitalised } from '@/services/names';
import { isChangedOrDeleted, readAnswer, type RequestFailure, type RequestResult } from '@/services/requests';
import { useRenewedSaveId } from '@/services/saveId';
import { useRight } from '@/services/signedInUser';
import { after, useLater } from '@/services/timing';
import { findUser } from '@/services/userLookup';
import { type as text, colors, space } from '@/theme';
import { InviteDialog } from '../components/InviteDialog';
import { ProjectOptionsUpdatedSheet } from './ProjectOptionsUpdatedSheet';

type Props = {
  sheetRef: SheetControl;
  data: ProjectRecord;
  /** The status of the projects in the list. */
  type: ProjectStatus;
  /** Reloads the list. */
  update: () => void;
  onEditProject: (project: ProjectEditRecord) => void;
  onEditMembers: (project: ProjectEditRecord) => void;
};

// The milliseconds until a closing sheet is gone and the next dialog or sheet can open.
const SHEET_CLOSE_DELAY = 300;

async function loadForEditing(projectId: string): Promise<RequestResult<ProjectEditRecord>> {
  const answer = readAnswer(await getProjectToEdit(projectId), ({ projects }) => projects?.[0]);
  if (answer.error) return answer;
  const project = answer.data;
  const { firstName = '', lastName = '', pinCode = '', phoneNumber = '', joinStatus } = (await findUser(project.clientId)) ?? {};
  return { ...answer, data: { ...project, firstName, lastName, pinCode, phoneNumber, joinStatus } };
}

/** The sheet with the actions that staff have for a project in the list. */
export function ProjectOptionsSheet({ sheetRef, data, type, update, onEditProject, onEditMembers }: Props) {
  const { _id, name, clientId, clientEmail } = data;
  const mayDelete = useRight('pmt', 'canDeleteProject');
  const later = useLater();
  const [inviting, setInviting] = useState(false);
  // Somebody may have corrected the address since the list was loaded. A firm's own services may list projects without it.
  const latestEmail = useLookup(
    inviting ? `${clientId} ${clientEmail}` : undefined,
    async () => (await findUser(clientId))?.email || clientEmail || '-',
  );
  const [done, setDone] = useState<{ msg: string; update?: () => void }>({ msg: '' });
  const doneSheet = useSheet();

  const tell = (msg: string, next?: () => void) => {
    setDone({ msg, update: next });
    doneSheet.open();
  };
  const closeThen = (next: () => void) => {
    sheetRef.close();
    later(SHEET_CLOSE_DELAY, next);
  };

  const fail = (what: string, error: RequestFailure, words?: string) => {
    notStoredOrConflict(what, error, words);
    if (!isChangedOrDeleted(error)) return;
    // A colleague has changed or deleted the project, so reload the list too.
    sheetRef.close();
    update();
  };

  const ask = useLatest();
  const [loading, setLoading] = useState(false);
  const edit = async (open: (project: ProjectEditRecord) => void) => {
    if (loading) return;
    const wanted = ask();
    setLoading(true);
    const { data: project, error } = await loadForEditing(_id);
    if (!wanted()) return;
    setLoading(false);
    if (error) fail('Error while loading a project : ', error, 'The project could not be loaded');
    else closeThen(() => open(project));
  };
  // Drops the pending load when the user closes the sheet: they may want to edit another project now.
  const forget = () => {
    ask();
    setLoading(false);
  };

  const [saveId, renewSaveId] = useRenewedSaveId(_id);
  const [invite, sending] = useAction(async () => {
    const { error } = await inviteClient(_id, saveId);
    setInviting(false);
    if (error) {
      after(1000, () => notStored('Error while inviting a client : ', error, 'Something Went Wrong! Try Later!'));
      return;
    }
    renewSaveId();
    void notifyClientInvited(data);
    later(SHEET_CLOSE_DELAY, () => tell('Client Invited Successfully'));
  });

  const [mark, marking] = useAction(async ({ code, name: word, marked }: (typeof statuses)[number]) => {
    const { error } = await changeProjectStatus(_id, code);
    if (error) return fail('Error while changing a status : ', error);
    void notifyProjectMarked(data, word);
    update();
    later(500, () => tell(marked));
  });

  const [remove, removing] = useAction(async (notice: ReturnType<typeof prepareDeletionNotice>) => {
    const sendNotice = await notice;
    const { error } = await deleteProject(_id);
    if (error) return fail('Error while deleting a project : ', error);
    tell('Project Successfully Deleted', update);
    void sendNotice();
  });

  const askToMark = (status: (typeof statuses)[number]) =>
    systemDialog({
      title: `Mark Project As ${status.name}`,
      text: `Are you sure want to Mark "${name}" as ${status.name} ?`,
      buttons: [{ label: 'Cancel', kind: 'cancel' }, { label: 'Confirm', onPress: () => void mark(status) }],
    });

  const askToRemove = () => {
    // Prepare the notification while the user reads the question: looking up its receivers is slow on a poor connection.
    const notice = prepareDeletionNotice(data);
    askBefore(
      { title: 'Delete Project', text: `Are you sure want to delete \n "${name}" ?` },
      'Confirm',
      () => void remove(notice),
    );
  };

  return (
    <>
      <Sheet control={sheetRef} height={type === 1 ? 390 : 250} onClosed={forget}>
        <View style={styles.head}>
          <Text numberOfLines={Math.min(scaledLines(1), 2)} accessibilityRole="header" style={styles.name}>
            {capitalised(name)}
          </Text>
          {loading && <ActivityIndicator size={20} color={colors.primary} accessibilityLabel="Loading" />}
        </View>
        {type === 1 && (
          <>
            <SheetOption icon="pencil-outline" label="Edit Project" onPress={() => void edit(onEditProject)} />
            <SheetOption icon="account-group-outline" label="Edit Team Member" onPress={() => void edit(onEditMembers)} />
            <SheetOption icon="email-outline" label="Invite Client" onPress={() => closeThen(() => setInviting(true))} />
          </>
        )}
        {statuses
          .filter(({ code }) => code !== type)
          .map((status) => (
            <SheetOption
              key={status.code}
              icon={icons[status.name]}
              label={`Mark As ${status.name}`}
              onPress={() => closeThen(() => askToMark(status))}
            />
          ))}
        {mayDelete && <SheetOption icon="trash-can-outline" label="Delete Project" danger onPress={() => closeThen(askToRemove)} />}
      </Sheet>
      <InviteDialog
        visible={inviting}
        text="Send an invite to"
        email={latestEmail ?? clientEmail ?? ''}
        busy={sending}
        onCancel={() => setInviting(false)}
        onInvite={() => void invite()}
      />
      <Loader2 loading={marking || removing} />
      <ProjectOptionsUpdatedSheet sheetRef={doneSheet} msg={done.msg} update={done.update} />
    </>
  );
}

const icons: Record<(typeof statuses)[number]['name'], IconName> = {
  Active: 'play-circle-outline',
  Inactive: 'pause-circle-outline',
  Completed: 'check-circle-outline',
};

const styles = StyleSheet.create({
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingHorizontal: space.l,
    paddingBottom: space.m,
    marginBottom: space.xs,
    borderBottomWidth: 1,
    borderColor: colors.line,
  },
  name: { ...text.heading, flex: 1 },
});
