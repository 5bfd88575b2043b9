/** @services */
import { io } from 'socket.io-client';
import type { Channel, ChatMessage } from '@/domain/chat/types';
import { getStatus } from '@/domain/drawings/status';
import type { FileContainer, FilePerson } from '@/domain/drawings/types';
import type { MomRecord } from '@/domain/minutes/types';
import type { ClientTask, ClientUpdate } from '@/domain/portal/types';
import { itemsOf } from '@/domain/quotations/totals';
import type { QuoData } from '@/domain/quotations/types';
import type { TimelineRecord } from '@/domain/timelines/types';
import { routes } from './routes';
import { ask, projectsOfClient, signIn } from './testing';

type Client = Awaited<ReturnType<typeof belongings>>;

/** Signs in a client of the sample firm and loads one record of each kind that belongs to them. */
async function belongings(name: string) {
  const { _id, token, email } = await signIn(`${name}@clients.example`);
  const read = async <Body>(path: string): Promise<Body> => (await ask(path, { token })).body;
  const lists = (await projectsOfClient({ _id, token })).map((project) =>
    read<QuoData[]>(`/api/main-quotation/get-all-boq-projectId?projectId=${project._id}`),
  );
  // Take the first project in which the client got a quotation.
  const { projectId, boqUid } = (await Promise.all(lists)).find((list) => list.length > 0)!.at(-1)!;
  const inProject = `projectId=${projectId}&userId=${_id}&clientId=${_id}`;
  const [quotation] = await read<QuoData[]>(`/api/main-quotation/get-boq-by-boqUid?boqUid=${boqUid}`);
  const [timeline] = await read<TimelineRecord[]>(`/api/timelines2/get-timelines?${inProject}`);
  const [task] = await read<ClientTask[]>(`/api/timelines2/get-client-task?${inProject}`);
  const [mom] = await read<MomRecord[]>(`/api/mom2/get-mom?${inProject}&isDraft=0`);
  const drawings = await read<FileContainer[]>(`/api/file-manager/get-client-files?${inProject}&type=1&filter=0`);
  const drawing = drawings.find(({ fileDetails }) => fileDetails[0].approvalRequestTo === _id)!;
  const folder = drawings.find(({ folderName }) => folderName)!;
  const untouched = drawings.flatMap(({ _id: id, fileDetails }) =>
    fileDetails.filter((file) => getStatus(file) === '').map(({ _id: fileId }) => ({ id, fileId })),
  );
  const { data: approvers } = await read<{ data: FilePerson[] }>(`/user/get-feature-approved-users?featureName=fileManager&${inProject}`);
  const [update] = await read<ClientUpdate[]>(`/api/notifications/client-side-notifications?clientId=${_id}`);
  const item = itemsOf(quotation.categories).at(-1)!;
  const [room] = await read<Channel[]>(`/rooms/get-room-by-projectId?${inProject}`);
  const [message] = await read<ChatMessage[]>(`/rooms/getAllMessagesOfRoom?roomId=${room._id}`);
  const inPortal = { timeline, task, mom, quotation, item, update, room, message };
  return { _id, token, email, projectId, ...inPortal, drawing, file: drawing.fileDetails[0], folder, untouched, approver: approvers[0] };
}

type Asked = [query: string, body?: object];
/** Builds the request with which the client `me` asks for a record of the client `of`. */
type Question = (of: Client, me: Client) => Asked;

const byProject: Question = ({ projectId }) => [`projectId=${projectId}`];
const ofClient: Question = ({ projectId, _id }) => [`projectId=${projectId}&clientId=${_id}`];
const ofUser: Question = ({ _id }) => [`userId=${_id}`];
const byBoqUid: Question = ({ quotation }) => [`boqUid=${quotation.boqUid}`];
const byRoom: Question = ({ room }) => [`roomId=${room._id}`];
const byMom: Question = ({ mom }) => [`momId=${mom._id}`, {}];
const pair = ({ drawing, file }: Client) => ({ id: drawing._id, fileId: file._id });
const plan = { fileName: 'Plan.pdf', fileLink: 'https://files.example/Plan.pdf', fileType: 'application/pdf', fileSize: '1 MB', type: 1 };

/** The routes that clients may use for their own records. For other clients' records these routes refuse the request. */
const questions: Record<string, Question> = {
  'POST /api/projects/get-projects-list-by-client': ({ _id }) => ['', { clientIds: [_id] }],

  'GET /api/timelines2/get-client-TaskCount': ofClient,
  'GET /api/timelines2/get-client-task-app': byProject,
  'GET /api/timelines2/get-client-task': byProject,
  'GET /api/timelines2/get-timelines': byProject,
  'GET /api/timelines2/get-timeline': ({ timeline }) => [`id=${timeline._id}`],
  'GET /api/timelines2/get-task-logs': ({ task }) => [`taskId=${task._id}`],

  'GET /api/main-quotation/get-all-boq-projectId': byProject,
  'GET /api/main-quotation/get-boq-by-boqUid': byBoqUid,
  'GET /api/main-quotation/get-boq-comments': byBoqUid,
  'POST /api/main-quotation/add-boq-comment': ({ quotation }, me) => ['', { boqUid: quotation.boqUid, comment: 'Hi', userId: me._id }],
  'GET /api/main-quotation/get-comments': ({ item }) => [`itemId=${item._uid}`],
  'POST /api/main-quotation/comment-items': ({ projectId, item }, me) => [`itemId=${item._uid}`, { projectId, text: 'Hi', user_id: me._id }],
  'GET /api/main-quotation/check-approval': ({ quotation, item }) => [`_id=${quotation._id}&itemId=${item._uid}`],
  'POST /api/main-quotation/set-approve-status': ({ quotation, item }) => ['', [{ quotationId: quotation._id, itemUid: item._uid }]],
  'GET /api/main-quotation/get-wo-by-projectId': byProject,

  'GET /api/mom2/get-mom': ({ projectId }) => [`projectId=${projectId}&isDraft=0`],
  'GET /api/mom2/get-specific-mom': ({ mom }) => [`id=${mom._id}`],
  'POST /api/mom2/read-mom-comments': byMom,
  'POST /api/mom2/send-comment': ({ mom }, me) => [`id=${mom._id}`, { userId: me._id, text: 'Hi' }],

  'GET /api/file-manager/get-client-files': ofClient,
  'GET /api/file-manager/get-files': ({ projectId }) => [`projectId=${projectId}&type=1`],
  'GET /api/file-manager/get-file-logs': ({ file }) => [`uuId=${file.uuId}`],
  'POST /api/file-manager/send-feedback': (of, me) => [String(new URLSearchParams(pair(of))), { sendBy: me._id, message: 'Hi' }],
  'POST /api/file-manager/upload-new-version': (of) => [String(new URLSearchParams(pair(of))), plan],
  'POST /api/file-manager/file-approved': (of, me) => ['', { approvedBy: me._id, files: [pair(of)] }],
  'POST /api/file-manager/send-file-execution': (of) => ['', { files: [pair(of)] }],
  'POST /api/file-manager/edit-file-details': (of) => [String(new URLSearchParams(of.untouched[0])), { fileName: 'Wall.png' }],
  'POST /api/file-manager/rename-folder': ({ folder }) => [`id=${folder._id}`, { folderName: 'Walls' }],
  'POST /api/file-manager/send-file-approval': (of, me) => ['', { approvalRequestTo: me.approver._id, files: [of.untouched[0]] }],
  'POST /api/file-manager/delete-files': ({ untouched }) => ['', [untouched.at(-1)]],
  'POST /api/file-manager/delete-folder': ({ folder }) => [`id=${folder._id}`, []],
  'GET /user/get-feature-approved-users': ({ projectId }) => [`featureName=fileManager&projectId=${projectId}`],

  'GET /api/notifications/client-side-notifications': ({ _id }) => [`clientId=${_id}`],
  'POST /api/notifications/add-edit-fcm': ({ _id }) => ['', { userId: _id, token: 'phone' }],
  'GET /rooms/unread-message-count-by-userId-app': ofUser,
  'GET /rooms/get-room-by-projectId': byProject,
  'GET /rooms/getAllMessagesOfRoom': byRoom,
  'GET /User/getMessageById': ({ message }) => [`id=${message._id}`],
  'GET /user/get-features-list': ofUser,
  'POST /user/edit-user-details': ({ _id }) => [`userId=${_id}`, { city: 'Mysuru' }],
  // Must stay the last one: this request closes the client's account.
  'POST /user/delete-client-userId': ofUser,
};

/**
 * These routes never refuse a client. They leave out people whom the client may not see, and the notifications of others.
 * The last one only ends the session.
 */
const neverRefusing = [
  'GET /user/getUserById',
  'GET /user/profile',
  'POST /user/get-user-details',
  'POST /user/get-user-details-by-emailId',
  'POST /get-profiles-by-userids',
  'GET /api/listDesigners',
  'POST /api/notifications/add-readedBy',
  'POST /api/notifications/delete-fcm-token',
];

const nameOf = ({ method, path }: { method: string; path: string }) => `${method} ${path}`;

test('a client hears and writes only in their own channels, and deletes only what they wrote', async () => {
  const [rohan, priya] = [await belongings('rohan'), await belongings('priya')];
  const history = async ({ token, room }: Client): Promise<ChatMessage[]> => (await ask(`/rooms/getAllMessagesOfRoom?roomId=${room._id}`, { token })).body;
  const socket = io(process.env.TEST_SERVER, { transports: ['websocket'], forceNew: true, auth: { token: rohan.token } });
  const heard: string[] = [];
  socket.onAny((event: string) => heard.push(event));
  const say = async ({ _id, room: { _id: roomId }, message }: Client) => {
    const content = { senderId: _id, roomId, text: 'Hi' };
    const link = 'https://files.example/Plan.pdf';
    await socket.emitWithAck('joinChat', roomId);
    await socket.emitWithAck('changeRoom', { roomIdOfOtherRoom: roomId, index: 0 });
    await socket.emitWithAck('newMessage', content);
    await socket.emitWithAck('newReply', { ...content, messageReplyId: message._id });
    await socket.emitWithAck('newFile', { ...content, fileLink: [{ link, name: 'Plan.pdf', id: link }] });
    await socket.emitWithAck('deleteMessage', message._id);
    await socket.emitWithAck('removeMember', roomId, '', _id);
    await socket.emitWithAck('deleteRoom', roomId, '');
    return heard.splice(0);
  };
  const before = await history(priya);
  expect(await say(priya)).toEqual(['error', 'changeRoomError', 'newMessageError', 'newReplyError', 'newFileError', 'deleteMessageError']);
  expect(await history(priya)).toEqual(before);
  expect(await say(rohan)).toEqual(['changeRoomSuccessful', 'newMessageSuccessful', 'newReplySuccessful', 'newFileSuccessful', 'deleteMessageError']);
  await socket.emitWithAck('deleteMessage', (await history(rohan)).at(-1)?._id);
  expect(heard).toEqual(['messageDeletedSuccessfully']);
  socket.disconnect();
});

test('every route refuses clients, but for what is theirs', async () => {
  const [rohan, priya] = [await belongings('rohan'), await belongings('priya')];
  const send = async (route: string, [query, body]: Asked) => {
    const [method, path] = route.split(' ');
    const { status } = await ask(`${path}?${query}`, { token: rohan.token, method, body: method === 'GET' ? undefined : (body ?? {}) });
    return status;
  };

  const forStaff = routes.filter(({ audience }) => audience === 'staff').map(nameOf);
  const refused = await Promise.all(forStaff.map(async (route) => [route, await send(route, [''])]));
  expect(refused.filter(([, status]) => status !== 403)).toEqual([]);

  const open = routes.filter(({ audience }) => audience === 'staff and clients').map(nameOf);
  expect(open.toSorted()).toEqual([...Object.keys(questions), ...neverRefusing].toSorted());
  const answers = [];
  for (const [route, question] of Object.entries(questions)) {
    const strange = await send(route, question(priya, rohan));
    answers.push([route, strange === 403 || strange === 404, await send(route, question(rohan, rohan))]);
  }
  const approval = 'POST /api/main-quotation/set-approve-status';
  expect(answers).toEqual(Object.keys(questions).map((route) => [route, true, route === approval ? 409 : 200]));
});
