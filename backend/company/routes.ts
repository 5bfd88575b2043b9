import { z } from 'zod';
import type { CompanySettingDetails } from '../../src/domain/company/types.ts';
import type { Database } from '../database.ts';
import { line, unread } from '../schemas.ts';
import { refuse, route } from '../service.ts';
import { newCompany } from './records.ts';

/** A firm's settings; a firm that has none yet gets empty ones. */
export const companyOf = (database: Database, firm: string): CompanySettingDetails =>
  database.list<CompanySettingDetails>('companies', firm)[0] ?? { ...newCompany, _id: '' };

export const companyRoutes = [
  route('GET', '/api/enterprise/get-company-settings', {
    run: ({ database, firm }) => ({ data: [companyOf(database, firm)] }),
  }),

  route('POST', '/api/addCompany', {
    body: z.object({
      companyName: line.min(1),
      companyEmail: line,
      permanentAddress: line,
      city: line,
      zipCode: z.union([z.number(), line]),
      gstNumber: line,
      companyNumber: line,
      userId: unread,
      isDefault: unread,
    }),
    run({ database, firm, user, body }) {
      if (!user.isSuperAdmin) return refuse(403, 'Only for the owner');
      const details = {
        companyName: body.companyName,
        email: body.companyEmail,
        address: body.permanentAddress,
        city: body.city,
        pincode: String(body.zipCode),
        gstNo: body.gstNumber,
        contact: body.companyNumber,
      };
      const { _id, ...before } = companyOf(database, firm);
      if (_id) database.change<CompanySettingDetails>('companies', _id, details);
      else database.add('companies', firm, { ...before, ...details });
    },
  }),
];
