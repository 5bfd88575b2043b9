import { z } from 'zod';
import type { CompanyLocation, CompanySettingDetails } from '../../src/domain/company/types.ts';
import { type Database, newId } from '../database.ts';
import { fullNameOf } from '../people/users.ts';
import { id, ignored, link, list, moment, shortText, text } from '../schemas.ts';
import { type Call, checkSeen, refuse, route } from '../service.ts';
import { newCompany } from './records.ts';

type Settings = Omit<CompanySettingDetails, '_id'>;

/** Returns a firm's settings, or empty ones if it has none yet. */
export const companyOf = (database: Database, firm: string): CompanySettingDetails =>
  database.list<CompanySettingDetails>('companies', firm)[0] ?? { ...newCompany, _id: '' };

export function changeSettings(database: Database, firm: string, changes: Partial<Settings>) {
  const { _id } = companyOf(database, firm);
  if (_id) database.change<CompanySettingDetails>('companies', _id, changes);
  else database.add<Settings>('companies', firm, { ...newCompany, ...changes });
}

const profile = z.object({
  companyLogo: link,
  companyName: shortText,
  about: text,
  email: shortText,
  country: shortText,
  countryCode: shortText,
  currency: shortText,
  currencySymbol: shortText,
  gstNo: shortText,
  contact: shortText,
  address: shortText,
  city: shortText,
  pincode: shortText,
  billingAddress: shortText,
  billingCity: shortText,
  billingPincode: shortText,
  location: shortText,
  latitude: shortText,
  longitude: shortText,
});

const place = z.object({
  locationName: shortText,
  companyAddress: shortText,
  location: shortText,
  latitude: shortText,
  longitude: shortText,
  city: shortText,
  pincode: shortText,
  gstNo: shortText,
  billingAddress: shortText,
  billingCity: shortText,
  billingPincode: shortText,
  // When a location is changed, it keeps its creator and creation time.
  createdBy: ignored,
  createdDate: moment,
  createdName: ignored,
  _id: ignored,
});

// The services ignore the company's id: each firm has one company.
const ofCompany = z.object({ companyId: ignored });
const ofPlace = ofCompany.extend({ locationId: id });

const day = z.object({ day: shortText, isHoliday: z.boolean(), startTime: shortText, endTime: shortText });

type AnyCall = Call<unknown, unknown>;

/** Changes a list in the firm's settings. `change` gets the stored list, so that no colleague's change is lost. */
function changeList<Name extends 'companyLocation' | 'holidays'>(
  { database, firm }: AnyCall,
  name: Name,
  change: (entries: CompanySettingDetails[Name]) => CompanySettingDetails[Name],
) {
  changeSettings(database, firm, { [name]: change(companyOf(database, firm)[name]) });
}

const requirePlace = (places: CompanyLocation[], wanted: string) =>
  places.find(({ _id }) => _id === wanted) ?? refuse(404, 'No such place');

export const companyRoutes = [
  route('GET', '/api/enterprise/get-company-settings', {
    run: ({ database, firm }): { data: CompanySettingDetails[] } => ({ data: [companyOf(database, firm)] }),
  }),

  route('POST', '/api/enterprise/edit-company-settings', {
    right: 'companyDetails.edit',
    body: profile,
    run(call) {
      checkSeen(call, companyOf(call.database, call.firm));
      changeSettings(call.database, call.firm, call.body);
    },
  }),

  route('POST', '/api/enterprise/add-company-location', {
    right: 'companyDetails.edit',
    once: true,
    query: ofCompany,
    body: place,
    run(call) {
      const { database, user, body } = call;
      const added: CompanyLocation = { ...body, _id: newId(), createdBy: user._id, createdName: fullNameOf(database, user._id) };
      changeList(call, 'companyLocation', (places) => [...places, added]);
    },
  }),

  route('POST', '/api/enterprise/edit-company-location', {
    right: 'companyDetails.edit',
    query: ofPlace,
    body: place,
    run(call) {
      checkSeen(call, companyOf(call.database, call.firm));
      changeList(call, 'companyLocation', (places) => {
        const before = requirePlace(places, call.query.locationId);
        const { _id, createdBy, createdDate, createdName } = before;
        const after = { ...call.body, _id, createdBy, createdDate, createdName };
        return places.map((one) => (one === before ? after : one));
      });
    },
  }),

  route('POST', '/api/enterprise/delete-company-location', {
    right: 'companyDetails.edit',
    query: ofPlace,
    run: (call) =>
      changeList(call, 'companyLocation', (places) => places.filter(({ _id }) => _id !== call.query.locationId)),
  }),

  route('POST', '/api/enterprise/add-holiday', {
    right: 'companyDetails.edit',
    once: true,
    body: list(z.object({ date: shortText.min(1), day: shortText.min(1), event: shortText.min(1) }), 400),
    run: (call) =>
      changeList(call, 'holidays', (days) => [...days, ...call.body.map((entry) => ({ ...entry, _id: newId() }))]),
  }),

  route('POST', '/api/enterprise/delete-holiday', {
    right: 'companyDetails.edit',
    query: z.object({ holidayId: id }),
    run: (call) => changeList(call, 'holidays', (days) => days.filter(({ _id }) => _id !== call.query.holidayId)),
  }),

  /** Changes the working week or the attendance rules: each has its own screen, which sends only its own fields. */
  route('POST', '/api/enterprise/edit-work-timing', {
    right: 'companyDetails.edit',
    body: z
      .object({ workTiming: list(day, 31), attendanceRadius: shortText, attendanceClockIn: shortText, attendancePunchOut: shortText })
      .partial(),
    run(call) {
      const { database, firm, body } = call;
      const days = (entries: { day: string }[]) => entries.map(({ day }) => day).join();
      const settings = companyOf(database, firm);
      checkSeen(call, settings);
      const { workTiming } = settings;
      if (body.workTiming && days(body.workTiming) !== days(workTiming)) refuse(400, 'workTiming: not the whole week');
      changeSettings(database, firm, body);
    },
  }),
];
