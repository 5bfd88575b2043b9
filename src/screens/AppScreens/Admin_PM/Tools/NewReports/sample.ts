import type { Count } from '@/components/reports/CountsCard';

// Sample data that the progress reports show until they have data of their own.

export const noCounts: Count[][] = [
  [
    { label: 'Updated Tasks', count: 0 },
    { label: 'Delayed Tasks', count: 0 },
  ],
  [
    { label: 'UPCOMING TASKS', count: 0 },
    { label: 'completed Tasks', count: 0 },
  ],
];

export const upcoming = [
  'Aluminum works and metal fabrication',
  'Isometric Sketch of the drawing',
  'Stone laying on the ground floor',
];

export const issues = [
  { name: 'Isometric Sketch of the drawing', days: '15 Jun - 25 Jun', about: 'Allocated : 12 hours' },
  { name: 'Stone laying in the ground floor', days: '09 Aug - 12 Aug ', about: 'Total quantity : 18,18,188 sqft.' },
];

type Measured = { caption: string; total: string; done: string; change: string };

export type SampleTask = {
  name: string;
  days: string;
  kind: 'To-Do' | 'Timesheet' | 'Timeline';
  progress: string;
  change: string;
  measured?: Measured;
  pictures?: { link: string }[];
};

const pictures = (count: number) => Array.from({ length: count }, () => ({ link: '' }));

const todo: SampleTask = { name: 'Aluminum works and metal fabrication', days: '15 Jun - 25 Jun', kind: 'To-Do', progress: '41%', change: '(+11%)' };

export const dailyReport = {
  title: 'Meera’s DPR of 24 June, 24',
  total: 16,
  counts: [
    [
      { label: 'UPDATED TASKS', count: 8 },
      { label: 'DELAYED TASKS', count: 2 },
    ],
    [
      { label: 'ISSUES WITH UPCOMING TASKS', count: 2 },
      { label: 'COMPLETED TASKS', count: 4 },
    ],
  ] satisfies Count[][],
  projects: [
    {
      name: 'Hill Road House',
      tasks: [
        todo,
        {
          name: 'Isometric Sketch of the drawing',
          days: '15 Jun - 25 Jun',
          kind: 'Timesheet',
          progress: '38%',
          change: '(+7%)',
          measured: { caption: 'Allocated', total: '56 hrs', done: '21 hrs', change: '(+4 hrs)' },
        },
        { ...todo, name: 'Order the door handles', progress: '60%', change: '(+20%)' },
      ] satisfies SampleTask[],
    },
    {
      name: 'Lake View Office',
      tasks: [
        { ...todo, name: 'Paint the meeting room', pictures: pictures(4) },
        {
          name: 'Stone laying on the ground floor',
          days: '09 Aug - 12 Aug',
          kind: 'Timeline',
          progress: '12%',
          change: '(+1%)',
          measured: { caption: 'Total Quantity', total: '1,75,000 sqft', done: '21,000 sqft', change: '(+100 sqft)' },
        },
        { ...todo, name: 'Fix the false ceiling' },
      ] satisfies SampleTask[],
    },
  ],
  snag: {
    name: 'Snags of the lobby',
    days: '15 Jun - 25 Jun',
    issue: 'The skirting has come off beside the lift.',
    response: 'Glued and filled.',
  },
  rfi: {
    title: 'RFI:12000',
    days: '15 Jun - 25 Jun',
    nature: 'Missing Information',
    query: 'At which height does the reception desk end?',
    response: 'At 1,050 mm, with a part of 800 mm for wheelchairs.',
    pictures: pictures(5),
  },
  issues: [
    { name: 'Isometric Sketch of the drawing', days: '15 Jun - 25 Jun', about: 'Allocated : 12 hours', text: 'The survey has not come yet.' },
    {
      name: 'Stone laying on the ground floor',
      kind: 'Timesheet',
      days: '09 Aug - 12 Aug',
      about: 'Total Quantity : 18,18,188 sqft',
      text: 'The stone is late by a week.',
    },
  ],
};

export const teamReport = {
  title: 'Team’s DPR of 20 mar, 24',
  total: 16,
  remark: 'There this remark which was added by the supervisor and ',
  project: 'Hill Road House',
  member: 'member Name',
  task: { name: 'Aluminum works and metal fabrication', days: '15 Jun - 25 Jun' },
};
