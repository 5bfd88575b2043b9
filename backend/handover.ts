import { type Caller, undeletedProjects } from './access.ts';
import { keepReader, type Room } from './chat/rooms.ts';
import { pendingFiles } from './drawings/entries.ts';
import { updateApprovalRequests } from './files/approvals.ts';
import { addNotification } from './notifications/routes.ts';
import { askToDecide } from './orders/changes.ts';
import { ordersOf } from './orders/orders.ts';
import { fullNameOf } from './people/users.ts';
import { passOnRequest } from './quotations/approvals.ts';
import { isDone, tasksOf } from './tasks/tasks.ts';

const pendingOrders = (caller: Caller) => ordersOf(caller, undeletedProjects(caller)).filter(({ poStatus }) => poStatus === 0);

/**
 * Call this before changing members or roles, and the returned function after the change. If somebody can't approve any
 * more, that function passes the open requests on to those who can, with a task and a notification. It also makes sure that
 * somebody reads what clients write.
 */
export function beginHandover(caller: Caller): () => void {
  const asked = new Map(pendingOrders(caller).map(({ _id, assignedTo }) => [_id, assignedTo]));
  const approvers = new Map(pendingFiles(caller).map(({ _id, approvalRequestTo }) => [_id, approvalRequestTo]));
  return () => {
    for (const order of pendingOrders(caller)) {
      if (order.assignedTo !== asked.get(order._id)) askToDecide(caller, order, order.companyId);
    }
    for (const { _id, projectId, fileName, approvalRequestTo: receiverId } of pendingFiles(caller)) {
      const before = approvers.get(_id);
      if (!before || receiverId === before) continue;
      const notification = `${fullNameOf(caller.database, before)} leaves it with you to approve “${fileName}”`;
      // Send it in the former approver's name: users don't see their own notifications, and the new approver may be the caller.
      addNotification(caller, { projectId, receiverId, extraUserIds: [], featureName: 'drawings', notification }, before);
    }
    const open = tasksOf(caller, undeletedProjects(caller)).filter((task) => !isDone(task));
    for (const projectId of new Set(open.flatMap((task) => (task.fileReview ? task.projectId : [])))) {
      updateApprovalRequests(caller, projectId);
    }
    for (const task of open) passOnRequest(caller, task);
    for (const room of caller.database.list<Room>('rooms', caller.firm)) keepReader(caller, room);
  };
}
