import { companyDetails } from '@/companyDetails';

/** Returns whether this build is for the firm Ostavel, which has its own labels, lists and fields for leads. */
export const isOstavel = () => companyDetails.name === 'Ostavel';

/** Kinds of leads that a list can be filtered by, besides the statuses 1 to 7. */
export const UNASSIGNED = 8;
export const WON = 9;
export const INACTIVE = 10;

type Labels = Record<number, string | undefined>;

/** The labels of the statuses in each place of the app. A status without a label stays empty there. */
const labels = {
  /** Shown for the outcomes of a call, in the selector of a lead's status and in the header of a lead. */
  call: { 2: 'Follow Up', 3: 'Interested', 5: 'Not Interested', 6: 'No Response' },
  list: { 2: 'Follow-up', 3: 'Interested', 5: 'Not Interested', 6: 'No Response', 8: 'Unassigned', 9: 'Won' },
  card: { 2: 'Follow up', 3: 'Interested', 4: 'Sign up', 5: 'Not interested', 6: 'No response', 7: 'Meeting', 10: 'Inactive' },
  lastCall: { 2: 'Follow up', 3: 'Interested', 4: 'Sign up', 5: 'Not interested', 6: 'No response', 7: 'Meeting' },
  outcome: { 2: 'Follow Up', 3: 'Interested', 5: 'Not interested', 6: 'No response', 10: 'Inactive' },
  remark: { 2: 'Follow Up', 3: 'Interested', 5: 'Not interested', 6: 'No response', 7: 'Meeting Scheduled', 10: 'Inactive' },
  filter: { 2: 'Follow up', 3: 'Interested', 4: 'Sign up', 5: 'Not interested', 6: 'No response', 7: 'Meeting schedule', 10: 'Inactive' },
} satisfies Record<string, Labels>;

const renamed: Labels = { 3: 'Active', 5: 'On Hold', 6: 'Reactivation' };

export type LabelPlace = keyof typeof labels;

export function labelOf(place: LabelPlace, code: number | undefined): string | undefined {
  if (code === undefined) return undefined;
  // In these two places only Ostavel's build has a label for inactive leads. In the others every build has one.
  if (code === INACTIVE && (place === 'call' || place === 'list')) return isOstavel() ? 'Inactive' : undefined;
  const label = (labels[place] as Labels)[code];
  return label && isOstavel() ? (renamed[code] ?? label) : label;
}
