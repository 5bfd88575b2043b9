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

/** Both as they are shown: 5 Jan, 25 and Sunday. */
export type HolidayEntry = { _id: string; date: string; day: string; event: string };

/** Times read 9:30 AM; a holiday has dashes. */
export type WorkTimingEntry = { day: string; isHoliday: boolean; startTime: string; endTime: string };

export type AttendanceSettings = {
  /** In metres. */
  attendanceRadius: string;
  /** Times read 9:30 AM. */
  attendanceClockIn: string;
  attendancePunchOut: string;
};

/** What a firm says about itself; coordinates are decimal texts. */
export type CompanyProfile = {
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
};

/** A firm's own settings. */
export type CompanySettingDetails = CompanyProfile &
  AttendanceSettings & {
    _id: string;
    companyLocation: CompanyLocation[];
    holidays: HolidayEntry[];
    workTiming: WorkTimingEntry[];
  };

export const companyTypes = ['Build', 'Design', 'Manufacturing'] as const;
export type CompanyType = (typeof companyTypes)[number];

/** One of the companies that somebody keeps for themselves. */
export type CompanyData = {
  _id: string;
  userId: string;
  companyName: string;
  companyEmail: string;
  companyNumber: string;
  companyLogo?: string;
  permanentAddress: string;
  gstNumber: string;
  about?: string;
  companyType?: CompanyType[];
  isVendorCompany?: boolean;
  /** The one that was added last. */
  isDefault: boolean;
  isDeleted: boolean;
  createdAt: string;
  city?: string;
  zipCode?: number | string;
};
