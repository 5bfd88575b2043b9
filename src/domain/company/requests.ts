import { companyDetails } from '@/companyDetails';
import { changeLatest } from '@/services/changeLatest';
import { mergeFields } from '@/services/mergeEdits';
import { get, getShared, post } from '@/services/operations';
import { readAnswer } from '@/services/requests';
import { updateSignedInUser, userIdParam } from '@/services/signedInUser';
import { createObservable } from '@/services/observable';
import { type ProfileDetails, profileOf, withNumbers, withTexts } from './forms';
import type { CompanyLocation, CompanySettingDetails, HolidayEntry } from './types';

/** Loads the keys of the features that the signed-in user may use. */
export const getFeaturesList = () => getShared('/user/get-features-list', userIdParam());

/** The firm's settings from the latest answer, by user id. */
export const companies = createObservable<Record<string, Partial<CompanySettingDetails>>>({});

/**
 * Loads the signed-in user's profile, which includes the firm's settings. Also updates the stored user and `companies`, as
 * the user's role may have changed since the sign-in.
 */
export async function getProfile() {
  const { userId } = userIdParam();
  const answer = await getShared('/user/profile');
  const profile = answer.data?.data;
  if (!profile) return answer;
  const { rolesAssigned, isSuperAdmin, CompanySettingDetails } = profile;
  // A firm's own services may leave out the rights here. Then those from the sign-in stay.
  updateSignedInUser(userId, { ...(rolesAssigned && { rolesAssigned }), ...(isSuperAdmin !== undefined && { isSuperAdmin }) });
  companies.set({ ...companies.get(), [userId]: CompanySettingDetails });
  return answer;
}

/**
 * Returns the settings of the user's firm, and loads them if the app hasn't done so yet. They are empty if the firm has none.
 * Returns undefined if they can't be loaded.
 */
export async function getFirm(): Promise<Partial<CompanySettingDetails> | undefined> {
  const known = companies.get()[userIdParam().userId];
  if (known) return known;
  const { data } = await getProfile();
  return data && (data.data?.CompanySettingDetails ?? {});
}

/** Returns the name by which others know the firm. One without a name goes by the brand of the app. */
export const firmName = (firm: Partial<CompanySettingDetails> = {}) => firm.companyName || companyDetails.name;

export const saveStarted = (userId: string) => post('/user/edit-user-details', { getStarted: true }, { userId });

export const getCompanySettingDetails = () => get('/api/enterprise/get-company-settings', userIdParam());

export type Settings = Partial<CompanySettingDetails> & Pick<CompanySettingDetails, 'companyLocation' | 'holidays' | 'workTiming'>;

/** Reads the settings from an answer, for `useLoaded`. The services send them as a list, which is empty for a new firm. */
export const settingsIn = ({ data: [settings] }: { data: CompanySettingDetails[] }): Settings =>
  settings ?? { companyLocation: [], holidays: [], workTiming: [] };

export const latestSettings = async () => readAnswer(await getCompanySettingDetails(), settingsIn);

/** Saves the fields of the firm's profile that the user has edited. Returns the whole profile as it is stored now. */
export const editCompanySettings = (edits: Partial<ProfileDetails>) =>
  changeLatest(latestSettings, async (latest, seen) => {
    const profile = withTexts({ ...profileOf(latest), ...edits });
    const answer = await post('/api/enterprise/edit-company-settings', profile, userIdParam(), undefined, seen);
    return answer.error ? answer : { ...answer, data: profile };
  });

type LocationBody = Parameters<typeof post<'/api/enterprise/add-company-location'>>[1];

export const addCompanyLocation = (companyId: string, location: LocationBody, saveId: string) =>
  post('/api/enterprise/add-company-location', location, { companyId }, saveId);

/** Saves the fields of a company location that the user has changed. `read` is the location that the form had loaded. */
export function editCompanyLocation(companyId: string, read: CompanyLocation, edited: LocationBody) {
  const { _id: locationId } = read;
  // The form has turned the coordinates into numbers and back: "12.970" became "12.97", which is no edit.
  const opened = withTexts(withNumbers(read));
  return changeLatest(latestSettings, ({ companyLocation }, seen) => {
    // If a colleague has deleted this location, send the edit anyway: the services refuse it, and the form says so.
    const stored = companyLocation.find(({ _id }) => _id === locationId) ?? read;
    const merged = mergeFields<LocationBody>(stored, opened, edited, ['location', 'latitude', 'longitude']);
    return post('/api/enterprise/edit-company-location', merged, { companyId, locationId }, undefined, seen);
  });
}

export const deleteCompanyLocation = (companyId: string, { _id: locationId }: Pick<CompanyLocation, '_id'>) =>
  post('/api/enterprise/delete-company-location', undefined, { companyId, locationId });

export const addHolidays = (holidays: Omit<HolidayEntry, '_id'>[], saveId: string) =>
  post('/api/enterprise/add-holiday', holidays, userIdParam(), saveId);

export const deleteHoliday = (holidayId: string) => post('/api/enterprise/delete-holiday', undefined, { ...userIdParam(), holidayId });

type WorkTimingBody = Parameters<typeof post<'/api/enterprise/edit-work-timing'>>[1];

/** Saves the working hours or the rules for attendance. `edit` puts the user's changes into the latest ones. */
export const editWorkTiming = (edit: (latest: Settings) => WorkTimingBody) =>
  changeLatest(latestSettings, (latest, seen) => post('/api/enterprise/edit-work-timing', edit(latest), userIdParam(), undefined, seen));

export const getMyCompanies = (id: string) => get('/api/my-companies', { id });

type NewCompany = Parameters<typeof post<'/api/addCompany'>>[1];

export const addCompany = (company: NewCompany, saveId: string) => post('/api/addCompany', company, undefined, saveId);

type CompanyChanges = Parameters<typeof post<'/api/editCompany'>>[1];

export const editCompany = (id: string, changes: CompanyChanges) => post('/api/editCompany', changes, { id, ...userIdParam() });
