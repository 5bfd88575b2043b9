import type { Kind } from './sites.ts';

export type Trade = 'design' | 'site' | 'purchase';
export type Phase = [name: string, days: number, trade: Trade];

/** How a project of each kind goes: two phases on paper, five on site. */
export const phases: Record<Kind, Phase[]> = {
  home: [
    ['Concept and mood boards', 14, 'design'],
    ['Working drawings', 16, 'design'],
    ['Electrical conduits and wiring', 18, 'site'],
    ['Bathroom waterproofing', 10, 'site'],
    ['False ceiling', 16, 'site'],
    ['Kitchen and wardrobe carcass', 30, 'site'],
    ['Painting and polish', 21, 'site'],
  ],
  office: [
    ['Space plan', 12, 'design'],
    ['Services drawings', 15, 'design'],
    ['Glass partitions', 20, 'site'],
    ['Data and power cabling', 14, 'site'],
    ['Carpet and vinyl flooring', 9, 'site'],
    ['Workstations and storage', 24, 'site'],
    ['Signage and final coat', 14, 'site'],
  ],
  cafe: [
    ['Counter concept', 10, 'design'],
    ['Kitchen and service drawings', 14, 'design'],
    ['Plumbing and exhaust ducts', 16, 'site'],
    ['Floor tiles', 12, 'site'],
    ['Bar counter and back display', 22, 'site'],
    ['Banquettes and loose furniture', 20, 'site'],
    ['Lights and signage', 10, 'site'],
  ],
  clinic: [
    ['Patient flow plan', 10, 'design'],
    ['Services drawings', 14, 'design'],
    ['Plumbing for chairs and basins', 14, 'site'],
    ['Vinyl flooring with coved skirting', 10, 'site'],
    ['Acoustic partitions', 16, 'site'],
    ['Reception desk and storage', 22, 'site'],
    ['Lights and signage', 12, 'site'],
  ],
};

export const subTasks = [
  'Mark the switch points in the bedrooms',
  'Check the door heights before the frame goes up',
  'Measure the shutter openings again',
  'Test the slope with water',
  'Fix the edge banding on the tall units',
];

export const issues = [
  'Wall is 20 mm out of plumb',
  'Conduit blocked behind the beam',
  'Slab delivered in the wrong shade',
  'Lift too small for the long panels',
  'Society allows no drilling after 5 pm',
];

export const todos = [
  'Call the stone supplier about the counter slab',
  'Book the service lift for the wardrobe delivery',
  'Collect the paint samples',
  'Confirm the AC positions with the client',
  'Send the revised elevation to the carpenter',
  'Count the light fittings on site',
  'Get the gate pass for the tiling team',
  'Photograph the ceiling before it is closed',
  'Order hinges for the pantry',
  'Share the weekly update with the client',
  'Arrange debris removal',
  'Check the mirror sizes',
];

export const materials = ['Plywood and laminates', 'Gypsum boards and channels', 'Copper wire, 2.5 sq mm', 'Tile adhesive and grout'];
export const observations = ['Loose cable near the entrance', 'Water stain below the balcony', 'Scaffold without a side rail'];
export const snags = ['Master bathroom', 'Kitchen shutters', 'Living room skirting'];
export const checks = ['Waterproofing test, 48 hours', 'Earthing and load test', 'Tile hollowness check'];
export const approvals = ['Kitchen elevation, revision 2', 'Veneer sample for the study', 'Extra electrical points', 'Change of floor tile'];
export const questions = ['Which side does the bathroom door open?', 'Is the beam to be boxed in?', 'Height of the wall lights?'];

export const notes = [
  'The client is on site on Saturday morning.',
  'Keep the corridor free for the neighbours.',
  'Old drawings are in the Superseded folder.',
  'Bring the moisture meter.',
  'Leave 10 mm at the window side.',
];

export const comments: [feature: string, text: string][] = [
  ['Task', 'Carpenter starts on Monday, panels are cut.'],
  ['Task', 'Please add a socket beside the shoe cabinet.'],
  ['Task', 'Second coat needs one more dry day.'],
  ['Task', 'Tiles have arrived, four boxes are short.'],
  ['Task', 'The plumber can only come in the afternoon.'],
  ['File Manager', 'Window sizes on the plan do not match the site.'],
  ['File Manager', 'Looks good. Can we see it with the darker veneer?'],
  ['File Manager', 'Revision 3 replaces this one.'],
  ['MOM', 'Handover moved by a week, as agreed.'],
  ['MOM', 'The client chose the brass handles.'],
  ['Quotation', 'Please split the false ceiling by room.'],
];
