import type { Comment } from '../comments/records.ts';
import type { Database, Stored } from '../database.ts';
import type { Drawing } from '../drawings/records.ts';
import { filesTabLink } from '../files/tree.ts';
import type { User } from '../people/users.ts';
import type { Project } from '../projects/records.ts';
import type { Quotation } from '../quotations/records.ts';
import type { StoredTask } from '../tasks/tasks.ts';
import { FIRM, type Team } from './people.ts';
import { seededRandom } from './random.ts';

const RECENT = 18 * 86_400_000;

/** Returns the notifications to clients about quotations and files that the firm has sent them. */
function forClients(database: Database, names: Map<string, string>) {
  const quotations = database.list<Quotation>('quotations', FIRM).filter(({ clientId, isApproved }) => clientId && isApproved !== 2);
  const drawings = database.list<Drawing>('drawings', FIRM);
  return [
    ...quotations.map(({ createdAt, projectId, initiatorId, clientId = '', quotationName, BOQName }) => ({
      at: createdAt,
      projectId,
      userId: initiatorId,
      receiverId: clientId,
      featureName: 'Quotation',
      notification: `${names.get(initiatorId)} sent you the quotation “${quotationName} / ${BOQName}”`,
    })),
    ...drawings.flatMap(({ projectId, userId, fileDetails }) =>
      fileDetails
        .filter((file) => file.isSharedWithClient === 1 && file.approvalRequestTo === file.shareWith[0])
        .map((file) => ({
          at: file.createdDateTime,
          projectId,
          userId,
          receiverId: file.shareWith[0],
          featureName: 'drawings',
          notification: `${names.get(userId)} shared “${file.fileName}” with you`,
        })),
    ),
  ];
}

/** Returns the notifications that ask staff to approve drawings. */
const forApprovers = (database: Database, names: Map<string, string>) =>
  database.list<Drawing>('drawings', FIRM).flatMap(({ projectId, userId, fileDetails }) =>
    fileDetails
      .filter(({ status, approvalRequestTo = '', shareWith }) => status === 0 && approvalRequestTo && !shareWith.includes(approvalRequestTo))
      .map((file) => ({
        at: file.createdDateTime,
        projectId,
        userId,
        receiverId: file.approvalRequestTo!,
        featureName: 'drawings',
        isPersonal: true,
        notification: `${names.get(userId)} asks you to approve “${file.fileName}”`,
      })),
  );

/** Adds the last weeks' notifications about tasks, comments, new projects and approvals. */
export function addNotifications(database: Database, team: Team, projects: (Project & Stored)[]) {
  const names = new Map(database.list<User>('users', FIRM).map(({ _id, fullName }) => [_id, fullName]));
  const drawings = database.list<Drawing>('drawings', FIRM).flatMap(({ fileDetails }) => fileDetails);
  const fileNames = new Map(drawings.map(({ _id, fileName }) => [_id, fileName]));
  const recent = <T extends object>(collection: string) =>
    database.list<T>(collection, FIRM).filter(({ createdAt }) => Date.now() - Date.parse(createdAt) < RECENT);
  const places = new Map(
    projects.map((project) => [project._id, { ...project, random: seededRandom(project.name, 'notifications') }]),
  );

  type Bell = { at: string; projectId: string; userId: string; receiverId: string; featureName: string; featureLink?: string; notification: string; isPersonal?: boolean };
  const bells: Bell[] = [
    // Subtasks are created together with their task and cause no notification of their own.
    ...recent<StoredTask>('tasks').filter(({ taskType }) => taskType !== 'SubTask').map((task) => ({
      at: task.createdAt,
      projectId: task.projectId,
      userId: task.assignedBy,
      receiverId: task.assignedTo,
      featureName: task.quotationId ? 'Quotation' : task.taskType === 'RFI' ? 'RFI' : task.taskType === 'Snaglist' ? 'snag' : 'task',
      ...(task.fileReview && filesTabLink('Approval Status')),
      isPersonal: true,
      notification: task.quotationId || task.fileReview
        ? `${names.get(task.assignedBy)} asks you to approve “${task.name.replace('Approve ', '')}”`
        : `${names.get(task.assignedBy)} assigned you “${task.name}”`,
    })),
    ...recent<Comment>('comments').map(({ createdAt, projectId, createdBy, featureName, text, fileId }) => ({
      at: createdAt,
      projectId,
      userId: createdBy,
      receiverId: places.get(projectId)?.projectAdmin ?? '',
      featureName: featureName === 'File Manager' ? 'drawings' : featureName === 'Task' ? 'task' : featureName,
      notification: `${names.get(createdBy)} ${fileId ? `on “${fileNames.get(fileId)}”` : 'commented'}: ${text}`,
    })),
    ...recent<Project>('projects').map((project) => ({
      at: project.createdAt,
      projectId: project._id,
      userId: project.userId,
      receiverId: project.projectAdmin,
      featureName: 'projects',
      notification: `${names.get(project.userId)} created the project ${project.name}`,
    })),
    ...forClients(database, names),
    ...forApprovers(database, names),
  ]
    .filter(({ userId, receiverId }) => userId !== receiverId)
    .sort((a, b) => a.at.localeCompare(b.at));

  const toClient = new Set(projects.map(({ clientId }) => clientId));
  for (const { at, isPersonal, ...bell } of bells) {
    const place = places.get(bell.projectId);
    if (!place) continue;
    const { random, name: projectName } = place;
    // The owners get all notifications, except those for clients and those that ask one person. Most that are older than a
    // day are read.
    const extraUserIds = (isPersonal || toClient.has(bell.receiverId) ? [] : [team.asha._id, team.vikram._id]).filter((id) => id !== bell.receiverId && id !== bell.userId);
    const old = Date.now() - Date.parse(at) > 86_400_000;
    database.add('notifications', FIRM, {
      _id: random.id(),
      createdAt: at,
      updatedAt: at,
      featureLink: '',
      ...bell,
      projectName,
      extraUserIds,
      readedBy: [bell.receiverId, ...extraUserIds].filter(() => old && random.chance(0.9)),
    });
  }
}
