/** @services */
import { ask, outbox, signIn } from '../testing';

const OWNER = 'asha@alderfinch.example';
const OTHER_OWNER = 'tara@boseinteriors.example';

test('another firm’s people and records stay out of reach', async () => {
  const [asha, tara] = [await signIn(OWNER), await signIn(OTHER_OWNER)];
  const as = (path: string, body?: unknown) => ask(path, { token: tara.token, body });
  expect((await as(`/user/getUserById?userId=${asha._id}`)).body).toEqual({ data: null });
  expect((await as('/user/get-user-details?type=1', { userIds: [asha._id, tara._id] })).body.data).toEqual([
    { _id: tara._id, fullName: 'Tara Bose', email: OTHER_OWNER },
  ]);
  expect((await as('/user/get-user-details-by-emailId', { emails: [OWNER] })).body.data).toEqual([]);
  expect((await as(`/api/enterprise/get-team-member?userId=${asha._id}`)).status).toBe(404);
  expect((await as(`/user/edit-user-details?userId=${asha._id}`, { firstName: 'Tara' })).status).toBe(403);
  expect((await as(`/api/getSpecificEmployeeLog?userId=${asha._id}`)).status).toBe(403);
  expect((await as(`/api/notifications/get-notifications?limit=40&skip=1&userId=${asha._id}`)).status).toBe(403);
  expect((await as('/user/newLeadCount')).body.data.totalCount).toBe(0);
  expect((await as('/user/profile')).body.data.superAdmins).toEqual([
    { _id: tara._id, fullName: 'Tara Bose', email: OTHER_OWNER },
  ]);
});

test('a client sees who works on the project, not what the firm keeps about people or other clients', async () => {
  const [asha, rohan, priya] = await Promise.all(
    [OWNER, 'rohan@clients.example', 'priya@clients.example'].map((email) => signIn(email)),
  );
  const { data } = (await ask(`/user/getUserById?userId=${asha._id}`, { token: rohan.token })).body;
  expect(data).toMatchObject({ fullName: 'Asha Menon', companyName: 'Alder & Finch Interiors' });
  expect(Object.keys(data)).not.toEqual(expect.arrayContaining(['phoneNumber']));
  expect((await ask(`/user/getUserById?userId=${priya._id}`, { token: rohan.token })).body.data).toBeNull();
  expect((await ask(`/api/enterprise/get-team-member?userId=${asha._id}`, { token: rohan.token })).status).toBe(403);
  expect((await ask(`/user/get-features-list?userId=${rohan._id}`, { token: rohan.token })).body.data).toEqual([]);
  const { CompanySettingDetails: company } = (await ask('/user/profile', { token: rohan.token })).body.data;
  expect(Object.keys(company)).toEqual(['companyName', 'companyLogo', 'currencySymbol']);
});

test('staff do what their role allows, clients only what is open to them', async () => {
  const names = ['meera@alderfinch', 'arjun@alderfinch', 'latha@alderfinch', 'rohan@clients'];
  const people = await Promise.all(names.map((name) => signIn(`${name}.example`)));
  const statusesOf = (path: string, body?: unknown) =>
    Promise.all(people.map(async ({ token }) => (await ask(path, { token, body })).status));
  const gone = { id: 'gone', isDeleted: true };
  expect(await statusesOf('/api/projects/addEditProject', gone)).toEqual([404, 403, 403, 403]);
  expect(await statusesOf('/api/newdashboard/admin-accounts-and-finance')).toEqual([200, 403, 200, 403]);
  expect(await statusesOf('/user/newleads?pageNo=0')).toEqual([200, 403, 403, 403]);
  expect(await statusesOf('/api/newdashboard/admin-all-task')).toEqual([200, 200, 200, 403]);
  expect(await statusesOf('/user/profile')).toEqual([200, 200, 200, 200]);
});

test('details take only the fields that people may set themselves', async () => {
  const { token, _id } = await signIn('arjun@alderfinch.example');
  const path = `/user/edit-user-details?userId=${_id}`;
  await ask(path, { token, body: { lastName: 'Dasgupta', isSuperAdmin: true, firm: 'boseinteriors', password: 'x' } });
  const { data } = (await ask('/user/profile', { token })).body;
  expect(data).toMatchObject({ fullName: 'Arjun Dasgupta', isSuperAdmin: false, firm: 'alderfinch' });
  expect((await ask(path, { token, body: { isFirstTimeLogin: 'no' } })).body.message).toContain('isFirstTimeLogin');
});

test('a new owner names the company and invites the team', async () => {
  const { token, _id } = await signIn(OTHER_OWNER);
  const company = { companyName: 'Bose & Co', companyEmail: 'hi', permanentAddress: 'Park Street', city: 'Kolkata' };
  const rest = { userId: _id, zipCode: 700016, gstNumber: 'x', companyNumber: '1', isDefault: true };
  expect((await ask('/api/addCompany', { token, body: { ...company, ...rest } })).status).toBe(200);

  const row = { firstName: '<b>Ila', lastName: 'Roy', email: 'ila@boseinteriors.example', role: 'Admin', designation: '' };
  const nobody = { firstName: '', lastName: '', email: '', role: '', designation: '' };
  const invite = (...teamMembers: object[]) => ask(`/user/add-company-teamMembers?userId=${_id}`, { token, body: { teamMembers } });
  // If one of the rows is refused, nobody is invited.
  const refusals = [
    ['', '<b>Ila Roy has no e-mail address'],
    ['ila', 'ila is not an e-mail address'],
    [OWNER, `${OWNER} is in use already`],
  ];
  for (const [email, message] of refusals) expect(await invite(row, { ...row, email })).toMatchObject({ status: 409, body: { message } });
  expect((await ask('/user/profile', { token })).body.data.admins).toHaveLength(0);
  expect((await invite(row, nobody)).status).toBe(200);
  expect((await invite(row, nobody)).status).toBe(200);
  const mail = outbox().at(-1);
  expect(mail).toMatchObject({ to: ['ila@boseinteriors.example'], subject: 'Join Bose & Co', replyTo: OTHER_OWNER });
  expect(mail?.html).toContain('Hello &#60;b&#62;Ila Roy');
  expect(mail?.html).toContain(`href="http://localhost:${new URL(process.env.TEST_SERVER ?? '').port}"`);

  const password = /password (\S+?) \./.exec(mail?.text ?? '')?.[1];
  expect(await signIn('ila@boseinteriors.example', password)).toMatchObject({
    isFirstTimeLogin: true,
    isAdmin: true,
    tempPassword: password,
  });
  expect((await ask('/user/profile', { token })).body.data.admins).toHaveLength(1);
});

test('a stranger’s request for a call back is mailed to the support', async () => {
  const typed = { mobileNumber: '98765', address: '', propertyType: 'Villa', renovationType: '<b>all', budget: '' };
  const body = { ...typed, fullName: 'Ravi Kumar', email: 'ravi@x.example', dateToConnect: '2026-12-24T11:00:00.000Z' };
  expect((await ask('/user/add-app-user-data', { body })).status).toBe(200);
  const mail = outbox().at(-1);
  expect(mail).toMatchObject({ to: ['support@korvane.example'], subject: 'Call back Ravi Kumar', replyTo: 'ravi@x.example' });
  // The midnight in New Zealand at which 25 December begins.
  expect(mail?.text).toContain('Ravi Kumar asks for a call on 2026-12-25.');
  expect(mail?.html).toContain('renovation type: &#60;b&#62;all');
});
