/** @services */
import type { RoleRecord, TeamMemberRecord } from '@/domain/people/types';
import { rolePermissionTemplate } from '@/domain/people/rights';
import { ask, giveRights, outbox, projectsOfClient, signIn } from '../testing';

type Person = Awaited<ReturnType<typeof signIn>>;

const enter = (name: string) => signIn(`${name}@${name === 'rohan' ? 'clients' : name === 'tara' ? 'boseinteriors' : 'alderfinch'}.example`);
const as = ({ token }: Person, path: string, body?: unknown) => ask(path, { token, body });
const members = async (person: Person, type: 1 | 2 = 1): Promise<TeamMemberRecord[]> =>
  (await as(person, `/user/get-all-members?type=${type}`)).body.data;
const roles = async (person: Person): Promise<RoleRecord[]> => [
  ...(await as(person, '/api/enterprise/get-default-roles')).body.data,
  ...(await as(person, '/api/enterprise/get-roles')).body.data,
];
const role = async (person: Person, name: string) => (await roles(person)).find(({ roleName }) => roleName === name)!;
const profile = async (person: Person) => (await as(person, '/user/profile')).body.data;

const newcomer = { firstName: 'Ila', lastName: 'Roy', fullName: 'Ila Roy', phoneNumber: '9812345678', dateOfBirth: '1999-02-03' };

test('who sees and who changes the team', async () => {
  const [asha, meera, arjun, rohan] = await Promise.all(['asha', 'meera', 'arjun', 'rohan'].map(enter));
  const { _id } = await role(asha, 'Site Surveyor');
  const kabir = (await members(asha)).find(({ fullName }) => fullName === 'Kabir Sethi')!;
  const saved = { roleName: 'Site Surveyor', features: {}, isAddedInAllProjects: false };
  const requests: [path: string, body?: unknown][] = [
    ['/api/enterprise/get-roles'],
    ['/api/enterprise/get-designations'],
    [`/api/enterprise/edit-role?id=${_id}`, saved],
    ['/api/enterprise/add-role', { ...saved, roleName: 'Painter' }],
    ['/api/enterprise/edit-member', { userId: kabir._id, isDeactivated: false, isDeleted: false }],
    ['/api/enterprise/edit-user-access', { teamMemberId: kabir._id, rolesAssigned: {} }],
    ['/api/enterprise/change-password-by-superAdmin', { userId: kabir._id, password: 'x' }],
    [`/user/changeOwnership?transferorId=${meera._id}&tranfereeId=${kabir._id}`, {}],
  ];
  const statuses = async (person: Person) => {
    const answers = [];
    for (const [path, body] of requests) answers.push((await as(person, path, body)).status);
    return answers;
  };
  expect(await statuses(meera)).toEqual([200, 200, 403, 403, 403, 403, 403, 403]);
  giveRights(meera._id, 'accessPanel', 'edit');
  expect(await statuses(meera)).toEqual([200, 200, 200, 200, 200, 200, 403, 403]);
  for (const person of [arjun, rohan]) expect(await statuses(person)).toEqual(requests.map(() => 403));

  expect(await members(arjun)).toEqual({ message: "you don't have permission" });
  const [{ fullName, ...others }] = (await as(arjun, '/user/get-all-members')).body.data;
  expect([fullName, Object.keys(others)]).toEqual(['Asha Menon', ['_id', 'email', 'imageUrl']]);
  // Only the owner may edit the owner, even if the request changes nothing.
  expect((await as(meera, '/api/enterprise/edit-user-access', { teamMemberId: asha._id, rolesAssigned: {} })).status).toBe(403);
});

test('a role gives its members its name and rights, from when it is saved, and none in another firm', async () => {
  const [asha, tara, arjun] = await Promise.all(['asha', 'tara', 'arjun'].map(enter));
  const { _id, features } = await role(asha, 'Site Engineer');
  const projectsOf = async (person: Person) => (await as(person, '/api/projects/get-active-projects')).body.length as number;
  expect(await projectsOf(arjun)).toBeLessThan(await projectsOf(asha));
  const body = { features: { ...features, crm: { view: true } }, roleName: 'Site Lead', oldRoleName: 'Site Engineer', isAddedInAllProjects: true };
  const save = (more: object) => as(asha, `/api/enterprise/edit-default-role?id=${_id}`, { ...body, ...more });
  expect(await save({ roleName: ' designer' })).toEqual({ status: 409, body: { message: 'There is a role of this name already' } });
  expect((await save({})).status).toBe(200);
  expect(await profile(arjun)).toMatchObject({ roleName: 'Site Lead', rolesAssigned: { crm: { view: true } } });
  expect((await as(arjun, `/user/get-features-list?userId=${arjun._id}`)).body.data).toContain('crm');
  expect(await projectsOf(arjun)).toBe(await projectsOf(asha));
  expect((await role(tara, 'Site Engineer')).features.crm.view).toBe(false);
  const [{ _id: known }] = (await as(asha, '/api/projects/get-active-projects')).body;
  const { clientId } = (await as(asha, `/api/projects/get-project-byId?projectId=${known}`)).body;
  const plan = { clientId, name: 'Annex', projectAdmin: asha._id, teamMembers: [], location: '', city: '', kycType: 0 };
  expect((await as(asha, '/api/projects/save-all-data', plan)).body.teamMembers).toContain(arjun._id);

  const own = await role(asha, 'Purchase Manager');
  const remove = (person: Person, id: string) => as(person, `/api/enterprise/edit-role?id=${id}`, { isDeleted: true });
  expect((await remove(asha, _id)).status).toBe(403);
  await remove(tara, own._id);
  expect((await role(asha, 'Purchase Manager'))._id).toBe(own._id);
  // Delete the role twice, as the app does after a lost answer.
  for (const _press of [1, 2]) expect((await remove(asha, own._id)).status).toBe(200);
  expect((await as(asha, `/api/enterprise/edit-role?id=${own._id}`, own)).body.message).toBe('This role is gone');
  const harpreet = await enter('harpreet');
  expect(await profile(harpreet)).toMatchObject({ roleName: 'Purchase Manager', rolesAssigned: own.features });
  // Members who still have the name of a deleted role get the rights of a new role with that name.
  const anew = { roleName: 'purchase manager', features: { crm: { view: true } }, isAddedInAllProjects: false };
  expect((await ask('/api/enterprise/add-role', { token: asha.token, saveId: 'anew', body: anew })).status).toBe(200);
  expect(await profile(harpreet)).toMatchObject({ roleName: 'purchase manager', rolesAssigned: anew.features });
});

test('administrators are those who have the role, also once it is renamed', async () => {
  const [asha, vikram] = await Promise.all(['asha', 'vikram'].map(enter));
  const { _id, features } = await role(asha, 'Admin');
  const saved = { features, roleName: 'Director', isAddedInAllProjects: false };
  await as(asha, `/api/enterprise/edit-default-role?id=${_id}`, saved);
  expect((await profile(vikram)).isAdmin).toBe(true);
  const give = (roleName: string) =>
    as(asha, '/api/enterprise/edit-user-access', { teamMemberId: vikram._id, roleName, rolesAssigned: {} });
  await give('Designer');
  expect(await profile(vikram)).toMatchObject({ isAdmin: false, roleName: 'Designer' });
  await give('director');
  expect(await profile(vikram)).toMatchObject({ isAdmin: true, roleName: 'Director' });
  expect((await give('Super Admin')).status).toBe(409);
  await as(asha, `/api/enterprise/edit-default-role?id=${_id}`, { ...saved, roleName: 'Admin' });
});

test('a new member signs in with the mailed password and has what the role allows', async () => {
  const tara = await enter('tara');
  const [designation] = (await as(tara, '/api/enterprise/get-designations')).body.data;
  const { features } = await role(tara, 'Accountant');
  const body = {
    ...newcomer,
    email: 'ila@boseinteriors.example',
    designation: designation._id,
    reportTo: tara._id,
    roleName: 'Accountant',
    rolesAssigned: { ...features, quotation: { approval: true } },
  };
  const add = (more: object = {}, saveId = 'ila') => ask('/api/enterprise/add-team-member', { token: tara.token, saveId, body: { ...body, ...more } });
  expect((await add()).status).toBe(200);
  // Send the form again, as the app does after a lost answer.
  expect((await add()).status).toBe(200);
  expect((await add({}, 'another')).body.message).toBe('This e-mail address is in use');
  for (const phoneNumber of ['1', '2']) expect((await add({ email: '', phoneNumber }, phoneNumber)).status).toBe(200);
  expect((await signIn('', 'x')).status).toBe(401);

  const password = /password (\S+?) \./.exec(outbox().findLast(({ to }) => to[0] === body.email)?.text ?? '')?.[1];
  const ila = await signIn(body.email, password);
  expect(ila).toMatchObject({ isFirstTimeLogin: true, roleName: 'Accountant', reportTo: tara._id });
  expect(ila.rolesAssigned.quotation).toEqual({ ...features.quotation, approval: true });
  const listed = (await members(tara)).filter(({ fullName }) => fullName === 'Ila Roy');
  expect(listed[0]).toMatchObject({ designation: designation.designationName, reportTo: 'Tara Bose', dateOfBirth: '1999-02-03' });
  expect(listed).toHaveLength(3);
});

test('a member whose address was wrong is invited at the right one, and nobody gets in by the first mail', async () => {
  const asha = await enter('asha');
  const designation = (await as(asha, '/api/enterprise/get-designations')).body.data[0]._id;
  const body = { ...newcomer, email: 'omr@alderfinch.example', designation, reportTo: asha._id, roleName: 'Intern', rolesAssigned: {} };
  await ask('/api/enterprise/add-team-member', { token: asha.token, saveId: 'omar', body });
  const { _id: teamMemberId } = (await members(asha)).find(({ email }) => email === body.email)!;
  const correct = (email: string) => as(asha, '/api/enterprise/edit-user-access', { teamMemberId, email, rolesAssigned: {} });
  const invitations = () => outbox().filter(({ subject, to }) => subject.startsWith('Join') && to[0].startsWith('om'));
  for (const _press of [1, 2]) await correct('omar@alderfinch.example');
  const [first, second, ...others] = invitations().map(({ text }) => /password (\S+?) \./.exec(text)?.[1]);
  expect(others).toEqual([]);
  expect((await signIn('omar@alderfinch.example', first)).status).toBe(401);
  expect((await signIn('omar@alderfinch.example', second)).isFirstTimeLogin).toBe(true);
});

test('rights that are sent alone are laid over what the member has', async () => {
  const [asha, kabir] = await Promise.all(['asha', 'kabir'].map(enter));
  const before = (await profile(kabir)).rolesAssigned;
  await as(asha, '/api/enterprise/edit-user-access', { teamMemberId: kabir._id, fullName: 'Kabir Singh Sethi', rolesAssigned: { crm: { view: true } } });
  const after = await profile(kabir);
  expect(after).toMatchObject({ firstName: 'Kabir', lastName: 'Singh Sethi', roleName: 'Designer' });
  expect(after.rolesAssigned).toEqual({ ...before, crm: { ...before.crm, view: true } });
});

test('who is archived is out at once, and back when restored', async () => {
  const [asha, divya] = await Promise.all(['asha', 'divya'].map(enter));
  const archive = (userId: string, isDeactivated = true) => as(asha, '/api/enterprise/edit-member', { userId, isDeactivated, isDeleted: false });
  const [{ _id: projectId }] = (await as(divya, '/api/projects/get-active-projects')).body;
  const places = async () => {
    const answers = await Promise.all([
      as(asha, '/user/getAllUsers'),
      as(asha, '/user/profile'),
      as(asha, `/api/enterprise/get-team-member?userId=${asha._id}&projectId=${projectId}`),
      as(asha, `/api/projects/get-project-byId?projectId=${projectId}`),
      as(asha, `/user/get-all-members?type=1`),
      as(asha, `/user/get-all-members?type=2`),
    ]);
    return answers.map(({ body }) => JSON.stringify(body).includes(divya._id));
  };
  expect(await places()).toEqual([true, true, true, true, true, false]);
  expect((await archive(divya._id)).status).toBe(200);
  expect((await as(divya, '/user/profile')).status).toBe(401);
  // Divya reads why she can't sign in. Whoever doesn't know her password learns nothing.
  expect((await enter('divya')).status).toBe(403);
  expect((await signIn('divya@alderfinch.example', 'a guess')).refusal).toBe('INVALID_PASSWORD');
  expect(await places()).toEqual([false, false, false, false, false, true]);
  const [{ _id: teamMemberId }] = await members(asha);
  const taken = await as(asha, '/api/enterprise/edit-user-access', { teamMemberId, email: 'divya@alderfinch.example', rolesAssigned: {} });
  expect(taken.body).toEqual({ message: 'Divya Pillai is archived with this address. Activate them instead' });
  expect((await as(asha, `/user/getUserById?userId=${divya._id}`)).body.data).toMatchObject({ fullName: 'Divya Pillai', email: '' });
  // A restored member also joins the projects that began while they were archived, if their role demands it.
  const { _id, features, roleName } = await role(asha, 'Designer');
  await as(asha, `/api/enterprise/edit-default-role?id=${_id}`, { features, roleName, isAddedInAllProjects: true });
  await archive(divya._id, false);
  expect((await as(await enter('divya'), '/api/projects/get-active-projects')).body).toHaveLength(
    (await as(asha, '/api/projects/get-active-projects')).body.length,
  );
});

test('nobody archives or removes themselves, also in a firm of one', async () => {
  for (const name of ['tara', 'vikram']) {
    const person = await enter(name);
    for (const state of [{ isDeactivated: true, isDeleted: false }, { isDeactivated: false, isDeleted: true }]) {
      expect((await as(person, '/api/enterprise/edit-member', { userId: person._id, ...state })).status).toBe(409);
    }
    expect((await enter(name)).status).toBe(200);
  }
});

test('a member can be removed again, as after a lost answer, but not changed any more', async () => {
  const asha = await enter('asha');
  const { _id: userId } = (await members(asha)).find(({ fullName }) => fullName === 'Imran Ansari')!;
  const edit = async (isDeleted: boolean) => (await as(asha, '/api/enterprise/edit-member', { userId, isDeactivated: false, isDeleted })).status;
  expect([await edit(true), await edit(true), await edit(false)]).toEqual([200, 200, 404]);
});

test('who closes the own account stays signed in for the sign-out alone; the owner can’t while others work there', async () => {
  const [sana, elsewhere, asha] = await Promise.all(['sana', 'sana', 'asha'].map(enter));
  const close = (person: Person) => as(person, `/user/edit-user-details?userId=${person._id}`, { isDeactivated: true });
  expect((await close(asha)).status).toBe(409);
  expect((await close(sana)).status).toBe(200);
  expect((await as(elsewhere, '/user/profile')).status).toBe(401);
  expect((await ask('/api/notifications/delete-fcm-token', { token: sana.token, method: 'POST' })).status).toBe(200);
  expect((await enter('sana')).status).toBe(403);
});

test('a client who closed the account is back once invited again', async () => {
  const [asha, rohan] = await Promise.all(['asha', 'rohan'].map(enter));
  const [{ _id: projectId }] = await projectsOfClient(rohan);
  await as(rohan, `/user/edit-user-details?userId=${rohan._id}`, { isDeactivated: true });
  expect((await enter('rohan')).status).toBe(403);
  expect((await as(asha, `/api/projects/invite-client?projectId=${projectId}`, {})).status).toBe(200);
  expect((await enter('rohan')).status).toBe(200);
});

test('the owner resets a password, which ends the sessions, and hands the firm over', async () => {
  const [asha, latha] = await Promise.all(['asha', 'latha'].map(enter));
  await as(asha, '/api/enterprise/change-password-by-superAdmin', { userId: latha._id, password: 'Fresh@12' });
  expect((await as(latha, '/user/profile')).status).toBe(401);
  const heir = await signIn('latha@alderfinch.example', 'Fresh@12');
  const transfer = (to: { _id: string }) => as(asha, `/user/changeOwnership?transferorId=${asha._id}&tranfereeId=${to._id}`, {});
  await transfer(asha);
  expect((await profile(asha)).isSuperAdmin).toBe(true);
  // Neel still has the password of his invitation.
  expect((await transfer(await enter('neel'))).status).toBe(409);
  // Nobody can sign in without an e-mail address, even with a password from the owner.
  await as(asha, '/api/enterprise/add-team-member', { ...newcomer, email: '', roleName: 'Designer' });
  const ila = (await members(asha)).find(({ email }) => email === '')!;
  await as(asha, '/api/enterprise/change-password-by-superAdmin', { userId: ila._id, password: 'Fresh@12' });
  expect((await transfer(ila)).status).toBe(409);
  expect((await transfer(heir)).status).toBe(200);
  expect(await profile(heir)).toMatchObject({ isSuperAdmin: true, roleName: 'Super Admin', rolesAssigned: { companyDetails: { edit: true } } });
  const former = await profile(asha);
  expect(former).toMatchObject({ isSuperAdmin: false, isAdmin: true, roleName: 'Admin' });
  expect(Object.keys(former.rolesAssigned)).toEqual(Object.keys(rolePermissionTemplate()));
  // Sent again, as after a lost answer, the request changes nothing.
  expect((await transfer(heir)).status).toBe(200);
  expect((await transfer(asha)).status).toBe(403);
  expect((await profile(heir)).isSuperAdmin).toBe(true);
});
