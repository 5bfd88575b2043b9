/** @services */
import { editRoom, getChannels, getRoomData } from '@/domain/chat/requests';
import { editRole, getRoles } from '@/domain/people/team';
import { getActiveProjects } from '@/domain/projects/requests';
import { answer } from '@/testing/answers';
import { signInAs } from '@/testing/signIn';

test('who saves a role or a channel at the same moment as others takes back nothing of theirs', async () => {
  const { _id: userId } = await signInAs('asha@alderfinch.example');
  const findRole = async () => (await answer(getRoles())).standard!.find(({ roleName }) => roleName === 'Site Engineer')!;
  const role = await findRole();
  const { quotation, timelines } = role.features;
  const hidden = { ...quotation, view: !quotation.view };
  const shown = { ...timelines, view: !timelines.view };
  await Promise.all([
    answer(editRole(role, { ...role, features: { ...role.features, quotation: hidden } })),
    answer(editRole(role, { ...role, features: { ...role.features, timelines: shown } })),
    answer(editRole(role, { ...role, description: 'On site all day' })),
  ]);
  expect(await findRole()).toMatchObject({ description: 'On site all day', features: { quotation: hidden, timelines: shown } });

  const projects = await answer(getActiveProjects(userId));
  const [{ _id: roomId }] = (await Promise.all(projects.map(({ _id }) => answer(getChannels(_id))))).flat();
  const { roomName, description } = await answer(getRoomData(roomId));
  await Promise.all([
    answer(editRoom(roomId, { roomName, description }, { roomName: 'Lighting', description })),
    answer(editRoom(roomId, { roomName, description }, { roomName, description: 'Lamps and switches' })),
  ]);
  expect(await answer(getRoomData(roomId))).toMatchObject({ roomName: 'Lighting', description: 'Lamps and switches' });
});
