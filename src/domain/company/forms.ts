import { isCity, isValidNumber, phoneDigits } from '@/services/inputChecks';
import type { CompanyLocation, CompanyProfile, CompanySettingDetails } from './types';

/** A place as forms and maps use it. Coordinates of 0 mean that no place is set. */
export type Place = { location: string; latitude: number; longitude: number };

/** A place as records store it, with its coordinates as strings. */
type Stored = Record<keyof Place, string>;

export const withNumbers = <Fields extends Stored>(record: Fields): Omit<Fields, keyof Place> & Place => ({
  ...record,
  latitude: Number(record.latitude) || 0,
  longitude: Number(record.longitude) || 0,
});

export const withTexts = <Fields extends Place>(details: Fields): Omit<Fields, keyof Place> & Stored => ({
  ...details,
  latitude: String(details.latitude),
  longitude: String(details.longitude),
});

export type ProfileDetails = Omit<CompanyProfile, keyof Place> & Place;

const profileNames: (keyof CompanyProfile)[] = [
  ...(['companyLogo', 'companyName', 'about', 'email', 'country', 'countryCode', 'currency', 'currencySymbol'] as const),
  ...(['gstNo', 'contact', 'address', 'city', 'pincode', 'billingAddress', 'billingCity', 'billingPincode'] as const),
  ...(['location', 'latitude', 'longitude'] as const),
];

/** Returns the fields of a firm's settings that the profile form edits. */
export const profileOf = (settings: Partial<CompanySettingDetails> = {}): ProfileDetails =>
  withNumbers(Object.fromEntries(profileNames.map((name) => [name, settings[name] ?? ''])) as CompanyProfile);

type LocationDetails = Omit<CompanyLocation, keyof Place | '_id' | 'createdName'> & Place;

export const newLocation = (createdBy: string, createdDate: string): LocationDetails => ({
  locationName: '',
  companyAddress: '',
  location: '',
  latitude: 0,
  longitude: 0,
  city: '',
  pincode: '',
  gstNo: '',
  billingAddress: '',
  billingCity: '',
  billingPincode: '',
  createdBy,
  createdDate,
});

/** What the user can enter in a field of these forms. */
export type FieldRule = {
  label: string;
  /** What screen readers say instead of the label, where another field of the form has the same one. */
  spoken?: string;
  most?: number;
  /** Returns the text that the field shows after the user has typed, or undefined if the field refuses it. */
  read?: (text: string) => string | undefined;
  kind?: 'digits' | 'lines';
  /** Returns whether the text can be saved. Default: any text but an empty one. */
  isComplete?: (text: string) => boolean;
};

const acceptIf = (isAllowed: (text: string) => boolean) => (text: string) => (isAllowed(text) ? text : undefined);

const GST_LENGTH = 15;
const isWholeGst = (text: string) => text.length === GST_LENGTH;

const postalCode = (most: number): FieldRule => ({ label: 'Zip/Postal code', most, read: acceptIf(isValidNumber), kind: 'digits' });

const billingCodeOf = (rule: FieldRule): FieldRule => ({ ...rule, spoken: `${rule.label}, billing` });

/** The services store at most this many letters of a name or an address. */
const LONGEST = 500;

export function profileRules({ country, countryCode }: Pick<CompanyProfile, 'country' | 'countryCode'>) {
  const pincode = postalCode(country.trim().toLowerCase() === 'india' ? 6 : 10);
  return {
    companyName: { label: 'Company Name', most: LONGEST },
    about: { label: 'About', most: 54, kind: 'lines' },
    email: { label: 'Company Email', most: LONGEST },
    address: { label: 'Company Address', most: LONGEST, kind: 'lines' },
    city: { label: 'City', most: 24 },
    pincode,
    gstNo: { label: 'GST/VAT', most: GST_LENGTH, isComplete: isWholeGst },
    contact: { label: 'Contact', read: (text) => phoneDigits(text, 24, countryCode), kind: 'digits' },
    billingAddress: { label: 'Billing Address', most: LONGEST, kind: 'lines' },
    billingCity: { label: 'City', spoken: 'City, billing', most: 24 },
    billingPincode: billingCodeOf(pincode),
  } satisfies Partial<Record<keyof CompanyProfile, FieldRule>>;
}

// Returns whether a text has no ASCII punctuation. Only the backquote and the tilde are allowed.
const hasNoSigns = (text: string) => !/[!-/:-@[-_{|}]/.test(text);

export function locationRules({ location }: Pick<Place, 'location'>) {
  const pincode = postalCode(location.toLowerCase().includes('india') ? 6 : 9);
  return {
    locationName: { label: 'Location Name', most: 24 },
    companyAddress: { label: 'Company Address', kind: 'lines' },
    city: { label: 'City', most: 32, read: acceptIf(isCity) },
    pincode,
    gstNo: { label: 'GST/VAT', most: GST_LENGTH, read: acceptIf(hasNoSigns), isComplete: isWholeGst },
    billingAddress: { label: 'Billing Address', kind: 'lines' },
    billingCity: { label: 'City', spoken: 'City, billing' },
    billingPincode: billingCodeOf(pincode),
  } satisfies Partial<Record<keyof CompanyLocation, FieldRule>>;
}

export const neededInProfile = [
  'companyLogo',
  'companyName',
  'about',
  'email',
  'address',
  'pincode',
  'currency',
  'gstNo',
  'contact',
  'billingAddress',
  'billingCity',
  'billingPincode',
  'location',
] as const;

export const neededInLocation = [
  'billingAddress',
  'billingCity',
  'billingPincode',
  'city',
  'companyAddress',
  'gstNo',
  'pincode',
  'locationName',
] as const;

/** Returns why these details can't be saved yet, or undefined if they can. */
export function faultIn<Details extends Place & { gstNo: string }>(details: Details, needed: readonly (keyof Details)[]) {
  if (needed.some((name) => details[name] === '')) return 'Please fill all fields !!!';
  if (!details.latitude || !details.longitude || !details.location) return 'Location is mandatory !!!';
  return isWholeGst(details.gstNo) ? undefined : 'GST Number should be exactly 15 digits !!!';
}
