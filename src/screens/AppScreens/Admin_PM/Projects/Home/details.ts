import { type MemberProfile, getMemberProfiles, getProject } from '@/domain/projects/requests';
import type { ProjectRecord } from '@/domain/projects/types';
import { recordWith } from '@/services/loading';
import { type RequestResult, logFailure, readAnswer } from '@/services/requests';
import { findUser, getUserNameById } from '@/services/userLookup';

/** A project's record, with data about its people from the accounts service. */
export type ProjectDetails = Omit<ProjectRecord, 'clientName' | 'clientEmail'> & {
  clientName?: string;
  clientEmail?: string;
  phoneNumber?: string;
  /** 0 when the client was never invited. */
  clientJoinStaus?: number;
  teamMemberDetails?: MemberProfile[];
  creatorName: string;
  adminName: string;
};

async function findMembers(userIds: string[]) {
  const { data, error } = await getMemberProfiles(userIds);
  if (error) logFailure('Error while loading the members : ', error);
  return data?.data;
}

export async function loadDetails(projectId: string): Promise<RequestResult<ProjectDetails>> {
  const answer = readAnswer(await getProject(projectId), recordWith<ProjectRecord>('_id'));
  if (answer.error) return answer;
  const project = answer.data;
  const [client, creator, admin, teamMemberDetails] = await Promise.all([
    findUser(project.clientId),
    getUserNameById(project.userId),
    getUserNameById(project.projectAdmin),
    findMembers(project.teamMembers),
  ]);
  const details = {
    ...project,
    clientName: client?.fullName,
    clientEmail: client?.email,
    phoneNumber: client?.phoneNumber,
    clientJoinStaus: client?.joinStatus,
    teamMemberDetails,
    creatorName: creator.name,
    adminName: admin.name,
  };
  return { ...answer, data: details };
}
