import { z } from 'zod';
import { type CompanyData, companyTypes } from '../../src/domain/company/types.ts';
import type { Caller } from '../access.ts';
import type { Stored } from '../database.ts';
import { id, ignored, link, list, shortText, text } from '../schemas.ts';
import { checkSelf, refuse, requireRecord, route } from '../service.ts';
import { changeSettings, companyOf } from './routes.ts';

type Company = Omit<CompanyData, '_id' | 'createdAt' | 'isDefault'>;

const companiesOf = ({ database, firm, user }: Caller): (Company & Stored)[] =>
  database.list<Company>('ownCompanies', firm).filter(({ userId, isDeleted }) => userId === user._id && !isDeleted);

const details = z.object({
  companyName: shortText,
  companyNumber: shortText,
  permanentAddress: shortText,
  gstNumber: shortText,
  companyLogo: link.optional(),
  about: text.optional(),
  companyType: list(z.enum(companyTypes), 3).optional(),
  isVendorCompany: z.boolean().optional(),
});

/** Routes for the companies that a user keeps in their own profile. */
export const ownCompanyRoutes = [
  route('GET', '/api/my-companies', {
    query: z.object({ id }),
    run(call): { data: CompanyData[] } {
      checkSelf(call, call.query.id);
      const companies = companiesOf(call);
      return { data: companies.map((company) => ({ ...company, isDefault: company === companies.at(-1) })) };
    },
  }),

  route('POST', '/api/addCompany', {
    once: true,
    body: details.extend({
      companyName: shortText.min(1),
      companyEmail: shortText,
      // Only the form that users fill in at their first sign-in has these two fields.
      city: shortText.optional(),
      zipCode: z.union([z.number(), shortText]).optional(),
      userId: ignored,
      isDefault: ignored,
    }),
    run({ database, firm, user, body }) {
      database.add<Company>('ownCompanies', firm, { ...body, userId: user._id, isDeleted: false });
      // The first company that the owner of a new firm adds also fills the firm's settings.
      if (!user.isSuperAdmin || companyOf(database, firm).companyName) return;
      changeSettings(database, firm, {
        companyName: body.companyName,
        companyLogo: body.companyLogo ?? '',
        about: body.about ?? '',
        email: body.companyEmail,
        address: body.permanentAddress,
        city: body.city ?? '',
        pincode: String(body.zipCode ?? ''),
        gstNo: body.gstNumber,
        contact: body.companyNumber,
      });
    },
  }),

  route('POST', '/api/editCompany', {
    query: z.object({ id }),
    body: details.extend({ isDeleted: z.boolean() }).partial(),
    run(call) {
      const company = requireRecord<Company>(call, 'ownCompanies', call.query.id);
      // Accept a second deletion: the app repeats the request after a lost answer.
      const isGone = company.isDeleted && !call.body.isDeleted;
      if (company.userId !== call.user._id || isGone) return refuse(404, 'No such company');
      call.database.change<Company>('ownCompanies', company._id, call.body);
    },
  }),
];
