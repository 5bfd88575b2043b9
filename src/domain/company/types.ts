/** One of a firm's places of work. Coordinates are decimal strings. */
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

/** A holiday. `date` and `day` are stored as the app shows them: "5 Jan, 25" and "Sunday". */
export type HolidayEntry = { _id: string; date: string; day: string; event: string };

/** The working hours of a weekday, such as "9:30 AM". On a holiday both times are "-". */
export type WorkTimingEntry = { day: string; isHoliday: boolean; startTime: string; endTime: string };

export type AttendanceSettings = {
  /** In metres. */
  attendanceRadius: string;
  /** A time such as "9:30 AM", like `attendancePunchOut`. */
  attendanceClockIn: string;
  attendancePunchOut: string;
};

/** A firm's profile. Coordinates are decimal strings. */
export type CompanyProfile = {
  companyLogo: string;
  companyName: string;
  about: string;
  email: string;
  country: string;
  /** The dialling prefix, such as "+91". */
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

export type CompanySettingDetails = CompanyProfile &
  AttendanceSettings & {
    _id: string;
    updatedAt?: string;
    companyLocation: CompanyLocation[];
    holidays: HolidayEntry[];
    workTiming: WorkTimingEntry[];
  };

export const companyTypes = ['Build', 'Design', 'Manufacturing'] as const;
export type CompanyType = (typeof companyTypes)[number];

/** A company that a user has added to their own profile. */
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
  /** Whether this is the company that the user added last. */
  isDefault: boolean;
  isDeleted: boolean;
  createdAt: string;
  city?: string;
  zipCode?: number | string;
};
