import { fieldsOf, findFault, findNamed, type MemberDraft } from './member';

const complete: MemberDraft = {
  user: { firstName: 'Ila', lastName: 'Roy', phoneNumber: '9812345678', email: '', dateOfBirth: '1999-02-03' },
  designation: { _id: 'd' },
  manager: { _id: 'm' },
  role: { roleName: 'Lead', features: { crm: { view: true } } },
};
const but = (user: MemberDraft['user']): MemberDraft => ({ ...complete, user: { ...complete.user, ...user } });

test.each<[string, MemberDraft, string | undefined, string | undefined]>([
  ['complete, without an address', complete, undefined, undefined],
  ['no manager, whatever else is wrong', { ...but({ phoneNumber: '1' }), manager: undefined }, 'Enter valid details ', 'Enter Valid Details '],
  ['no first name', but({ firstName: '' }), 'Enter valid details ', 'Enter Valid Details '],
  [
    'no designation before the address',
    { ...but({ email: 'x' }), designation: undefined },
    'You have not selected any designation for the user ',
    'You have not selected any designation for the user ',
  ],
  ['an address that was never typed', but({ email: undefined }), 'Enter valid email address ', 'Enter Valid Enail Address '],
  ['half an address', but({ email: 'ila@x' }), 'Enter valid email address ', 'Enter Valid Enail Address '],
  ['nine digits', but({ phoneNumber: '981234567' }), 'Enter valid phone number ', 'Enter Valid Phone Number '],
  ['ten characters', but({ phoneNumber: '98123 4567' }), 'Enter valid phone number ', 'Enter Valid Phone Number '],
  ['no role', { ...complete, role: undefined }, 'You have not selected any role for the user', 'You have not selected any role for the user'],
])('%s', (_, draft, adding, editing) => {
  expect([findFault(draft, true), findFault(draft, false)]).toEqual([adding, editing]);
});

test('the member is sent with ids and the rights of the role', () => {
  expect(fieldsOf(complete)).toMatchObject({ fullName: 'Ila Roy', designation: 'd', reportTo: 'm', roleName: 'Lead', rolesAssigned: { crm: { view: true } } });
});

test('what a member has is found by its name, but for no name', () => {
  const roles = [{ name: '' }, { name: 'Site Lead ' }];
  const find = (name?: string) => findNamed(roles, (role) => role.name, name);
  expect([find('site lead'), find('Site'), find(''), find()]).toEqual([roles[1], undefined, undefined, undefined]);
});
