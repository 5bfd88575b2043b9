/** @services */
import { ask, signIn } from '../testing';

test('who forgot to clock out can clock in after midnight', async () => {
  const { token, _id } = await signIn('arjun@alderfinch.example');
  const midnight = new Date();
  midnight.setHours(midnight.getHours() < 12 ? 0 : 24, 0, 0, 0);
  const at = (minutes: number) => new Date(midnight.getTime() + minutes * 60_000).toISOString();
  const place = { location: 'Studio', latitude: '', longitude: '', isCorrectLocation: false, reason: 'Late' };
  for (const punch_in of [at(-30), at(-20), at(30), at(90)]) {
    await ask('/api/punchIn', { token, body: { userId: _id, punch_in, isPunchedIn: true, ...place } });
  }
  const days = (await ask(`/api/getSpecificEmployeeLog?userId=${_id}`, { token })).body.data;
  expect(days.slice(0, 2)).toMatchObject([{ punch_in: at(30) }, { punch_in: at(-30) }]);
});

test('a clock-in counts until midnight on the phone, wherever the services run', async () => {
  const { token, _id } = await signIn('kabir@alderfinch.example');
  const at = (minutes: number) => new Date(Date.now() + minutes * 60_000).toISOString();
  const place = { location: 'Site', latitude: '', longitude: '', isCorrectLocation: false, reason: 'Late' };
  const [evening, midnight, morning] = [at(-90), at(-60), at(-30)];
  for (const punch_in of [evening, morning, at(0)]) {
    await ask(`/api/punchIn?today=${midnight}`, { token, body: { userId: _id, punch_in, isPunchedIn: true, ...place } });
  }
  const days = (await ask(`/api/getSpecificEmployeeLog?userId=${_id}`, { token })).body.data;
  expect(days.slice(0, 2)).toMatchObject([{ punch_in: morning }, { punch_in: evening }]);
});

test('a day of attendance; what is sent again changes nothing', async () => {
  const { token, _id } = await signIn('tara@boseinteriors.example');
  const as = (path: string, body?: unknown) => ask(`${path}?userId=${_id}`, { token, body });
  const now = new Date();
  const place = { location: 'Studio', latitude: 12.97, longitude: 77.64, isCorrectLocation: true, reason: '' };
  const punchIn = {
    userId: _id,
    date: now.toISOString().slice(0, 10),
    punch_in: now.toISOString(),
    isPunchedIn: true,
    ...place,
  };
  const punchOut = {
    date: now.toISOString(),
    punch_out_location: '',
    punch_out_latitude: '',
    punch_out_longitude: '',
    punch_out_isCorrectLocation: false,
    punch_out_reason: 'Work from home',
  };
  expect((await as('/api/get-existing-attendance')).body).toEqual({ data: 'not found' });
  expect((await as('/api/punchOut', punchOut)).status).toBe(409);
  expect((await as('/api/punchIn', { ...punchIn, punch_in: '2020-01-01T09:00:00.000Z' })).status).toBe(400);
  expect((await as('/api/punchIn', punchIn)).status).toBe(200);
  expect((await as('/api/punchIn', { ...punchIn, reason: 'again' })).status).toBe(200);
  expect((await as('/api/get-existing-attendance')).body.data).toMatchObject([
    { isPunchedIn: true, isPunchedOut: false },
  ]);
  expect((await as('/api/punchOut', punchOut)).status).toBe(200);
  expect((await as('/api/punchOut', { ...punchOut, punch_out_reason: 'again' })).status).toBe(200);
  const days = (await as('/api/getSpecificEmployeeLog')).body.data;
  expect(days).toHaveLength(1);
  expect(days[0]).toMatchObject({ ...punchIn, ...punchOut, date: punchIn.date, punch_out: punchOut.date, status: 2 });
});
