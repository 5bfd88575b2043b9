/*
 * Fills the firm's lead list, starting with the sources, source names and mail templates. Leads
 * then come from two places: clients of existing projects, entered with status 4, and the fixed
 * table of people. Both go through add, which builds the dates, the call history and the assignee
 * from the status, the day of the request and the index. Days are counted from today, so past ones
 * are negative. The clients must already be stored, because they are looked up by id.
 */
import type { LeadStatus, LeadUpdate } from '../../src/domain/leads/types.ts';
import type { Database, Stored } from '../database.ts';
import type { Lead, LeadMailTemplate, LeadSource, SourceName } from '../leads/records.ts';
import { standardSources } from '../leads/sources.ts';
import type { Project } from '../projects/records.ts';
import { atMostNow, day } from './days.ts';
import { FIRM, type Team } from './people.ts';
import type { Random } from './random.ts';
import { portalSite } from './sites.ts';

/** [name, city, pin code, status] */
const people: [string, string, string, LeadStatus][] = [
  ['Aarav Bansal', 'Gurugram', '122018', 1],
  ['Nisha Thomas', 'Kochi', '682016', 1],
  ['Rahul Khanna', 'Mumbai', '400054', 1],
  ['Pooja Hegde Shetty', 'Bengaluru', '560095', 1],
  ['Yusuf Ansari', 'Hyderabad', '500081', 2],
  ['Devika Warrier', 'Bengaluru', '560008', 2],
  ['Mohit Jain', 'Jaipur', '302017', 2],
  ['Tanvi Gokhale', 'Pune', '411007', 2],
  ['Arnab Dutta', 'Kolkata', '700019', 2],
  ['Swati Kamath', 'Bengaluru', '560076', 2],
  ['Leela Chandran', 'Chennai', '600041', 3],
  ['Parth Desai', 'Ahmedabad', '380009', 3],
  ['Ruchi Saxena', 'New Delhi', '110019', 3],
  ['George Varghese', 'Kochi', '682020', 3],
  ['Keerthi Gowda', 'Mysuru', '570009', 3],
  ['Sahil Arora', 'Gurugram', '122002', 3],
  ['Bhavna Oza', 'Mumbai', '400067', 5],
  ['Naveen Shenoy', 'Bengaluru', '560043', 5],
  ['Ira Banerjee', 'Pune', '411001', 5],
  ['Vikas Tiwari', 'New Delhi', '110092', 6],
  ['Zoya Merchant', 'Mumbai', '400026', 6],
  ['Ramesh Pai', 'Bengaluru', '560010', 6],
  ['Fatima Sayed', 'Hyderabad', '500008', 6],
  ['Omkar Bhide', 'Pune', '411038', 7],
  ['Sheela Mascarenhas', 'Mumbai', '400050', 10],
];

const sourceNames = ['Spring campaign', 'Home expo Bengaluru', 'Lakeview Residents’ Association', 'Past client'];
const scopes = ['Full Design services', 'Interior Design Services', 'Renovation of the house', 'Styling of house'];
const minutes = [
  'Wants a quiet palette and a lot of storage. Site visit on Saturday.',
  'Comparing three firms, asked for two references.',
  'Possession in two months, call again with the floor plan.',
  'Liked the mood board, budget to be talked over with the family.',
];
const remarks = [
  'Her brother is a client of ours; mention his kitchen.',
  'Prefers calls after six.',
  'Sent the portfolio for three-bedroom homes.',
];

const FOLLOW_UP = 1;
const NO_RESPONSE = 4;
const NOT_INTERESTED = 5;
/**
 * Two templates share the type FOLLOW_UP, so the type groups templates and does not identify one.
 */
const mails: LeadMailTemplate[] = [
  {
    type: FOLLOW_UP,
    name: 'After the first call',
    subject: 'Your new home with Alder & Finch',
    text: 'Hello,\n\nthank you for the call. We would love to see the place before we draw anything: which day suits you this week?\n\nUntil then, here is what we need from you:\n- the floor plan, if you have one\n- a few pictures of rooms that you like\n\nKind regards\nAlder & Finch Interiors',
  },
  {
    type: FOLLOW_UP,
    name: 'After the site visit',
    subject: 'What we saw, and what comes next',
    text: 'Hello,\n\nit was good to see your home. You will have our first layout and an estimate within five working days.\n\nKind regards\nAlder & Finch Interiors',
  },
  {
    type: NO_RESPONSE,
    name: 'We missed you',
    subject: 'We tried to call you',
    text: 'Hello,\n\nwe tried to reach you today. When is a good time to talk for ten minutes?\n\nKind regards\nAlder & Finch Interiors',
  },
  {
    type: NOT_INTERESTED,
    name: 'Thank you',
    subject: 'Thank you for your time',
    text: 'Hello,\n\nthank you for thinking of us. If your plans change, we are a call away.\n\nKind regards\nAlder & Finch Interiors',
  },
];

/**
 * Decides whether a call record carries a note. It is asked with the lead's own status, not with
 * the translated one that callAt stores.
 */
const isWithMinutes = (status: LeadStatus) => status === 2 || status === 3 || status === 10;

/** Adds leads. The newest projects began as leads, too. */
export function addLeads(database: Database, random: Random, team: Team, projects: (Project & Stored)[]) {
  // Leads store the text of a source and not its _id, so add picks from the same arrays that are
  // stored here.
  for (const leadSource of standardSources) database.add<LeadSource>('leadSources', FIRM, { _id: random.id(), leadSource });
  for (const sourceName of sourceNames) database.add<SourceName>('leadSourceNames', FIRM, { _id: random.id(), sourceName });
  for (const template of mails) database.add<LeadMailTemplate>('leadMails', FIRM, { _id: random.id(), ...template });

  // A call record has no status 4 or 7: they are written as 3 and 2, and the others stay as they
  // are. A lead from a project thus has status 4 itself, but its last call says 3 and has no text.
  // The date is in local time without leading zeros, so the fifth of March ends in 3-5.
  const callAt = (moment: string, status: LeadStatus): LeadUpdate => {
    const called = new Date(moment);
    return {
      isEmailSend: false,
      callLeadStatus: status === 4 ? 3 : status === 7 ? 2 : status,
      updateDate: `${called.getFullYear()}-${called.getMonth() + 1}-${called.getDate()}`,
      updateTime: called.toLocaleTimeString('en'),
      ...(isWithMinutes(status) && { text: random.pick(minutes) }),
      createdDate: moment,
    };
  };
  // The askedOn day is 0 or negative, and index spreads the variations evenly instead of by
  // chance.
  const add = (name: string, status: LeadStatus, askedOn: number, more: Partial<Lead>, index: number) => {
    // The first word is the first name and the rest is the last name, so a name of three words has
    // a last name of two.
    const [firstName, ...rest] = name.split(' ');
    // Counts days from the request, but never past today: asked yesterday, at(3) would be the day
    // after tomorrow and becomes today.
    const at = (after: number) => atMostNow(day(Math.min(0, askedOn + after), random.between(10, 17)));
    // Drawn once and used twice, so that updatedAt equals the time of the last call in the
    // history.
    const called = at(3);
    const remark: LeadUpdate = { createdDate: at(2), isComment: true, text: random.pick(remarks), senderId: team.sana._id };
    // Oldest entry first. Every third index also gets an earlier call and a remark. Leads with a
    // history were asked for at least 4 days ago, so the days stay in order: from -4, they are -3,
    // -2 and -1.
    const history = [...(index % 3 === 0 ? [callAt(at(1), 2), remark] : []), callAt(called, status)];
    // Every second new lead, and a few that were called, have no assignee yet.
    const isTaken = status === 1 ? index % 2 === 1 : index % 11 !== 5;
    // For a new lead, hour 19 is the latest that createdAt can draw, so updatedAt does not come
    // before it. New leads get an empty history, although one was built above. The fields in more
    // come last: a lead from a project replaces the made-up email with the client's own.
    database.add<Lead>('leads', FIRM, {
      _id: random.id(),
      createdAt: atMostNow(day(askedOn, random.between(9, 19))),
      updatedAt: status === 1 ? atMostNow(day(askedOn, 19)) : called,
      name,
      firstName,
      lastName: rest.join(' '),
      email: `${name.toLowerCase().replaceAll(' ', '.')}@mail.example`,
      phoneNumber: `99${random.between(10_000_000, 99_999_999)}`,
      budget: String(random.between(6, 55) * 100_000),
      area: String(random.between(7, 32) * 100),
      leadSource: random.pick(standardSources),
      sourceName: random.pick(sourceNames),
      requirements: random.pick(scopes),
      clouserMonth: new Date(day(30)).toLocaleString('en', { month: 'short' }),
      leadStatus: status,
      assignedTo: isTaken ? random.pick([team.sana, team.sana, team.meera])._id : undefined,
      leadUpdates: status === 1 ? [] : history,
      reasonForNotInterested: status === 5 ? 'Discussed' : '',
      ...more,
    });
  };
  // Staff open a client's files from the lead. Rohan is the client to sign in as, so his lead gets the project that he
  // sees.
  const won = [...projects.slice(-9, -1), ...projects.filter(({ name }) => name === portalSite)];
  // The slice takes up to eight projects and leaves out the very last; the portal project is added
  // by name and may appear twice. The check on clientId below also removes that repetition.
  for (const [index, project] of won.entries()) {
    // A project whose client is not found gets no lead. Otherwise the first project of a client in
    // this list wins.
    const client = database.get<{ fullName: string; email: string; pinCode: string }>('users', project.clientId);
    // A client's second project adds no second lead.
    if (!client || won.findIndex(({ clientId }) => clientId === project.clientId) < index) continue;
    const { _id: projectId, location: address, city } = project;
    // The request is dated 20 days before the project: for one begun 60 days ago, the lead is from
    // day -80 and its last call from day -77.
    const began = Math.round((Date.parse(project.createdAt) - Date.now()) / 86_400_000);
    add(client.fullName, 4, began - 20, { address, city, pinCode: client.pinCode, email: client.email, projectId }, index);
  }
  // The new leads stand first in the table, so their indexes 0 to 3 make them 0 to 3 days old.
  // Placed further down, a new lead would look older. The others are 4 to 40 days old.
  for (const [index, [name, city, pinCode, status]] of people.entries()) {
    add(name, status, status === 1 ? -index : -random.between(4, 40), { address: city, city, pinCode }, index);
  }
}
