import { useRef } from 'react';
import { Loader2 } from '@/components/feedback/Loader';
import { alertLater, notStored } from '@/components/feedback/snackbar';
import { notifyMemberAdded, notifyMemberRemoved, notifyProjectAdminSaved } from '@/domain/projects/notices';
import { editProjectAdmin, editTeamMembers } from '@/domain/projects/requests';
import { useMoveOn } from '@/navigation/useMoveOn';
import { useAction, useLookup } from '@/services/loading';
import { getUserNameById } from '@/services/userLookup';
import { TEAM_MISSING, TeamStep } from '../form/TeamStep';
import type { StepProps } from './EditDetails';
import { noTeamEdits, type TeamEdits, teamChanges, withTeamChanges } from './rules';

type Props = StepProps & { edits: TeamEdits; setEdits: (edits: TeamEdits) => void };

export function EditTeam({ data, setData, edits, setEdits, buttonpress }: Props) {
  const moveOn = useMoveOn();
  // `projectAdminName` dates from the project's creation, so look up the current name. If the project has no
  // `projectAdminName`, the button shows "-".
  const isNamed = !['', 'undefined', 'null'].includes(String(data.projectAdminName));
  const found = useLookup(isNamed ? data.projectAdmin : undefined, getUserNameById);
  const admin = edits.admin ?? { id: data.projectAdmin, name: found?.name ?? '' };
  const members = withTeamChanges(data.teamMembers, edits);

  // The admin who was notified last: if saving the members fails, the next press doesn't notify them again.
  const notified = useRef('');
  const [finish, finishing] = useAction(async (isComplete: boolean) => {
    if (!isComplete) {
      alertLater(100, TEAM_MISSING, 'error');
      return;
    }
    if (admin.id !== data.projectAdmin) {
      const { error } = await editProjectAdmin(data._id, admin.id);
      if (error) return notStored("Error while saving a project's admin : ", error);
    }
    if (notified.current !== admin.id) void notifyProjectAdminSaved(data, admin.id);
    notified.current = admin.id;

    const { added, removed } = teamChanges(data.teamMembers, members);
    const { error } = await editTeamMembers(data, members);
    if (error) return notStored("Error while saving a project's team : ", error);
    const project = { ...data, projectOwner: admin.name };
    for (const id of added) void notifyMemberAdded(project, id);
    // A former admin is off the project too, unless they created it or are a member.
    const former = [data.projectAdmin].filter((id) => id && id !== data.userId && !members.includes(id));
    const gone = new Set([...removed, ...former]);
    gone.delete(admin.id);
    for (const id of gone) void notifyMemberRemoved(project, id);
    setData({ ...data, projectAdmin: admin.id, teamMembers: members });
    setEdits(noTeamEdits);
    moveOn(buttonpress);
  });

  return (
    <>
      <TeamStep
        adminId={admin.id}
        adminText={admin.name || '-'}
        onAdmin={({ memberId, memberName }) =>
          setEdits({
            admin: { id: memberId, name: memberName },
            ...teamChanges(data.teamMembers, members.filter((id) => id !== memberId)),
          })
        }
        members={members}
        onMembers={(now) => setEdits({ ...edits, ...teamChanges(data.teamMembers, now) })}
        searchText="Search Team Member"
        onFinish={(isComplete) => void finish(isComplete)}
      />
      <Loader2 loading={finishing} />
    </>
  );
}
