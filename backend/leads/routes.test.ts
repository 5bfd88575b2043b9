/** @services */
import type { LeadRecord } from '@/domain/leads/types';
import { ask, giveRights, outbox, signIn } from '../testing';

const enter = (name: string) => signIn(`${name}@alderfinch.example`);
const call = (text: string) => ({ isEmailSend: false, callLeadStatus: 3, updateDate: '2025-1-7', updateTime: '3:45:12 PM', text });

async function setting() {
  const [sana, asha, arjun] = await Promise.all(['sana', 'asha', 'arjun'].map(enter));
  const post = (path: string, body: object, { token } = sana, saveId?: string) => ask(path, { token, body, saveId });
  const leads = async (type = ''): Promise<LeadRecord[]> =>
    (await ask(`/user/newLeadsData?pageNo=0${type && `&type=${type}`}`, { token: sana.token })).body.data.data;
  const named = async (name: string) => (await leads()).find((lead) => lead.name === name)!;
  const edit = (lead: LeadRecord, body: object, by = sana) => post(`/user/edit-lead?id=${lead._id}`, body, by);
  return { sana, asha, arjun, post, leads, named, edit };
}

test('anybody adds a lead, once for each address; only some see, change or assign them', async () => {
  const { sana, arjun, post, named, edit } = await setting();
  const lead = { firstName: 'Ila', lastName: 'Sen', email: 'ila@mail.example' };
  for (let sent = 0; sent < 2; sent++) expect((await post('/user/addEditLead', lead, arjun, 'one press')).status).toBe(200);
  expect(await post('/user/addEditLead', { ...lead, email: ' ILA@mail.example' }, arjun)).toMatchObject({
    status: 409,
    body: { responseType: 'ALREADY_EXIST' },
  });
  const ila = await named('Ila Sen');
  expect(ila).toMatchObject({ leadStatus: 1, isProjectCreated: false, isQuotationSent: false, projectId: '' });
  expect((await edit(ila, { city: 'Pune' }, arjun)).status).toBe(403);

  giveRights(arjun._id, 'crm', 'view');
  const allowed = async (body: object) => (await edit(ila, body, arjun)).status === 200;
  expect(await allowed({ clouserMonth: 'Jan' })).toBe(true);
  expect(await allowed({ city: 'Pune' })).toBe(false);
  giveRights(arjun._id, 'crm', 'view', 'edit');
  // The lead is assigned to nobody. Arjun's app may send that back unchanged, but he may not assign somebody.
  expect(await allowed({ lastName: 'Sen Roy', assignedTo: '' })).toBe(true);
  expect([await allowed({ assignedTo: sana._id }), await allowed({ isDeleted: true })]).toEqual([false, false]);
  expect(await named('Ila Sen Roy')).toMatchObject({ clientName: 'Ila Sen Roy' });
});

test('lists go by what a lead is; deleted ones are gone from all', async () => {
  const { sana, asha, arjun, post, leads, edit } = await setting();
  const [unassigned, won, interested] = [await leads('8'), await leads('9'), await leads('3')];
  expect(unassigned.length * won.length).toBeGreaterThan(0);
  expect(unassigned.every(({ assignedTo }) => !assignedTo)).toBe(true);
  expect(won.every(({ isProjectCreated, projectId }) => isProjectCreated && projectId)).toBe(true);
  const hasTotal = ({ isQuotationSent, quotations }: LeadRecord) => isQuotationSent && quotations?.[0].total !== undefined;
  expect([won.some(({ isQuotationSent }) => isQuotationSent), won.some(hasTotal)]).toEqual([true, false]);
  giveRights(sana._id, 'quotation', 'view', 'price');
  expect((await leads('9')).some(hasTotal)).toBe(true);
  expect(new Set(interested.map(({ leadStatus }) => leadStatus))).toEqual(new Set([3]));

  const assign = (assignedTo: string) => post('/user/assign-multiple-leads', { leadIds: unassigned.map(({ _id }) => _id), assignedTo });
  expect((await assign('')).status).toBe(400);
  expect((await assign(arjun._id)).status).toBe(200);
  expect(await leads('8')).toEqual([]);
  const archive = (isDeactivated: boolean) => post('/api/enterprise/edit-member', { userId: arjun._id, isDeactivated, isDeleted: false }, asha);
  await archive(true);
  const open = unassigned.filter(({ isProjectCreated }) => !isProjectCreated);
  expect((await leads('8')).map(({ name }) => name)).toEqual(open.map(({ name }) => name));
  await archive(false);
  expect(await leads('8')).toEqual([]);

  const count = async () => (await ask('/user/newLeadCount', { token: sana.token })).body.data.totalCount;
  const before = await count();
  for (let sent = 0; sent < 2; sent++) expect((await edit(interested[0], { isDeleted: true, deletedBy: sana._id })).status).toBe(200);
  expect(await count()).toBe(before - 1);
  expect((await leads()).some(({ _id }) => _id === interested[0]._id)).toBe(false);
  expect((await edit(interested[0], { clouserMonth: 'Jan' })).status).toBe(404);
});

test('calls join the history with their day, and no comment takes back what others added', async () => {
  const { sana, asha, post, named, edit } = await setting();
  const lead = await named('Nisha Thomas');
  const remark = (text: string, by = sana) => ({ createdDate: new Date().toISOString(), isComment: true, text, senderId: by._id });
  const body = { leadId: lead._id, leadStatus: 3, leadUpdates: [call('Likes wood')] };
  for (let sent = 0; sent < 2; sent++) await post('/user/newleadActions', body, sana, 'one press');
  expect((await edit(lead, { leadUpdates: [...lead.leadUpdates!, remark('Late')] })).status).toBe(409);
  const called = await named('Nisha Thomas');
  expect(called).toMatchObject({ leadStatus: 3, leadUpdates: [{ text: 'Likes wood', createdDate: expect.any(String) }] });
  expect((await edit(called, { leadUpdates: [...called.leadUpdates!, remark('Not mine', asha)] })).status).toBe(400);
  expect((await edit(called, { leadUpdates: [...called.leadUpdates!, remark('Mine')] })).status).toBe(200);
  expect((await named('Nisha Thomas')).leadUpdates).toHaveLength(2);
});

test('a call that leaves the status as it is takes back nobody’s newer one', async () => {
  const { asha, post, named } = await setting();
  const { _id: leadId } = await named('Mohit Jain');
  const act = (leadStatus: number, callLeadStatus: number, by?: typeof asha) =>
    post('/user/newleadActions', { leadId, leadStatus, leadUpdates: [{ ...call(''), callLeadStatus }] }, by);
  await act(3, 3, asha);
  await act(2, 6);
  expect(await named('Mohit Jain')).toMatchObject({ leadStatus: 3 });
  await act(5, 5);
  expect(await named('Mohit Jain')).toMatchObject({ leadStatus: 5 });
});

test('mails are plain text with its lines, and go out once', async () => {
  const { post } = await setting();
  const mail = { emailBody: 'Hello <you>,\n\nbye', subject: 'Hi', to: 'ila@mail.example' };
  for (let sent = 0; sent < 2; sent++) await post('/user/lead-email', mail, undefined, 'one press');
  await post('/user/lead-email', { ...mail, to: [mail.to], attachments: [] });
  const mails = outbox().filter(({ to }) => to.includes(mail.to));
  expect(mails.map(({ html }) => html)).toEqual(Array(2).fill('<p>Hello &#60;you&#62;,<br>\n<br>\nbye</p>'));
  expect((await post('/user/lead-email', { ...mail, to: '' })).status).toBe(400);
});

test('a project for a lead’s address wins the lead, which stays until the project is deleted', async () => {
  const { asha, post, named, edit } = await setting();
  const { email } = await named('Aarav Bansal');
  const { _id: clientId } = (await post('/api/projects/addClient', { email: email!.toUpperCase(), name: 'Aarav', projectName: 'Bansal Flat' }, asha)).body;
  const project = { clientId, name: 'Bansal Flat', projectAdmin: asha._id, teamMembers: [], location: '', city: '', kycType: 0 };
  const { _id: projectId } = (await post('/api/projects/save-all-data', project, asha)).body;
  const won = await named('Aarav Bansal');
  expect(won).toMatchObject({ isProjectCreated: true, projectId, isQuotationSent: false });
  expect((await edit(won, { isDeleted: true })).status).toBe(409);
  await ask(`/api/projects/delete-project?projectId=${projectId}`, { token: asha.token, method: 'DELETE' });
  expect(await named('Aarav Bansal')).toMatchObject({ isProjectCreated: false, projectId: '' });
});

test('a project can be made from any lead, however many newer ones there are', async () => {
  const { sana, post, leads } = await setting();
  const add = (name: string) => post('/user/addEditLead', { firstName: name, lastName: 'Roy', email: `${name}@mail.example` });
  for (let added = 0; added < 45; added++) expect((await add(`lead${added}`)).status).toBe(200);
  const { data: offered } = (await ask('/user/newleads?pageNo=0', { token: sana.token })).body.data;
  expect(offered.map(({ _id }: LeadRecord) => _id)).toEqual((await leads()).map(({ _id }) => _id));
  expect(offered[0]).toMatchObject({ name: 'lead44 Roy', email: 'lead44@mail.example' });
});

test('a new firm can say where its leads come from', async () => {
  const { token } = await signIn('tara@boseinteriors.example');
  expect((await ask('/user/get-lead-source', { token })).body.data).toContainEqual(expect.objectContaining({ leadSource: 'Referral' }));
});
