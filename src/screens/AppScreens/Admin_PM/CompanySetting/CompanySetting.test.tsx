import { act, screen, waitFor } from '@testing-library/react-native';
import { outbox } from '@/backend/testing';
import { deleteCompanyLocation, editCompanyLocation, editCompanySettings, latestSettings } from '@/domain/company/requests';
import type { CompanySettingDetails } from '@/domain/company/types';
import { announced } from '@/platform/announce.fake';
import { pickNext, sampleFile } from '@/platform/imagePicker.fake';
import { shownMap } from '@/platform/map.fake';
import { bells, failNext, holdNext, openStaffRoute, people, press, settle, type } from '@/testing/app';
import { colors } from '@/theme';

const stored = async () => (await act(latestSettings)).data as CompanySettingDetails;

test('a new firm’s profile shows what it lacks, after the refusal and while it is filled in', async () => {
  await openStaffRoute('CompanySettingMainScreen', undefined, people.newOwner);
  await press('Edit');
  await press('Save');
  // In edit mode the field is in a button with the same label: take the last match.
  const isMarked = () => expect(screen.getAllByLabelText('Location', { includeHiddenElements: true }).at(-1)).toHaveStyle({ color: colors.error });
  await waitFor(isMarked);
  await press('Edit');
  isMarked();
  expect(screen.getByRole('button', { name: 'Change company logo' }).parent).toHaveStyle({ outlineColor: colors.error });
});

test('an administrator changes the company profile; what others changed meanwhile stays', async () => {
  await openStaffRoute('CompanySettingMainScreen', undefined, people.admin);
  await press('Edit');
  await press('Country India');
  await type('Search Here', 'isl');
  await press('Åland Islands');
  expect(await screen.findByDisplayValue('EURO')).toBeOnTheScreen();
  const release = holdNext('/storage/korvane');
  pickNext([sampleFile('logo.png', 'image/png')]);
  await press('Change company logo');
  await type('Company Name', '');
  expect(screen.getByRole('button', { name: 'Save' })).toBeDisabled();
  release();
  await press('Save');
  expect(await screen.findByText('Please fill all fields !!!')).toBeOnTheScreen();
  await press('Edit');
  await type('Company Name', 'Alder & Sons');

  await act(() => editCompanySettings({ about: 'Since 1998' }));
  failNext('/api/enterprise/edit-company-settings');
  await press('Save');
  expect(await screen.findByText('Try Again Later !!!')).toBeOnTheScreen();
  // The edited profile is still there after a look at another tab.
  await press('Location', 'tab');
  await press('Company Profile', 'tab');
  expect(await screen.findByDisplayValue('Alder & Sons')).toBeOnTheScreen();
  await press('Edit');
  await press('Save');
  await waitFor(async () =>
    expect(await stored()).toMatchObject({
      companyName: 'Alder & Sons',
      about: 'Since 1998',
      country: 'Åland Islands',
      currencySymbol: '€',
      countryCode: '',
      companyLogo: expect.stringMatching(/logo\.png$/),
    }),
  );
  await settle();
  expect(outbox().at(-1)).toMatchObject({ subject: 'Company settings changed', to: [people.owner] });
  expect(await bells(people.owner)).toContain('Vikram Rao changed the company profile');
});

test('a new place of work, whose address the map does not know at first', async () => {
  await openStaffRoute('CompanySettingMainScreen', undefined, people.owner);
  await press('Location', 'tab');
  await press('Add Location');
  await type('Location Name', 'Yard');
  for (const field of ['companyAddress', 'city', 'billingAddress', 'billingCity']) {
    const { props } = await screen.findByTestId(field);
    await act(async () => props.onChangeText('Whitefield'));
  }
  for (const field of ['pincode', 'billingPincode']) await act(async () => screen.getByTestId(field).props.onChangeText('560066'));
  await type('GST/VAT', '29AAKCA4821P1Z');
  await press('Save');
  expect(announced.at(-1)).toContain('GST/VAT');
  await type('GST/VAT', '29AAKCA4821P1Z6');
  await press('Save');
  expect(await screen.findByText('Location is mandatory !!!')).toBeOnTheScreen();

  await press('Location');
  expect(await screen.findByRole('button', { name: 'Next' })).toBeDisabled();
  await type('Search Address Here', 'Whitefield');
  const address = 'Whitefield, Bengaluru, India';
  failNext('/maps/api/geocode/json');
  await press(address);
  expect(await screen.findByText(/The map doesn’t know this address/)).toBeOnTheScreen();
  await press('Next');
  await settle();
  expect(screen.getByText('Select Location')).toBeOnTheScreen();
  const region = { latitudeDelta: 0.005, longitudeDelta: 0.005 };
  await act(async () => shownMap.dragTo?.({ ...region, latitude: 12.97, longitude: 77.75 }));
  expect(screen.queryByText(/The map doesn’t know/)).toBeNull();
  await press('Next');

  failNext('/api/enterprise/add-company-location');
  await press('Save');
  expect(await screen.findByText('Try again later !!!')).toBeOnTheScreen();
  await press('Save');
  expect(await screen.findByRole('button', { name: 'Options of Yard' })).toBeOnTheScreen();
  expect((await stored()).companyLocation.at(-1)).toMatchObject({ location: address, latitude: '12.97', longitude: '77.75', createdName: 'Asha Menon' });

  await press('Options of Yard');
  await press('Edit');
  await type('Location Name', 'Store');
  const { _id, companyLocation } = await stored();
  const yard = companyLocation.at(-1)!;
  await act(() => editCompanyLocation(_id, yard, { ...yard, billingCity: 'Hosur' }));
  await press('Save');
  await screen.findByRole('button', { name: 'Options of Store' });
  expect((await stored()).companyLocation.at(-1)).toMatchObject({ locationName: 'Store', billingCity: 'Hosur', location: address });

  await press('Options of Workshop');
  await press('Edit');
  await type('Location Name', 'Atelier');
  await act(() => deleteCompanyLocation(_id, companyLocation[1]));
  await press('Save');
  expect(await screen.findByText('Somebody has deleted this meanwhile')).toBeOnTheScreen();
  await press('Go back');
  await press('Leave');

  await press('Options of Store');
  await press('Delete');
  await waitFor(() => expect(screen.queryByRole('button', { name: 'Options of Store' })).toBeNull());
  await settle();
  expect(outbox().slice(-2).map(({ text }) => text)).toEqual(['Asha Menon changed a company location.', 'Asha Menon deleted a company location.']);
});

test('everybody hears of new rules for attendance, of holidays and of working hours', async () => {
  await openStaffRoute('CompanySettingMainScreen', undefined, people.admin);
  await press('Company & Calendar', 'tab');
  await press('Attendance');
  expect(screen.queryByRole('button', { name: 'Save' })).toBeNull();
  await type('Select Distance', '50 m');
  expect(screen.getByDisplayValue('200')).toBeOnTheScreen();
  await type('Select Distance', '50');
  await press('Save');
  await press('Holidays');
  await press('Add Holiday');
  await type('Event Name', 'Stocktaking');
  await press('Save');
  expect(await screen.findByText('Please fill all fields !!!')).toBeOnTheScreen();
  await press(/^Select date/);
  await press('OK');
  await press('Save');
  expect(await screen.findByText('Stocktaking')).toBeOnTheScreen();
  await press('Go back');

  await press('Work Timing');
  await press('Edit');
  const [monday] = await screen.findAllByRole('checkbox', { name: 'Marked as holiday' });
  await act(async () => monday.props.onClick());
  failNext('/api/enterprise/edit-work-timing');
  await press('Save');
  expect(await screen.findByText('Try again later !!!')).toBeOnTheScreen();
  expect(await screen.findAllByText('Marked as holiday')).toHaveLength(1);
  await press('Edit');
  const store = holdNext('/api/enterprise/edit-work-timing');
  await press('Save');
  await waitFor(() => expect(screen.getAllByText('Marked as holiday')).toHaveLength(2));
  const reload = holdNext('/api/enterprise/get-company-settings');
  store();
  await settle();
  expect(screen.getAllByText('Marked as holiday')).toHaveLength(2);
  reload();
  await settle();
  expect(await stored()).toMatchObject({
    attendanceRadius: '50',
    attendanceClockIn: '9:30 AM',
    workTiming: [{ day: 'Monday', isHoliday: true, startTime: '-', endTime: '-' }, { day: 'Tuesday', isHoliday: false }, {}, {}, {}, {}, {}],
  });
  const told = await bells(people.engineer);
  expect(told.slice(0, 3)).toEqual([
    'Vikram Rao changed the working hours',
    'Vikram Rao added company holidays',
    'Vikram Rao changed the attendance radius to 50 Meters',
  ]);
});

test('who may only see the settings finds nothing that changes them', async () => {
  await openStaffRoute('CompanySettingMainScreen', undefined, 'latha@alderfinch.example');
  const changing = /Edit|Save|Add|Options|Cancel|Purchase|Talk|Change/;
  const see = async (text: string) => {
    expect(await screen.findByText(text)).toBeOnTheScreen();
    expect(screen.queryAllByRole('button', { name: changing })).toEqual([]);
  };
  expect(await screen.findByLabelText('Company Name')).toBeDisabled();
  expect(screen.queryAllByRole('button', { name: changing })).toEqual([]);
  await press('Location', 'tab');
  await see('Studio');
  await press('Company & Calendar', 'tab');
  for (const [entry, text] of [
    ['Work Timing', 'Monday'],
    ['Attendance', 'Attendance Radius'],
    ['Holidays', 'Republic Day'],
  ]) {
    await press(entry);
    await see(text);
    await press('Go back');
  }
  await press('Billing & Payment', 'tab');
  await press('Billing & Payment');
  await see('Storage');
});
