import { isValidEmail, storedPhone } from '@/services/inputChecks';
import type { CompanyData, CompanyType } from './types';

/** A company as the user edits it. */
export type CompanyDraft = Pick<
  CompanyData,
  'companyName' | 'companyEmail' | 'companyNumber' | 'permanentAddress' | 'gstNumber' | 'companyLogo' | 'isVendorCompany'
> & { about: string; companyType: CompanyType[] };

export const draftOf = (company: Partial<CompanyData> = {}): CompanyDraft => ({
  companyName: company.companyName ?? '',
  companyEmail: company.companyEmail ?? '',
  companyNumber: storedPhone(company.companyNumber),
  permanentAddress: company.permanentAddress ?? '',
  gstNumber: company.gstNumber ?? '',
  about: company.about ?? '',
  companyType: company.companyType ?? [],
  companyLogo: company.companyLogo,
  isVendorCompany: company.isVendorCompany,
});

/** Returns why a new company can't be added yet, or undefined if it can. */
export function faultInCompany(draft: CompanyDraft): string | undefined {
  if (draft.companyType.length === 0) return 'Atleast One company Type required!';
  if (draft.companyName === '') return 'Company Name required!';
  if (!isValidEmail(draft.companyEmail)) return 'Invalid Email!';
  if (draft.permanentAddress === '') return 'Address required!';
  if (draft.gstNumber.length !== 15) return 'Invalid GST Number!';
  return draft.companyNumber.length === 10 ? undefined : 'Invalid Contact!';
}

/** Returns what an edit sends. A field that the user has emptied keeps its stored value, except the description. */
export function changedCompany(stored: CompanyDraft, draft: CompanyDraft) {
  const kept = (name: 'companyName' | 'permanentAddress' | 'gstNumber' | 'companyNumber') => draft[name] || stored[name];
  return {
    companyName: kept('companyName'),
    about: draft.about,
    permanentAddress: kept('permanentAddress'),
    gstNumber: kept('gstNumber'),
    companyNumber: kept('companyNumber'),
    companyLogo: draft.companyLogo,
    companyType: draft.companyType.length > 0 ? draft.companyType : stored.companyType,
    isVendorCompany: draft.isVendorCompany,
    isDeleted: false,
  };
}
