import type { Database, Stored } from '../database.ts';
import type { Project } from '../projects/records.ts';
import { day, past } from './days.ts';
import { FIRM, type Team } from './people.ts';
import type { Random } from './random.ts';

/** 1 new, 2 follow up, 3 interested, 5 not interested, 6 no response, 9 won. */
type Status = 1 | 2 | 3 | 5 | 6 | 9;

/** [name, city, pin code, status] */
const people: [string, string, string, Status][] = [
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
];

const sources = ['Website', 'Referral', 'Instagram', 'Walk-in', 'Housing society'];
const scopes = ['Full home interior', 'Kitchen and wardrobes', 'Renovation', 'Office fit-out'];
const minutes = [
  'Wants a quiet palette and a lot of storage. Site visit on Saturday.',
  'Comparing three firms, asked for two references.',
  'Possession in two months, call again with the floor plan.',
  'Liked the mood board, budget to be talked over with the family.',
];

/** People who asked; the newest projects began as such a lead. */
export function addLeads(database: Database, random: Random, team: Team, projects: (Project & Stored)[]) {
  const add = (name: string, status: Status, askedOn: number, more: object) => {
    const [firstName, ...rest] = name.split(' ');
    const called = day(Math.min(0, askedOn + 3), random.between(10, 17));
    const calledOn = new Date(called);
    database.add('leads', FIRM, {
      _id: random.id(),
      createdAt: past(day(askedOn, random.between(9, 19))),
      updatedAt: past(called),
      name,
      clientName: name,
      firstName,
      lastName: rest.join(' '),
      email: `${name.toLowerCase().replaceAll(' ', '.')}@mail.example`,
      phoneNumber: `99${random.between(10_000_000, 99_999_999)}`,
      budget: String(random.between(6, 55) * 100_000),
      area: String(random.between(7, 32) * 100),
      leadSource: random.pick(sources),
      requirements: random.pick(scopes),
      clouserMonth: new Date(day(30)).toLocaleString('en', { month: 'short' }),
      leadStatus: status,
      assignedTo: status === 1 ? undefined : random.pick([team.sana, team.sana, team.meera])._id,
      leadUpdates:
        status === 1
          ? []
          : [
              {
                isEmailSend: false,
                callLeadStatus: status === 9 ? 3 : status,
                updateDate: `${calledOn.getFullYear()}-${calledOn.getMonth() + 1}-${calledOn.getDate()}`,
                updateTime: calledOn.toLocaleTimeString('en'),
                ...(status !== 5 && status !== 6 && { text: random.pick(minutes) }),
              },
            ],
      reasonForNotInterested: status === 5 ? 'Budget' : '',
      isProjectCreated: false,
      projectId: '',
      ...more,
    });
  };
  for (const project of projects.slice(-9)) {
    const client = database.get<{ fullName: string; email: string; pinCode: string }>('users', project.clientId);
    if (!client) continue;
    const { _id: projectId, location: address, city } = project;
    const began = Math.round((Date.parse(project.createdAt) - Date.now()) / 86_400_000);
    add(client.fullName, 9, began - 20, {
      address,
      city,
      pinCode: client.pinCode,
      email: client.email,
      isProjectCreated: true,
      projectId,
    });
  }
  for (const [index, [name, city, pinCode, status]] of people.entries()) {
    add(name, status, status === 1 ? -index : -random.between(4, 40), { address: city, city, pinCode });
  }
}
