import { constants } from '@/services/constants';
import { getReq, postReq, readAnswer } from '@/services/requests';
import type { SignInAnswer } from '@/services/session';
import { url } from '@/services/url';
import type { SignedInUser } from '@/store/userInfo/types';

const { B2B_BASE, EMAIL_BASE } = constants;

/** A refused sign-in says which field was wrong in `responseType`. */
export const login = async (email: string, password: string) =>
  readAnswer(await postReq<SignInAnswer>(`${B2B_BASE}/user/login`, { email, password }), (answer) =>
    answer.data._id && answer.data.accessToken ? answer : undefined,
  );

/** Fails for an address that has no account. */
export const getUserType = (email: string) => getReq(url(B2B_BASE, '/user/get-user-type', { email }));

/** What the services tell about a person who isn't signed in. */
export type KnownUser = Pick<SignedInUser, '_id' | 'firstName' | 'lastName' | 'email' | 'isSuperAdmin'>;

export const getUserByEmail = (email: string) =>
  getReq<{ data: KnownUser | null }>(url(B2B_BASE, '/user/getUserIdByEmail', { email }));

/** What the services gave for the last right one-time code: it allows one new password for that address. */
let proof: string | undefined;

export const updatePassword = (email: string, password: string) =>
  postReq<{ message?: string }>(
    `${B2B_BASE}/api/updatePassword`,
    { email, password },
    undefined,
    proof ? { 'X-Code-Proof': proof } : {},
  );

export type PersonalDetails = {
  firstName?: string;
  lastName?: string;
  city: string;
  pinCode: string;
  /** An ISO date-time, or nothing. */
  dateOfBirth: string;
  phoneNumber: string;
};

export const editUserDetails = (
  userId: string,
  changes: PersonalDetails | Pick<SignedInUser, 'isFirstTimeLogin'> | Pick<SignedInUser, 'isOnboardingDone'>,
) => postReq(url(B2B_BASE, '/user/edit-user-details', { userId }), changes);

export type Company = {
  userId: string;
  companyName: string;
  companyEmail: string;
  permanentAddress: string;
  city: string;
  zipCode: number | string;
  gstNumber: string;
  companyNumber: string;
  isDefault: true;
};

export const addCompany = (company: Company) => postReq(`${B2B_BASE}/api/addCompany`, company);

export type Invitation = { firstName: string; lastName: string; email: string; role: string; designation: string };

export const addTeamMembers = (userId: string, teamMembers: Invitation[]) =>
  postReq(url(B2B_BASE, '/user/add-company-teamMembers', { userId }), { teamMembers });

export type CallBackRequest = {
  fullName: string;
  email: string;
  mobileNumber: string;
  address: string;
  propertyType: string;
  renovationType: string;
  budget: string;
  dateToConnect: string;
};

export const askForCallBack = (request: CallBackRequest) => postReq(`${B2B_BASE}/user/add-app-user-data`, request);

export const sendCode = (email: string) => postReq(`${EMAIL_BASE}/api/send`, { email });

export async function verifyCode(email: string, otp: string) {
  const answer = await postReq<{ message?: string; description?: string; proof?: string }>(`${EMAIL_BASE}/api/verify`, {
    email,
    otp,
  });
  proof = answer.data?.proof ?? proof;
  return answer;
}
