import { setConnection } from '@/platform/connectivity.fake';
import { getStore } from '@/store';
import { storeUserInfo } from '@/store/userInfo/actions';
import { findPoint } from './places';
import { getReq, logFailure, postReq } from './requests';

const ADDRESS = 'http://services/api/projects/get-all?userId=asha';
const answer = jest.spyOn(globalThis, 'fetch');
const sent = () => answer.mock.lastCall?.[1];
const signIn = (accessToken: string) => getStore().dispatch(storeUserInfo({ data: { _id: 'asha', accessToken } }));

beforeEach(() => {
  answer.mockReset().mockImplementation(async () => Response.json({ data: [] }));
  signIn('first');
});

test('each request carries the token of its moment, unless the caller names another', async () => {
  expect(await getReq(ADDRESS)).toMatchObject({ data: { data: [] }, status: 200 });
  expect(sent()).toMatchObject({ method: 'GET', headers: { Authorization: 'Bearer first' } });
  signIn('second');
  await postReq(ADDRESS);
  expect(sent()).toMatchObject({ method: 'POST', headers: { Authorization: 'Bearer second' } });
  await postReq(ADDRESS, { name: 'Villa' }, undefined, { Authorization: 'own' });
  expect(sent()).toMatchObject({ headers: { Authorization: 'own' }, body: '{"name":"Villa"}' });
  getStore().dispatch(storeUserInfo({}));
  await getReq(ADDRESS);
  expect(sent()?.headers).toEqual({});
});

test('only a firm’s own services may store a save twice, and only if the phone had a connection', async () => {
  const save = async (isConnected: boolean, answered: () => Promise<Response>) => {
    setConnection(isConnected);
    answer.mockImplementation(answered);
    return (await postReq(ADDRESS, {}, undefined, { 'Idempotency-Key': 'a' })).error?.mayBeStored;
  };
  const lost = () => Promise.reject(new TypeError('Network request failed'));
  const withStatus = (status: number) => async () => new Response('', { status });
  expect([await save(true, lost), await save(false, lost)]).toEqual([true, false]);
  expect([await save(true, withStatus(504)), await save(true, withStatus(500))]).toEqual([true, false]);
  await save(true, async () => new Response('', { headers: { 'X-Counts-Once': '1' } }));
  expect(await save(true, lost)).toBe(false);
});

test('null counts as a missing field, except where it says that there is no such record', async () => {
  answer.mockImplementation(async () => Response.json([{ _id: 'a', images: null, project: { name: null }, rows: [null, 'null'] }]));
  expect((await getReq(ADDRESS)).data).toStrictEqual([{ _id: 'a', project: {}, rows: ['null'] }]);
  answer.mockImplementation(async () => Response.json({ data: null, total: null }));
  expect((await getReq(ADDRESS)).data).toStrictEqual({ data: null });
});

test('an answer that never comes is a failure in the end', async () => {
  const timeout = jest.spyOn(AbortSignal, 'timeout').mockReturnValue(AbortSignal.abort());
  answer.mockImplementation(async (_, options) => {
    options?.signal?.throwIfAborted();
    return new Promise(() => {});
  });
  expect((await getReq(ADDRESS)).error).toBeDefined();
  expect(await findPoint('12 Park Street, Pune')).toBeUndefined();
  timeout.mockRestore();
});

test.each([
  ['a refusal', () => Response.json({ message: 'No such project' }, { status: 404 }), { status: 404, data: { message: 'No such project' } }],
  ['a refusal with status 200', () => Response.json({ error: 'No such task' }), { status: 200, data: { error: 'No such task' } }],
  ['a refusal in plain text', () => new Response('email not exists', { status: 500 }), { status: 500, data: 'email not exists' }],
  ['the sign-in page of a Wi-Fi', () => new Response('\n<!DOCTYPE html><html></html>'), undefined],
  ['no answer', () => Promise.reject(new TypeError('Network request failed')), undefined],
])('%s is a value, and its log names nobody', async (_, answered, response) => {
  const log = jest.spyOn(console, 'log').mockImplementation(() => {});
  answer.mockImplementation(async () => answered());
  const { error } = await getReq(ADDRESS);
  expect(error?.response).toEqual(response);
  logFailure('Error : ', error!);
  expect(log.mock.lastCall?.join(' ')).not.toMatch(/asha|first/);
});
