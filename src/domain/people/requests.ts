import { randomUUID } from 'expo-crypto';
import { plainDigits } from '@/services/inputChecks';
import { addressOf, get, post } from '@/services/operations';
import { postReq, readAnswer } from '@/services/requests';
import type { SignedInUser } from '@/store/userInfo/types';

/** Signs a user in. If the services refuse, `responseType` in their answer says which field was wrong. */
export const login = async (email: string, password: string) =>
  readAnswer(await post('/user/login', { email, password }), (answer) =>
    answer.data._id && answer.data.accessToken ? answer : undefined,
  );

/** Fails for an e-mail address without an account. */
export const getUserType = (email: string) => get('/user/get-user-type', { email });

export const getUserById = (userId: string) => get('/user/getUserById', { userId });

/** What the services tell about a user to somebody who isn't signed in. */
export type KnownUser = Pick<SignedInUser, '_id' | 'firstName' | 'lastName' | 'email' | 'isSuperAdmin'>;

export const getUserByEmail = (email: string) => get('/user/getUserIdByEmail', { email });

/** The services' proof that the user entered the right one-time code. It allows one new password for that e-mail address. */
let proof: string | undefined;

export const updatePassword = (email: string, password: string) =>
  postReq(
    addressOf('/api/updatePassword'),
    { email, password },
    undefined,
    proof ? { 'X-Code-Proof': proof } : {},
  ) as ReturnType<typeof post<'/api/updatePassword'>>;

export const changePassword = (id: string, password: string) => post('/api/updatePassword', { id, password });

type OwnDetails = Parameters<typeof post<'/user/edit-user-details'>>[1];

export const editUserDetails = (userId: string, changes: OwnDetails, seen?: string) =>
  post('/user/edit-user-details', changes, { userId }, undefined, seen);

/** Closes the account of the signed-in client. */
export const deleteClient = (userId: string) => post('/user/delete-client-userId', undefined, { userId });

export type Invitation = { firstName: string; lastName: string; email: string; role: string; designation: string };

export const addTeamMembers = (userId: string, teamMembers: Invitation[]) =>
  post('/user/add-company-teamMembers', { teamMembers }, { userId }, randomUUID());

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

export const askForCallBack = (request: CallBackRequest) => post('/user/add-app-user-data', request);

export const sendCode = (email: string) => post('/api/send', { email });

export async function verifyCode(email: string, otp: string) {
  const answer = await post('/api/verify', { email, otp: plainDigits(otp) });
  proof = answer.data?.proof ?? proof;
  return answer;
}
