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
  'Level the plinth along the window',
  'Cut the openings for the downlights',
  'Seal the joints around the basin',
  'Label the wires at the board',
];

export const issues = [
  'Wall is 20 mm out of plumb',
  'Conduit blocked behind the beam',
  'Slab delivered in the wrong shade',
  'Lift too small for the long panels',
  'Society allows no drilling after 5 pm',
  'Drain pipe sits where the vanity goes',
  'Old plaster comes off with the tiles',
  'Main switch trips under load',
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

export const materials = [
  'Plywood and laminates',
  'Gypsum boards and channels',
  'Copper wire, 2.5 sq mm',
  'Tile adhesive and grout',
];
export const observations = [
  'Loose cable near the entrance',
  'Water stain below the balcony',
  'Scaffold without a side rail',
];
export const snags = ['Master bathroom', 'Kitchen shutters', 'Living room skirting'];
export const checks = ['Waterproofing test, 48 hours', 'Earthing and load test', 'Tile hollowness check'];
export const approvals = [
  'Kitchen elevation, revision 2',
  'Veneer sample for the study',
  'Extra electrical points',
  'Change of floor tile',
];
export const questions = [
  'Which side does the bathroom door open?',
  'Is the beam to be boxed in?',
  'Height of the wall lights?',
];

export const notes = [
  'The client is on site on Saturday morning.',
  'Keep the corridor free for the neighbours.',
  'Old drawings are in the Superseded folder.',
  'Bring the moisture meter.',
  'Leave 10 mm at the window side.',
];

/** What the office has to do beside the sites, by first name. */
export const deskWork = {
  latha: [
    'Check the carpenter’s running bill',
    'Send the receipt for the advance',
    'Match the tile invoice with the order',
    'File the tax papers of the project',
  ],
  sana: [
    'Call the client about the handover date',
    'Collect the client’s wish list',
    'Plan the Saturday site visit',
    'Ask for a few words for the website',
  ],
  neel: ['Measure the balcony doors', 'Photograph every wall before work starts', 'Learn the site checklist'],
} as const;

export const comments: [feature: string, text: string][] = [
  ['Task', 'Carpenter starts on Monday, panels are cut.'],
  ['File Manager', 'Window sizes on the plan do not match the site.'],
  ['Task', 'Please add a socket beside the shoe cabinet.'],
  ['MOM', 'Handover moved by a week, as agreed.'],
  ['Task', 'Second coat needs one more dry day.'],
  ['Task', 'Tiles have arrived, four boxes are short.'],
  ['File Manager', 'Looks good. Can we see it with the darker veneer?'],
  ['Quotation', 'Please split the false ceiling by room.'],
  ['Task', 'The plumber can only come in the afternoon.'],
  ['Task', 'Society office wants the worker list by Friday.'],
  ['File Manager', 'Revision 3 replaces this one.'],
  ['MOM', 'The client chose the brass handles.'],
  ['Task', 'Water test passed, no damp after two days.'],
  ['Task', 'Wardrobe is 12 mm too wide, trimming the filler.'],
  ['File Manager', 'Please mark the AC drain on this drawing.'],
  ['Task', 'Electrician found an old junction box behind the mirror.'],
  ['MOM', 'Noted: no drilling during the exams next week.'],
  ['Task', 'Quartz slab is reserved until the 20th.'],
  ['Quotation', 'Client asks for the price without the island.'],
  ['Task', 'Ceiling can be closed, all lines are photographed.'],
  ['File Manager', 'The swing of the study door is the wrong way.'],
  ['Task', 'Skirting is in, corners look clean.'],
  ['MOM', 'Lamp shop visit on Thursday at 4.'],
  ['Task', 'Paint shade on the north wall looks colder than the sample.'],
  ['Task', 'Two hinges are missing, workshop sends them tomorrow.'],
  ['File Manager', 'Approved by the client on the phone, mail follows.'],
  ['Task', 'Debris is gone, the lift is clean again.'],
  ['Task', 'Sofa does not fit the service lift, coming by the stairs.'],
  ['Quotation', 'Added the extra points, total is unchanged.'],
  ['Task', 'Chimney duct needs a bend, please check the height.'],
  ['MOM', 'Next visit with the client’s parents on Sunday.'],
  ['Task', 'Floor is covered, painters can start.'],
];
