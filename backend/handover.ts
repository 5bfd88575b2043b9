import { type Caller, livingProjects } from './access.ts';
import { updateApprovalRequests } from './files/approvals.ts';
import { askToDecide } from './orders/changes.ts';
import { ordersOf } from './orders/orders.ts';
import { passOnRequest } from './quotations/approvals.ts';
import { isDone, tasksOf } from './tasks/tasks.ts';

const pendingOrders = (caller: Caller) => ordersOf(caller, livingProjects(caller)).filter(({ poStatus }) => poStatus === 0);

/**
 * Called before members or roles are changed. Returns a function to call after the change: whoever is now asked to approve
 * something, in place of somebody who can't any more, gets the task and a notification.
 */
export function watchApprovals(caller: Caller): () => void {
  const asked = new Map(pendingOrders(caller).map(({ _id, assignedTo }) => [_id, assignedTo]));
  return () => {
    for (const order of pendingOrders(caller)) {
      if (order.assignedTo !== asked.get(order._id)) askToDecide(caller, order, order.companyId);
    }
    const open = tasksOf(caller, livingProjects(caller)).filter((task) => !isDone(task));
    for (const projectId of new Set(open.flatMap((task) => (task.fileReview ? task.projectId : [])))) {
      updateApprovalRequests(caller, projectId);
    }
    for (const task of open) passOnRequest(caller, task);
  };
}
