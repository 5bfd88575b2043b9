import { getStore } from '@/store';
import { storeUserInfo } from '@/store/userInfo/actions';
import { decideOrder } from './requests';

const approvers = (...userIds: string[]) => userIds.map((userId, at) => ({ userId, sequence: at + 1, isApproved: at === 0 }));
const edit = (poStatus: number, assignedTo: string) =>
  `edit-po?id=7&userId=me {"approvedBy":"me","poStatus":${poStatus},"assignedTo":"${assignedTo}","isDraft":false,"isSendForApproval":false}`;

test.each([
  [{ assignedTo: 'asha' }, true, edit(1, 'asha')],
  [{}, true, edit(1, 'me')],
  [{ approvers: approvers('asha', 'me') }, false, edit(2, 'me')],
  [{ approvers: approvers('me', 'asha') }, true, 'approve-PO?id=7&userId=me&type=1 {"poStatus":0}'],
  [{ approvers: approvers('asha', 'me') }, true, 'approve-PO?id=7&userId=me&type=1 {"poStatus":1}'],
  [{ approvers: approvers('asha', 'ravi'), assignedTo: 'me' }, true, 'approve-PO?id=7&userId=me&type=1 {"poStatus":1}'],
])('%j, approved: %s', async (order, isApproved, request) => {
  getStore().dispatch(storeUserInfo({ data: { _id: 'me', accessToken: 'token', fullName: 'Meera' } }));
  const send = jest.spyOn(globalThis, 'fetch').mockResolvedValue(Response.json({}));
  await decideOrder({ _id: '7', ...order }, isApproved, 'me');
  const [address, options] = send.mock.lastCall!;
  expect(`${String(address).split('/vendorAssign/')[1]} ${String(options?.body)}`).toBe(request);
});
