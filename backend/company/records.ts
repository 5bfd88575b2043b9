import type { CompanySettingDetails } from '../../src/domain/company/types.ts';

const WEEKDAYS = ['Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday', 'Sunday'];

export const workingWeek = WEEKDAYS.map((day) =>
  day === 'Sunday'
    ? { day, isHoliday: true, startTime: '-', endTime: '-' }
    : { day, isHoliday: false, startTime: '9:30 AM', endTime: '6:30 PM' },
);

/** The settings of a new firm. They contain the whole week, because the app can change its days but not add any. */
export const newCompany: Omit<CompanySettingDetails, '_id'> = {
  companyLogo: '',
  companyName: '',
  about: '',
  email: '',
  country: '',
  countryCode: '',
  currency: '',
  currencySymbol: '₹',
  gstNo: '',
  contact: '',
  address: '',
  city: '',
  pincode: '',
  billingAddress: '',
  billingCity: '',
  billingPincode: '',
  location: '',
  latitude: '',
  longitude: '',
  companyLocation: [],
  holidays: [],
  workTiming: workingWeek,
  attendanceRadius: '200',
  attendanceClockIn: '',
  attendancePunchOut: '',
};
