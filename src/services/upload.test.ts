/** @services */
import { pickNext, sampleFile } from '@/platform/documentPicker.fake';
import { signInAs } from '@/testing/signIn';
import { FilesUpload } from './filesUpload';
import { NOT_UPLOADED, PICKING_CANCELLED, s3Upload, uploadedLink } from './upload';
import { utilFunctions } from './utilFunctions';

beforeEach(() => void jest.spyOn(console, 'log').mockImplementation(() => {}));
afterEach(() => jest.restoreAllMocks());

const contentOf = async (link: string | undefined) => (await fetch(String(link))).text();

test('two files of one name are both kept, under links that end in it', async () => {
  const name = 'Küche 1+2 & more.pdf';
  const links = [];
  for (const content of ['first', 'second']) {
    const result = await s3Upload.put(sampleFile(name, 'application/pdf', content), { keyPrefix: 'clientChat/' });
    expect(result).toMatchObject({ status: 201 });
    links.push(uploadedLink(result));
  }
  expect(links[0]).toMatch(/\/clientChat\/[^/]+\/K%C3%BCche%201%2B2%20%26%20more\.pdf$/);
  expect(await Promise.all(links.map(contentOf))).toEqual(['first', 'second']);
});

test('a refused upload has failed', async () => {
  const result = await s3Upload.put(sampleFile('plan.pdf'), { secretKey: 'another' });
  expect(result.error?.message).toBe('The storage answered 403');
  expect(uploadedLink(result)).toBeUndefined();
});

test.each([
  ['as Amazon S3 writes it', 'https://b.s3.amazonaws.com/uploads%2F1%2Fmy+plan%2B1.pdf', expect.stringMatching(/\/my%20plan%2B1\.pdf$/)],
  ['with a plus as it is', 'https://b.example/uploads/1/my%20plan+1.pdf', expect.stringMatching(/^http.*\/my%20plan%2B1\.pdf$/)],
  ['that names no scheme', 'b.example/uploads%2F1%2Fmy%20plan%2B1.pdf', expect.stringMatching(/^http.*\/my%20plan%2B1\.pdf$/)],
  ['that says "null"', 'null', NOT_UPLOADED],
  ['that is empty', '', NOT_UPLOADED],
])('a picked file with a link %s', async (_, location, expected) => {
  pickNext([sampleFile('my plan+1.pdf')]);
  const send = globalThis.fetch;
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (address, options) =>
    options?.method === 'POST'
      ? new Response(`<PostResponse><Location>${location}</Location></PostResponse>`, { status: 201 })
      : send(address, options),
  );
  expect(await utilFunctions.uploadFile()).toEqual(expected);
});

test('picking that ends without a file', async () => {
  expect(await utilFunctions.uploadFileInProfileSection()).toBe(PICKING_CANCELLED);
  pickNext([]);
  expect(await utilFunctions.uploadFile()).toBeUndefined();
  pickNext(new Error('No picker'));
  expect(await utilFunctions.uploadFile()).toBe(PICKING_CANCELLED);
});

test('the upload service takes several files at once', async () => {
  expect(await FilesUpload([sampleFile('plan.pdf')])).toEqual([]);
  await signInAs('asha@alderfinch.example');
  const links = await FilesUpload([sampleFile('plan.pdf', 'text/plain', 'one'), sampleFile('plan.pdf', 'text/plain', 'two')]);
  expect(await Promise.all(links.map(contentOf))).toEqual(['one', 'two']);
  const [fromPhone] = await FilesUpload([sampleFile('my%20plan.pdf')]);
  expect(fromPhone).toMatch(/\/my%20plan\.pdf$/);
});
