/*
 * Fills the sample database with the firm's own details: one settings record that holds two
 * locations and four holidays, then two 'ownCompanies' records. The address in `place` and the
 * creation stamp are spread into records first, and fields written after them win, so the order of
 * the spreads decides what a record ends up with. Dates are worked out from today when addCompany
 * runs, so the sample does not age.
 */
import type { CompanyData, CompanySettingDetails, HolidayEntry } from '../../src/domain/company/types.ts';
import { workingWeek } from '../company/records.ts';
import type { Database } from '../database.ts';
import { day } from './days.ts';
import type { Link } from './files.ts';
import { FIRM, type Team } from './people.ts';

const place = {
  location: '100 Feet Road, Indiranagar, Bengaluru, India',
  latitude: '12.9784',
  longitude: '77.6408',
  city: 'Bengaluru',
  pincode: '560038',
  gstNo: '29AAKCA4821P1Z6',
  billingAddress: '100 Feet Road, Indiranagar',
  billingCity: 'Bengaluru',
  billingPincode: '560038',
};

/** Returns a holiday on the next date with this day and month, in the format of the company settings. */
function holiday(month: number, date: number, event: string): HolidayEntry {
  const now = new Date();
  // Date counts months from 0, hence the minus one. The result is midnight local time, so a
  // holiday counts as past once its day has begun: on 2 May 2025, 1 May moves to 1 May 2026.
  const next = new Date(now.getFullYear(), month - 1, date);
  if (next < now) next.setFullYear(now.getFullYear() + 1);
  // Asking for one part at a time lets the text put the day before the month, which en-US would
  // turn round: 26 January 2026 gives '26 Jan, 26' and 'Monday'.
  const part = (form: Intl.DateTimeFormatOptions) => next.toLocaleDateString('en-US', form);
  return {
    _id: event.toLowerCase().replace(/\W/g, ''),
    date: `${date} ${part({ month: 'short' })}, ${part({ year: '2-digit' })}`,
    day: part({ weekday: 'long' }),
    event,
  };
}

export function addCompany(database: Database, team: Team, link: Link) {
  const created = { createdBy: team.asha._id, createdName: team.asha.fullName, createdDate: day(-400) };
  // The workshop overrides the position and pincode of `place` but keeps its city, GST number and
  // billing address.
  database.add<CompanySettingDetails>('companies', FIRM, {
    ...place,
    _id: 'alderfinchsettings',
    companyLogo: link('logo.png'),
    companyName: 'Alder & Finch Interiors',
    about: 'Homes, cafés and offices that are built to be used',
    email: 'hello@alderfinch.example',
    country: 'India',
    countryCode: '+91',
    currency: 'INDIAN RUPEE (IND)',
    currencySymbol: '₹',
    contact: '8041234567',
    address: '2nd Floor, 100 Feet Road',
    companyLocation: [
      { ...place, ...created, _id: 'studio', locationName: 'Studio', companyAddress: '2nd Floor, 100 Feet Road' },
      {
        ...place,
        ...created,
        _id: 'workshop',
        locationName: 'Workshop',
        companyAddress: 'Shed 14, 3rd Phase',
        location: 'Shed 14, Peenya Industrial Area, Bengaluru, India',
        latitude: '13.0285',
        longitude: '77.5197',
        pincode: '560058',
      },
    ],
    holidays: [
      holiday(1, 26, 'Republic Day'),
      holiday(5, 1, 'Labour Day'),
      holiday(8, 15, 'Independence Day'),
      holiday(10, 2, 'Gandhi Jayanti'),
    ],
    workTiming: workingWeek,
    attendanceRadius: '200',
    attendanceClockIn: '9:30 AM',
    attendancePunchOut: '6:30 PM',
  });

  // Shared by both companies and spread before their own fields. The number repeats `contact`
  // above, so change the two together.
  const own = { userId: team.asha._id, isDeleted: false, companyNumber: '8041234567', permanentAddress: place.billingAddress };
  const companies: Partial<CompanyData>[] = [
    {
      createdAt: day(-420),
      companyName: 'Alder & Finch Joinery',
      companyEmail: 'joinery@alderfinch.example',
      gstNumber: '29AAKCA4821P2Z5',
      companyType: ['Manufacturing'],
      isVendorCompany: true,
      about: 'Our own workshop for kitchens and wardrobes',
    },
    {
      createdAt: day(-400),
      companyName: 'Alder & Finch Interiors',
      companyEmail: 'hello@alderfinch.example',
      gstNumber: place.gstNo,
      companyType: ['Design', 'Build'],
      companyLogo: link('logo.png'),
    },
  ];
  for (const company of companies) database.add('ownCompanies', FIRM, { ...own, ...company });
}
