import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { useUploading } from '@/components/attachments/useUploading';
import { Button } from '@/components/buttons/Button';
import { alertLater, notStoredWithReason, SweetAlert } from '@/components/feedback/snackbar';
import { useForm } from '@/components/fields/form';
import { Screen } from '@/components/Screen';
import { momSections } from '@/domain/minutes/days';
import { notifyMomPublished } from '@/domain/minutes/notices';
import { createMom, editMom, getMoms } from '@/domain/minutes/requests';
import { isClientEntry, type MomClient, withClient, withoutClient } from '@/domain/minutes/sharing';
import type { MomDetails, MomRecord } from '@/domain/minutes/types';
import { isChanged, missingIn, newMom, refusalOf, reopened, toStore, withTypedAddress } from '@/domain/minutes/writing';
import { getActiveProjects, getProjectToEdit } from '@/domain/projects/requests';
import { getProjectPeople } from '@/domain/rfi/requests';
import { useKept, useKeptForm, useKeptSaveId } from '@/navigation/keptForm';
import type { StaffRoutes } from '@/navigation/routes';
import { useOwnBack } from '@/navigation/useLeaving';
import { useMoveOn } from '@/navigation/useMoveOn';
import { listOf, useAction, useLoaded } from '@/services/loading';
import { isAlreadyStored, isConflict, isTemporary, readAnswer } from '@/services/requests';
import { furtherId } from '@/services/saveId';
import { after } from '@/services/timing';
import { useAppSelector } from '@/store';
import { SaveAsDraftDialog, SaveDialog } from './components/SaveDialogs';
import { CreateAgenda } from './CreateAgenda';
import { CreateMaterial } from './CreateMaterial';
import { CreateMinutesOfMeeting } from './CreateMinutesOfMeeting';
import { CreateNotes } from './CreateNotes';
import type { Project } from './editor';

// Delay of messages, so that a dialog can close first.
const LATER = 1000;

const agendasOf = (moms: MomRecord[]) =>
  momSections(moms, new Date())
    .flatMap((section) => section.moms)
    .filter(({ template }) => template === 'Agenda')
    .map(({ title, points }) => ({ name: title, value: points }));

/** The screen in which the user writes meeting minutes with one of the four templates, and saves or publishes them. */
export function CreateMoms() {
  const { type, cameFrom, draftmom, ...params } = useRoute<RouteProp<StaffRoutes, 'CreateMoms'>>().params;
  const navigation = useNavigation();
  const moveOn = useMoveOn();
  const form = useForm();
  const user = useAppSelector(({ userInfoReducer }) => userInfoReducer.userInfo.data);
  const isReopened = cameFrom === 'DraftMom' && draftmom !== undefined;

  const [done, setDone] = useState(false);
  // The name of the kept form. If the draft was saved again since, the name differs and the form opens with the saved
  // draft.
  const begun = isReopened ? `${draftmom._id} ${draftmom.updatedAt}` : `${type} ${params.projectId ?? ''}`;
  const kept = useKeptForm(`minutes ${begun}`, done);
  const saveId = useKeptSaveId(kept);
  const [untouched] = useState(() => (isReopened ? reopened(draftmom) : newMom(type, params.projectId ?? '', user?._id ?? '')));
  const [first, setFirst] = useKept(kept, 'first', untouched);
  const [momDetails, setMomDetails] = useKept<MomDetails>(kept, 'momDetails', first);
  const [projectName, setProjectName] = useKept(kept, 'projectName', params.projectName);
  const [isUploading, onUploading] = useUploading();
  const [asked, setAsked] = useState<'how' | 'leave'>();

  const { projectId } = momDetails;
  const ofProject = { atOnce: projectId !== '' };
  const members = useLoaded(projectId, () => getProjectPeople(projectId), ({ teamMembersData }) => listOf(teamMembersData), ofProject);
  const agendas = useLoaded(projectId, () => getMoms(projectId, 0), (moms) => listOf(moms) && agendasOf(moms), ofProject);
  const projects = useLoaded('projects', () => getActiveProjects(user?._id ?? ''), listOf<Project>, { atOnce: cameFrom === 'Footer' });

  const isShared = type !== 'Notes';
  // Minutes are shared with the project's client too. `clientOf` is the project whose client the app still has to add. It
  // is cleared afterwards, so that a client whom the user removes isn't added again.
  const initialClientToAdd = { clientOf: isShared && !isReopened ? untouched.projectId : '', isFirst: false };
  const [{ clientOf, isFirst }, setClientToAdd] = useKept(kept, 'awaited', initialClientToAdd);
  const findClient = async () => readAnswer(await getProjectToEdit(clientOf), ({ projects: found }) => found?.[0] ?? null);
  const client = useLoaded(clientOf, findClient, (found: MomClient) => found, { atOnce: clientOf !== '' });
  const shareWithClient = useEffectEvent((project: MomClient) => {
    setMomDetails((now) => ({ ...now, shareWith: withClient(now.shareWith, project, isFirst) }));
    setClientToAdd({ clientOf: '', isFirst: false });
  });
  useEffect(() => {
    if (client.data) shareWithClient(client.data);
  }, [client.data]);

  const beginAnew = useEffectEvent(() => {
    if (isChanged(momDetails, first)) return;
    // A kept form that the user hasn't changed may have an old date. Replace it with a new one.
    setFirst(untouched);
    setMomDetails(untouched);
    setClientToAdd(initialClientToAdd);
  });
  useEffect(() => beginAnew(), []);

  const selectProject = ({ _id, name }: Project) => {
    setProjectName(name);
    setMomDetails((now) => ({ ...now, projectId: _id, agenda: {}, shareWith: withoutClient(now.shareWith) }));
    if (isShared) setClientToAdd({ clientOf: _id, isFirst: isClientEntry(momDetails.shareWith[0]) });
  };

  const isTyped = !done && (isUploading || isChanged(momDetails, first));
  const written = withTypedAddress(momDetails, user?.email);
  const [save, isCreatingMom] = useAction(async (isDraft: boolean) => {
    // The answer that names the client may be late or lost. Ask again, or the client would never get the minutes.
    const awaited = client.loading || client.failed ? await findClient() : undefined;
    // If the services refuse to name the client, store the minutes all the same: otherwise nobody ever could.
    if (awaited?.error && isTemporary(awaited.error)) return after(LATER, () => notStoredWithReason('Error while looking up a client : ', awaited.error, 'Try Again Later !!!'));
    const whole = awaited?.data ? { ...written, shareWith: withClient(written.shareWith, awaited.data, isFirst) } : written;
    const refusal = refusalOf(whole, isDraft);
    if (refusal) {
      if (!isDraft) form.check();
      return alertLater(LATER, refusal, 'error');
    }
    const mom = toStore(whole, isDraft);
    const stored = whole._id === undefined ? await createMom(mom, saveId) : await editMom(whole._id, mom, saveId);
    // If the user has changed the draft on another device since, keep this version as a second draft.
    const isSecond = isDraft && stored.error !== undefined && (isConflict(stored.error) || isAlreadyStored(stored.error));
    const { error } = isSecond ? await createMom({ ...mom, updatedAt: undefined }, furtherId(saveId, 'second')) : stored;
    if (error) return after(LATER, () => notStoredWithReason('Error while storing minutes : ', error, 'Try Again Later !!!'));
    setDone(true);
    if (isSecond) SweetAlert('You have changed these minutes elsewhere. This version is stored as a second draft', 'info');
    if (!isDraft) void notifyMomPublished(whole, projectName);
    moveOn(() => navigation.goBack());
  });
  const saveFromDialog = async (isDraft: boolean) => {
    await save(isDraft);
    setAsked(undefined);
  };

  const goBack = () => moveOn(() => navigation.goBack());
  const leave = () => (isTyped ? setAsked('leave') : goBack());
  useOwnBack(leave, isTyped);

  const editor = {
    momDetails,
    setMomDetails,
    set: (changes: Partial<MomDetails>) => setMomDetails((before) => ({ ...before, ...changes })),
    membersOfProject: members,
    allPreviousAgenda: agendas,
    cameFrom,
    form,
    missing: missingIn(written),
    onUploading,
  };
  const picking = { projects, selectProject };
  const saving = { isCreatingMom, isUploading, isStored: done };
  const name = ['Agenda', 'Notes', 'Material'].includes(type) ? type : 'Notes';
  return (
    <>
      {type === 'Minutes' ? (
        <CreateMinutesOfMeeting
          {...editor}
          {...picking}
          {...saving}
          onSaveMom={() => void save(false)}
          onSaveDraft={() => void save(true)}
          onBack={leave}
        />
      ) : (
        <Screen
          title={`Create ${name}`}
          onBack={leave}
          right={
            <Button
              kind="text"
              label="SAVE"
              busy={isCreatingMom}
              disabled={done || (isReopened && isUploading)}
              onPress={() => (isReopened ? void save(false) : setAsked('how'))}
            />
          }
        >
          {type === 'Agenda' ? (
            <CreateAgenda {...editor} />
          ) : type === 'Notes' ? (
            <CreateNotes {...editor} {...picking} />
          ) : (
            <CreateMaterial {...editor} projectId={projectId} />
          )}
        </Screen>
      )}
      <SaveDialog
        visible={asked === 'how'}
        name={type === 'Notes' ? 'Note' : type}
        busy={isCreatingMom}
        uploading={isUploading}
        onClose={() => setAsked(undefined)}
        onSave={(isDraft) => void saveFromDialog(isDraft)}
      />
      <SaveAsDraftDialog
        visible={asked === 'leave'}
        busy={isCreatingMom}
        uploading={isUploading}
        onClose={() => setAsked(undefined)}
        onDiscard={() => {
          setAsked(undefined);
          goBack();
        }}
        onConfirm={() => void saveFromDialog(true)}
      />
    </>
  );
}
