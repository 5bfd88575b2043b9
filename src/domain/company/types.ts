/** A further place of work; coordinates are decimal texts. */
export type CompanyLocation = {
  _id: string;
  locationName: string;
  companyAddress: string;
  location: string;
  latitude: string;
  longitude: string;
  city: string;
  pincode: string;
  gstNo: string;
  billingAddress: string;
  billingCity: string;
  billingPincode: string;
  createdBy: string;
  createdDate: string;
  createdName: string;
};

export type HolidayEntry = { _id: string; date: string; day: string; event: string };

export type WorkTimingEntry = { day: string; isHoliday: boolean; startTime: string; endTime: string };

/** A firm's own settings; coordinates are decimal texts. */
export type CompanySettingDetails = {
  _id: string;
  companyLogo: string;
  companyName: string;
  about: string;
  email: string;
  country: string;
  /** Dialling prefix, such as "+91". */
  countryCode: string;
  currency: string;
  currencySymbol: string;
  gstNo: string;
  contact: string;
  address: string;
  city: string;
  pincode: string;
  billingAddress: string;
  billingCity: string;
  billingPincode: string;
  location: string;
  latitude: string;
  longitude: string;
  companyLocation: CompanyLocation[];
  holidays: HolidayEntry[];
  workTiming: WorkTimingEntry[];
  /** In metres. */
  attendanceRadius: string;
  attendanceClockIn: string;
  attendancePunchOut: string;
};
