export const STORE_USER_INFO = 'STORE_USER_INFO';

export type SignedInUser = {
  _id: string;
  accessToken: string;
  fullName?: string;
  firstName?: string;
  lastName?: string;
  email?: string;
  isClient?: boolean;
  isFirstTimeLogin?: boolean;
  isOnboardingDone?: boolean;
  isSuperAdmin?: boolean;
  getStarted?: boolean;
  rolesAssigned?: Record<string, Record<string, boolean>>;
  phoneNumber?: string;
  address?: string;
  dateOfBirth?: string;
  imageUrl?: { original?: string; thumbnail?: string };
};

/** The answer to the sign-in request. Without `data` nobody is signed in. */
export type UserInfo = { data?: SignedInUser; [other: string]: unknown };
