/** @services */
import type { CompanyData, CompanySettingDetails } from '@/domain/company/types';
import { ask, outbox, signIn } from '../testing';

type Person = Awaited<ReturnType<typeof signIn>>;

const enter = (name: string) => signIn(`${name}@${name === 'rohan' ? 'clients' : name === 'tara' ? 'boseinteriors' : 'alderfinch'}.example`);
const as = ({ token }: Person, path: string, body?: unknown, saveId?: string) =>
  ask(path, { token, body, saveId, method: body === undefined && !path.includes('get-') && !path.includes('my-') ? 'POST' : undefined });
const settingsOf = async (person: Person): Promise<CompanySettingDetails> =>
  (await as(person, '/api/enterprise/get-company-settings')).body.data[0];

const place = {
  locationName: 'Yard',
  companyAddress: 'Plot 4',
  location: 'Whitefield, Bengaluru, India',
  latitude: '12.97',
  longitude: '77.75',
  city: 'Bengaluru',
  pincode: '560066',
  gstNo: '29AAKCA4821P1Z6',
  billingAddress: 'Plot 4',
  billingCity: 'Bengaluru',
  billingPincode: '560066',
  createdDate: '2026-03-04T10:00:00.000Z',
};
const holiday = { date: '5 Jan, 27', day: 'Tuesday', event: 'Stocktaking' };

test('the firm reads its settings; to change them, and to see what the app costs, takes a right', async () => {
  const people = await Promise.all(['vikram', 'latha', 'arjun', 'rohan'].map(enter));
  const { _id, companyLocation, holidays, workTiming, attendanceRadius: _radius, ...profile } = await settingsOf(people[0]);
  const query = { subject: 'Query', email: ['billing@korvane.example'], html: '<p>Hi</p>' };
  const requests: [path: string, body: unknown, statuses: number[]][] = [
    ['/api/enterprise/get-company-settings', undefined, [200, 200, 200, 403]],
    ['/user/get-current-subscription', undefined, [200, 200, 403, 403]],
    ['/user/get-invoices', undefined, [200, 200, 403, 403]],
    ['/api/enterprise/edit-company-settings', profile, [200, 403, 403, 403]],
    [`/api/enterprise/add-company-location?companyId=${_id}`, place, [200, 403, 403, 403]],
    [`/api/enterprise/edit-company-location?companyId=${_id}&locationId=${companyLocation[0]._id}`, place, [200, 403, 403, 403]],
    [`/api/enterprise/delete-company-location?companyId=${_id}&locationId=${companyLocation[1]._id}`, undefined, [200, 403, 403, 403]],
    ['/api/enterprise/add-holiday', [holiday], [200, 403, 403, 403]],
    [`/api/enterprise/delete-holiday?holidayId=${holidays[0]._id}`, undefined, [200, 403, 403, 403]],
    ['/api/enterprise/edit-work-timing', { attendanceRadius: '50' }, [200, 403, 403, 403]],
    ['/api/e-service/send-email', query, [200, 403, 403, 403]],
    ['/user/cancel-dynamic-subscription?subscriptionId=sub-alderfinch-storage', undefined, [200, 403, 403, 403]],
  ];
  for (const [path, body, statuses] of requests) {
    const answers = [];
    for (const person of people) answers.push((await as(person, path, body)).status);
    expect([path, answers]).toEqual([path, statuses]);
  }
  const now = await settingsOf(people[0]);
  expect(now).toMatchObject({ companyLogo: profile.companyLogo, workTiming, attendanceRadius: '50', attendanceClockIn: '9:30 AM' });
  const { createdBy, createdName, createdDate } = companyLocation[0];
  expect(now.companyLocation).toMatchObject([
    { locationName: 'Yard', createdBy, createdName, createdDate },
    { locationName: 'Yard', createdName: 'Vikram Rao', createdDate: place.createdDate },
  ]);
  expect(now.holidays.map(({ event }) => event)).toEqual([...holidays.slice(1).map(({ event }) => event), 'Stocktaking']);
  const { data } = (await as(people[0], '/user/get-current-subscription')).body;
  expect(data).toMatchObject({ subscriptionStatus: 'active', addOnDatas: [{ isActive: false }] });
});

test('the week stays whole, what is sent again counts once, and a billing query reaches nobody else', async () => {
  const vikram = await enter('vikram');
  const { workTiming, holidays } = await settingsOf(vikram);
  expect((await as(vikram, '/api/enterprise/edit-work-timing', { workTiming: workTiming.slice(1) })).status).toBe(400);
  for (const event of ['Opeing', 'Opening']) await as(vikram, '/api/enterprise/add-holiday', [{ ...holiday, event }], 'save-1');
  expect((await settingsOf(vikram)).holidays.slice(holidays.length)).toMatchObject([{ event: 'Opening' }]);

  const mails = outbox().length;
  const query = { subject: 'Query', email: ['someone@else.example'], html: '<p>Hi</p>' };
  expect((await as(vikram, '/api/e-service/send-email', query)).status).toBe(400);
  expect(outbox()).toHaveLength(mails);
});

const company = { companyName: 'Bose & Co', companyEmail: 'hi@bose.example', permanentAddress: 'Park Street', gstNumber: 'x', companyNumber: '1' };

test('people keep companies of their own; a new firm takes its settings from the owner’s first one', async () => {
  const [tara, arjun] = await Promise.all(['tara', 'arjun'].map(enter));
  const companies = async (person: Person): Promise<CompanyData[]> =>
    (await as(person, `/api/my-companies?id=${person._id}`)).body.data;
  for (const name of ['Bose & Co', 'Bose Lighting']) await as(tara, '/api/addCompany', { ...company, companyName: name });
  expect(await settingsOf(tara)).toMatchObject({ companyName: 'Bose & Co', email: 'hi@bose.example', address: 'Park Street' });
  const [first, last] = await companies(tara);
  expect([first, last].map(({ isDefault }) => isDefault)).toEqual([false, true]);

  expect((await as(arjun, '/api/addCompany', company)).status).toBe(200);
  expect((await settingsOf(arjun)).companyName).toBe('Alder & Finch Interiors');
  expect((await as(arjun, `/api/my-companies?id=${tara._id}`)).status).toBe(403);
  expect((await as(arjun, `/api/editCompany?id=${last._id}`, { isDeleted: true })).status).toBe(404);
  expect((await as(tara, `/api/editCompany?id=${last._id}`, { isDeleted: true })).status).toBe(200);
  expect(await companies(tara)).toMatchObject([{ companyName: 'Bose & Co', isDefault: true }]);
});
