/** A lead as the account service lists it. */
export type LeadRecord = {
  _id: string;
  name: string;
  clientName: string;
  /** The project made for the lead; empty before there is one. */
  projectId: string;
  firstName?: string;
  lastName?: string;
  email?: string;
  phoneNumber?: string;
  address?: string;
  city?: string;
  pinCode?: string;
  /** May hold grouping commas. */
  budget?: string;
};
