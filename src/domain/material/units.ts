/** Records store the `id`, lists show the `name`. */
export const materialUnits = [
  { id: 'sqft', name: 'Sqft' },
  { id: 'sqmt', name: 'Sqmt' },
  { id: 'nos', name: 'Nos' },
  { id: 'lumsum', name: 'Lumsum' },
  { id: 'rft', name: 'Rft' },
  { id: 'job', name: 'Job' },
  { id: 'rmt', name: 'Rmt' },
  { id: 'kg', name: 'Kg' },
  { id: 'tonnes', name: 'Tonnes' },
  { id: 'cuft', name: 'Cuft' },
  { id: 'cumt', name: 'Cumt' },
  { id: 'bundle', name: 'Bundle' },
  { id: 'box(es)', name: 'Box(es)' },
  { id: 'day(s)', name: 'Day(s)' },
  { id: 'manhour(s)', name: 'Manhour(s)' },
  { id: 'length', name: 'Length' },
  { id: 'pcs', name: 'Pcs' },
] as const;

/** The units in the draft form. Its requests store these names. */
export const draftUnits = [
  'Nos',
  'Job',
  'Lum Sum',
  'Rft',
  'Sqft',
  'Rmt',
  'Sqmt',
  'Kg',
  'Tonnes',
  'Cuft',
  'Cumt',
  'Bundle',
  'Box(es)',
  'Day(s)',
  'Manhour(s)',
  'Length',
  'Pcs',
];

/** The units in the material request of a daily report. */
export const reportUnits = ['sqft', 'sqmt'];
