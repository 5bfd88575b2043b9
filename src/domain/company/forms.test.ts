import { changedCompany, draftOf, faultInCompany } from './companies';
import { faultIn, locationRules, neededInLocation, neededInProfile, newLocation, profileOf, profileRules, withTexts } from './forms';

const GST = '29AAKCA4821P1Z6';

test.each([
  [profileRules({ country: ' INDIA ', countryCode: '' }).pincode.most, 6],
  [profileRules({ country: 'Nepal', countryCode: '' }).billingPincode.most, 10],
  [locationRules({ location: 'Pune, India' }).billingPincode.most, 6],
  [locationRules({ location: '' }).pincode.most, 9],
])('a postal code of at most %s digits', (most, expected) => expect(most).toBe(expected));

test('the profile takes the names and addresses of real firms whole: its quotations show them', () => {
  const rules = profileRules({ country: 'India', countryCode: '+91' });
  const address = '4th Floor, Prestige Towers, 99 Residency Road, next to the Metro station';
  const firm = { companyName: 'Meridian Spaces Interiors Private Limited', email: 'accounts@meridianspaces.example', address, billingAddress: address };
  const cut = Object.entries(firm).map(([name, text]) => [name, text.slice(0, rules[name as keyof typeof firm].most)]);
  expect(Object.fromEntries(cut)).toEqual(firm);
});

test.each([
  ['GST', locationRules({ location: '' }).gstNo, ['29A a`~', 'É'], ['29.', 'a-b', 'a/b', '(', '@', '[', '_', '{']],
  ['a city', locationRules({ location: '' }).city, ['', 'New Delhi', 'Zürich', 'नई दिल्ली', 'कर्\u200dहाड', 'Saint-Denis', 'St. John’s'], ['Delhi 6', '110001']],
])('what the field of %s takes', (_, { read }, accepted, refused) => {
  expect([...accepted, ...refused].filter((text) => read(text) === text)).toEqual(accepted);
});

test.each([
  [{ city: '', location: '' }, 'Please fill all fields !!!'],
  [{ location: '' }, 'Location is mandatory !!!'],
  [{ latitude: 0 }, 'Location is mandatory !!!'],
  [{ gstNo: GST.slice(1) }, 'GST Number should be exactly 15 digits !!!'],
  [{ gstNo: `${GST}1` }, 'GST Number should be exactly 15 digits !!!'],
  [{ locationName: ' ' }, undefined],
])('a location with %j: %s', (changes, fault) => {
  const filled = Object.fromEntries(neededInLocation.map((name) => [name, 'x']));
  const location = { ...newLocation('asha', ''), ...filled, location: 'MG Road', latitude: 12.9, longitude: 77.6, gstNo: GST };
  expect(faultIn({ ...location, ...changes }, neededInLocation)).toBe(fault);
});

test('a profile needs no city; its coordinates are texts when stored', () => {
  const filled = Object.fromEntries(neededInProfile.map((name) => [name, 'x']));
  const profile = profileOf({ ...filled, gstNo: GST, latitude: '-12.90', longitude: '77.6' });
  expect(faultIn(profile, neededInProfile)).toBeUndefined();
  expect(faultIn(profileOf({ ...filled, gstNo: GST }), neededInProfile)).toBe('Location is mandatory !!!');
  expect(withTexts(profile)).toMatchObject({ latitude: '-12.9', longitude: '77.6', city: '' });
});

const company = draftOf({
  companyType: ['Design'],
  companyName: 'Joinery',
  companyEmail: 'a@b.example',
  permanentAddress: 'Shed 14',
  gstNumber: GST,
  companyNumber: '8041234567',
  about: 'Doors',
});

test.each([
  [draftOf(), 'Atleast One company Type required!'],
  [{ ...company, companyName: '' }, 'Company Name required!'],
  [{ ...company, companyEmail: 'a@b' }, 'Invalid Email!'],
  [{ ...company, permanentAddress: '' }, 'Address required!'],
  [{ ...company, gstNumber: GST.slice(1) }, 'Invalid GST Number!'],
  [{ ...company, companyNumber: '804123456' }, 'Invalid Contact!'],
  [{ ...company, about: '' }, undefined],
])('a new company, %#: %s', (draft, fault) => expect(faultInCompany(draft)).toBe(fault));

test('an edited company keeps what was emptied, except for its description', () => {
  const emptied = { ...company, companyName: '', companyType: [], about: '', isVendorCompany: true };
  const sent = changedCompany(company, emptied);
  expect(sent).toMatchObject({ companyName: 'Joinery', companyType: ['Design'], about: '', isVendorCompany: true });
});
