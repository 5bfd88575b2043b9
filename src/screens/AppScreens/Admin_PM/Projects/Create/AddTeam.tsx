import { Loader2 } from '@/components/feedback/Loader';
import { ErrorAlert, notStored, notStoredWithReason, SweetAlert } from '@/components/feedback/snackbar';
import { notifyMemberAdded, notifyProjectCreated } from '@/domain/projects/notices';
import { addClient, createProject } from '@/domain/projects/requests';
import { useAction } from '@/services/loading';
import { isAlreadyStored, logFailure, refusalOf } from '@/services/requests';
import { signedInUserId } from '@/services/signedInUser';
import { isSameText } from '@/services/textFilter';
import { after } from '@/services/timing';
import { TEAM_MISSING, TeamStep } from '../form/TeamStep';
import { clientIn, type Draft, projectIn, saveIdOfClient, type Team } from './draft';

type Props = {
  team: Partial<Team>;
  onTeam: (team: Partial<Team>) => void;
  /** Waits until the pictures are uploaded, and returns everything that the user has entered before the team. */
  finishDraft: () => Promise<Draft>;
  fromLead: boolean;
  saveId: string;
  created: boolean;
  onCreated: () => void;
};

/** The last step: the user picks the team, and the app creates the project. */
export function AddTeam({ team, onTeam, finishDraft, fromLead, saveId, created, onCreated }: Props) {
  const { admin, members = [] } = team;

  const [finish, finishing] = useAction(async (isComplete: boolean) => {
    if (created) return;
    if (!admin || !isComplete) {
      after(100, () => ErrorAlert(TEAM_MISSING));
      return;
    }
    const userId = signedInUserId() ?? '';
    const draft = await finishDraft();
    const client = await addClient(userId, draft.invited, clientIn(draft), saveIdOfClient(draft, saveId));
    if (client.error) {
      // Show the reason that the services give: they refuse an e-mail address that belongs to a colleague, for example.
      after(100, () => notStoredWithReason('Error while adding a client : ', client.error, 'Error! Please Try Again'));
      return;
    }
    const project = projectIn(draft, { admin, members }, { clientId: client.data._id, userId });
    const { data, error } = await createProject(userId, project, saveId);
    if (error && (isAlreadyStored(error) || refusalOf(error) || error.mayBeStored)) return notStored('Error while creating a project : ', error);
    if (error) {
      logFailure('Error while creating a project : ', error);
      after(100, () => ErrorAlert('Error! Try Again'));
      return;
    }
    const { memberId: projectAdmin, memberName: projectAdminName } = admin;
    // A firm's own services only answer that the project is stored, without its record.
    const projectId = data?._id ?? '';
    // The client may have an account already, under another name than the user has typed.
    const clientName = data?.clientName || draft.clientName;
    if (!isSameText(clientName, draft.clientName)) SweetAlert(`${draft.email} belongs to ${clientName}, who is now this project’s client`, 'info');
    void notifyProjectCreated({ ...draft, clientName, projectId, projectAdmin, projectAdminName, fromLead });
    const others = members.filter((id) => id !== projectAdmin);
    for (const id of others) void notifyMemberAdded({ ...project, _id: projectId, clientName, projectOwner: projectAdminName }, id);
    onCreated();
  });

  return (
    <>
      <TeamStep
        adminId={admin?.memberId ?? ''}
        adminText={admin?.memberName ?? 'Project Admin'}
        onAdmin={(picked) => onTeam({ ...team, admin: picked })}
        members={members}
        onMembers={(picked) => onTeam({ ...team, members: picked })}
        searchText="Select Team Member"
        emptyText="Admin Not Selected"
        onFinish={(isComplete) => void finish(isComplete)}
      />
      <Loader2 loading={finishing} />
    </>
  );
}
