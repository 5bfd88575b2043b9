import { type Draft, addUploaded, clientNameOf, findCountries, findFault, missingIn, projectIn, startDraft } from './draft';

const complete: Draft = {
  ...startDraft(),
  firstName: 'Anika',
  projectName: 'Shetty Residence',
  country: 'India',
  location: '14 Perry Cross Road, Bandra West',
  city: 'Mumbai',
  email: 'anika@clients.example',
};
const REQUIRED = 'Please Fill The Required Details!!!';

test.each<[string, Partial<Draft>, boolean, string | undefined]>([
  ['all that is required', {}, false, undefined],
  ['no project name', { projectName: '' }, false, REQUIRED],
  ['no country', { country: '' }, false, REQUIRED],
  ['no address', { location: '' }, false, REQUIRED],
  ['no city', { city: '' }, false, REQUIRED],
  ['no e-mail', { email: '' }, false, REQUIRED],
  ['a last name alone', { firstName: '', lastName: 'Shetty' }, false, REQUIRED],
  ['a first name that was there before', { firstName: '', clientName: 'Anika' }, false, 'Please Enter Name!!!'],
  ['an e-mail without a dot', { email: 'anika@clients' }, false, 'Invalid Email!!!'],
  ['an e-mail within other text', { email: 'to anika@clients.example, please' }, false, undefined],
  ['blanks for a name', { projectName: ' ' }, false, undefined],
  ["another project's name", {}, true, 'Project Name Already Exists!!!'],
  ["a wrong e-mail and another project's name", { email: 'anika' }, true, 'Invalid Email!!!'],
])('details with %s', (_what, changes, nameTaken, fault) => {
  const draft = { ...complete, ...changes };
  expect(findFault({ ...draft, clientName: clientNameOf(draft) }, nameTaken)).toBe(fault);
  // The form marks every field that it refuses. Only a taken name is marked by its own field.
  expect(missingIn(draft).length > 0 || nameTaken).toBe(fault !== undefined);
});

test('a lead fills in what it knows', () => {
  const lead = { _id: 'l', name: 'Café', clientName: 'Priya', projectId: '', firstName: 'Priya', address: 'MG Road', budget: 0 };
  const { firstName, location, pinCode, budget } = startDraft(lead as never);
  expect({ firstName, location, pinCode, budget }).toEqual({ firstName: 'Priya', location: 'MG Road', pinCode: '', budget: '' });
});

test.each([
  ['first of its pick', ['old'], [], ['new', 'old']],
  ['after its pick', ['a', 'b', 'old'], ['a', 'b'], ['a', 'b', 'new', 'old']],
  ['after its pick, behind a later one', ['later', 'a', 'old'], ['a'], ['later', 'a', 'new', 'old']],
  ['when its pick was removed', ['old'], ['a'], ['new', 'old']],
])('an uploaded picture comes %s', (_where, before, pick, after) => {
  const links = (names: string[]) => names.map((link) => ({ link }));
  expect(addUploaded(links(before), pick, 'new')).toEqual(links(after));
});

test('countries are found by any part of their name', () => {
  const countries = ['Finland', 'India', 'Indonesia'].map((name) => ({ name, currency: '' }));
  expect(findCountries(countries, ' IND ').map(({ name }) => name)).toEqual(['India', 'Indonesia']);
  expect(findCountries(countries, '')).toEqual([]);
});

test("a company's name goes with companies only, a point with its address only", () => {
  const team = { admin: { memberId: 'm', memberName: 'Meera', email: '' }, members: ['a'] };
  const bodyOf = (changes: Partial<Draft>) =>
    projectIn({ ...complete, companyName: 'Shetty & Co', ...changes }, team, { clientId: 'c', userId: 'u' });
  expect(bodyOf({ kycType: 1 }).companyName).toBe('Shetty & Co');
  const elsewhere = bodyOf({ found: { address: 'MG Road', latitude: 1, longitude: 2 } });
  for (const key of ['companyName', 'latitude', 'longitude']) expect(elsewhere).not.toHaveProperty(key);
});
