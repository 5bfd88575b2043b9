import type { Kind } from './sites.ts';

/** A phase of a project: [name, days, file that shows it, unit and quantity of its work, subtask, issue, comment] */
export type Phase = [string, number, string, [string, number] | undefined, string, string, string];

/** The phases of each kind of project: two of planning, five on site. */
export const phases: Record<Kind, Phase[]> = {
  home: [
    ['Concept and mood boards', 14, 'Mood board.pdf', undefined, 'Pick three veneers for the living room', 'Client would like a warmer palette', 'Can we see it with the darker veneer?'],
    ['Working drawings', 16, 'Floor plan.pdf', undefined, 'Mark the AC drains on the plan', 'Window sizes on the plan do not match the site', 'Revision 3 replaces the earlier one.'],
    ['Electrical conduits and wiring', 18, 'Conduits in the wall.png', ['meter', 420], 'Mark the switch points in the bedrooms', 'Conduit blocked behind the beam', 'Please add a socket beside the shoe cabinet.'],
    ['Bathroom waterproofing', 10, 'Floor tiles.png', ['square feet', 180], 'Test the slope with water', 'Old plaster comes off with the tiles', 'No damp after two days, tiling can start.'],
    ['False ceiling', 16, 'Ceiling frame.png', ['square feet', 950], 'Cut the openings for the downlights', 'Society allows no drilling after 5 pm', 'Ceiling can be closed, all lines are photographed.'],
    ['Kitchen and wardrobe carcass', 30, 'Kitchen.png', ['numbers', 14], 'Measure the shutter openings again', 'Lift too small for the long panels', 'Two hinges are missing, workshop sends them tomorrow.'],
    ['Painting and polish', 21, 'First coat of paint.png', ['square feet', 3200], 'Fill the cracks along the window', 'Damp patch on the north wall', 'Second coat needs one more dry day.'],
  ],
  office: [
    ['Space plan', 12, 'Furniture layout.pdf', undefined, 'Count the seats of each team', 'Fire exit has to stay free', 'Meeting room moves to the window side.'],
    ['Services drawings', 15, 'Lighting layout.pdf', undefined, 'Mark the data points', 'Main duct crosses the beam', 'Consultant has signed the load sheet.'],
    ['Glass partitions', 20, 'Meeting corner.png', ['square feet', 640], 'Check the door heights before the frame goes up', 'Floor is 15 mm out of level', 'Glass comes on Thursday, keep the corridor free.'],
    ['Data and power cabling', 14, 'Conduits in the wall.png', ['meter', 1800], 'Label the wires at the board', 'Main switch trips under load', 'All ports tested but two.'],
    ['Carpet and vinyl flooring', 9, 'Workstations.png', ['square feet', 2100], 'Dry the screed beside the pantry', 'Carpet tiles came in the wrong shade', 'Skirting is in, corners look clean.'],
    ['Workstations and storage', 24, 'Workstations.png', ['numbers', 36], 'Fix the edge banding on the tall units', 'Lift too small for the long panels', 'Installer brings four people tomorrow.'],
    ['Signage and final coat', 14, 'First coat of paint.png', ['square feet', 2600], 'Mark the height of the logo', 'Landlord has to approve the outside sign', 'Second coat needs one more dry day.'],
  ],
  cafe: [
    ['Counter concept', 10, 'Mood board.pdf', undefined, 'Draw the counter with the cake display', 'Coffee machine is deeper than planned', 'Client chose the brass edge.'],
    ['Kitchen and service drawings', 14, 'Floor plan.pdf', undefined, 'Place the grease trap', 'Exhaust may not open to the street', 'Licence office wants two more copies.'],
    ['Plumbing and exhaust ducts', 16, 'Conduits in the wall.png', ['meter', 65], 'Seal the joints around the sinks', 'Chimney duct hits the beam', 'The plumber can only come in the afternoon.'],
    ['Floor tiles', 12, 'Floor tiles.png', ['square feet', 780], 'Lay the pattern out dry', 'Tiles came in the wrong shade', 'Tiles have arrived, four boxes are short.'],
    ['Bar counter and back display', 22, 'Cafe bar.png', ['numbers', 9], 'Cut the slab for the sink', 'Slab has a crack at the corner', 'Quartz slab is reserved until the 20th.'],
    ['Banquettes and loose furniture', 20, 'Cafe counter.png', ['numbers', 26], 'Check the seat height with the client', 'Sofa does not fit the service lift', 'Fabric samples are on my desk.'],
    ['Lights and signage', 10, 'Cafe bar.png', ['numbers', 42], 'Level the pendant lights', 'Old dimmers flicker with the new lamps', 'Lamp shop delivers on Thursday at 4.'],
  ],
  clinic: [
    ['Patient flow plan', 10, 'Floor plan.pdf', undefined, 'Measure the wheelchair turns', 'Waiting area too small for 12 seats', 'Doctor prefers the sterile room next to the lift.'],
    ['Services drawings', 14, 'Lighting layout.pdf', undefined, 'Mark the compressor line', 'Main duct crosses the beam', 'Consultant has signed the load sheet.'],
    ['Plumbing for chairs and basins', 14, 'Conduits in the wall.png', ['numbers', 6], 'Test the pressure at each chair', 'Drain pipe sits where the chair goes', 'Pressure held overnight.'],
    ['Vinyl flooring with coved skirting', 10, 'Waiting area.png', ['square feet', 900], 'Weld the joints in the corridor', 'Screed is still damp', 'Skirting is in, corners look clean.'],
    ['Acoustic partitions', 16, 'Ceiling frame.png', ['square feet', 520], 'Fill the gaps above the door frames', 'Wall is 20 mm out of plumb', 'Wool panels are here, dry and complete.'],
    ['Reception desk and storage', 22, 'Clinic reception.png', ['numbers', 11], 'Mark the height for wheelchair users', 'Panels came in the wrong laminate', 'Workshop sends pictures tonight.'],
    ['Lights and signage', 12, 'Clinic reception.png', ['numbers', 30], 'Level the pendant lights', 'Old dimmers flicker with the new lamps', 'Lamp shop delivers on Thursday at 4.'],
  ],
};

/** An item of a checklist: [name, category, answer] */
export type Check = [string, '2' | '3' | '4' | '5', string | number];

/** Larger tasks outside the timelines, with subtasks, a checklist and comments. */
export const jobs: {
  name: string;
  note: string;
  file: string;
  work?: [string, number];
  parts: [string, string];
  issue: string;
  checks: Check[];
  talk: string[];
}[] = [
  {
    name: 'Get the site ready for the carpenter',
    note: 'The service lift is booked from 9 to 11.',
    file: 'Furniture layout.pdf',
    parts: ['Clear the rooms', 'Mark the tall units on the floor'],
    issue: 'Service lift is out of order',
    checks: [
      ['Rooms that are clear', '2', 3],
      ['Is the power on?', '3', 'Yes'],
      ['Photo of the marked floor', '4', 'Brick work.png'],
      ['Who has the keys?', '5', 'The guard at gate 2'],
    ],
    talk: ['Keys are with the guard at gate 2.', 'Please cover the windows too, the dust goes everywhere.'],
  },
  {
    name: 'Take over the tile delivery',
    note: 'Four boxes more than the plan says, for breakage.',
    file: 'Material schedule.pdf',
    work: ['numbers', 96],
    parts: ['Count the boxes', 'Compare the shade with the sample'],
    issue: 'Two boxes from another batch',
    checks: [
      ['Broken tiles', '2', 5],
      ['Same batch on all boxes?', '3', 'No'],
      ['Photo of the delivery note', '4', 'Floor tiles.png'],
      ['Batch number', '5', 'K 2207, two boxes K 2211'],
    ],
    talk: ['The driver waits until noon.', 'Keep the two odd boxes apart, we use them under the cabinets.'],
  },
  {
    name: 'Level the terrace floor',
    note: 'Slope to the drain, 10 mm a meter.',
    file: 'Floor plan.pdf',
    parts: ['Clean the slab', 'Set the level marks'],
    issue: 'Drain is 8 mm too high',
    checks: [
      ['Level marks set', '2', 12],
      ['Does water run off?', '3', 'Yes'],
      ['Photo after the water test', '4', 'Floor tiles.png'],
      ['Which mortar?', '5', 'Polymer, 40 kg bags'],
    ],
    talk: ['Rain is forecast for Friday, start early.', 'Who brings the long spirit level?'],
  },
  {
    name: 'Check all lines before the walls are closed',
    note: 'Leave 10 mm at the window side.',
    file: 'Lighting layout.pdf',
    work: ['numbers', 48],
    parts: ['Photograph every wall', 'Test the pressure overnight'],
    issue: 'Gauge drops after an hour',
    checks: [
      ['Walls photographed', '2', 9],
      ['Does every point match the drawing?', '3', 'Yes'],
      ['Photo of the gauge', '4', 'Conduits in the wall.png'],
      ['What was moved?', '5', 'Geyser point, 20 cm to the left'],
    ],
    talk: ['Client wants to see it before it is closed.', 'Saturday at 11 suits them.'],
  },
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
  'Return the rented scaffold',
  'Ask the society for the water cut times',
  'Measure the curtain rails',
  'Bring the door handles to the workshop',
  'Get a second price for the glass',
  'Mark the drain lines on the wall',
  'Pack the leftover tiles for the client',
  'Test the geyser points',
  'Replace the broken site lock',
  'Send the lamp list to the shop',
  'Cover the lift before the sofa comes',
  'Write down the meter readings',
];

/** Material requests for items that no quotation contains: [item, description, unit, quantity] */
export const materials: { name: string; items: [string, string, string, number][] }[] = [
  { name: 'Glue and edge tape', items: [['Wood glue', 'Waterproof, 20 kg', 'nos', 3], ['Edge tape', '22 mm, oak', 'rmt', 150]] },
  { name: 'Site protection', items: [['Corrugated sheet', 'For floors and the lift, 1 × 50 m', 'nos', 4], ['Masking tape', '48 mm', 'nos', 24]] },
  { name: 'Small parts for the electrician', items: [['Insulation tape', 'Black', 'nos', 24], ['Switch boxes', 'Metal, 6 modules', 'nos', 40]] },
  { name: 'Spacers and grout', items: [['Spacers', '2 mm, pack of 250', 'nos', 8], ['Grout', 'White, 1 kg', 'nos', 30]] },
];
export const observations = [
  'Loose cable near the entrance',
  'Water stain below the balcony',
  'Scaffold without a side rail',
];
export const snags = ['Master bathroom', 'Kitchen shutters', 'Living room skirting'];
export const checks = ['Waterproofing test, 48 hours', 'Earthing and load test', 'Tile hollowness check'];
/** [what somebody has to approve, its file] */
export const approvals: [string, string][] = [
  ['Kitchen elevation, revision 2', 'Kitchen elevation.pdf'],
  ['Material schedule for the workshop', 'Material schedule.pdf'],
];
/** [subject, question, answer, file that shows it] */
export const questions: [string, string, string, string][] = [
  ['Bath door', 'Which side does the bathroom door open? Plan and elevation differ.', 'To the left, as on the plan.', 'Floor plan.pdf'],
  ['Beam', 'Is the beam in the living room to be boxed in, or painted?', 'Boxed in, flush with the false ceiling.', 'Living room.png'],
  ['Wall light', 'At what height do the wall lights beside the bed go?', '1100 mm above the finished floor, to the centre.', 'Lighting layout.pdf'],
];

export const notes = [
  'The client is on site on Saturday morning.',
  'Keep the corridor free for the neighbours.',
  'Old drawings are in the Superseded folder.',
  'Bring the moisture meter.',
  'Leave 10 mm at the window side.',
];

/** Tasks in the office, by the first name of their assignee. */
export const deskWork = {
  asha: ['Sign the contract for the next floor', 'Visit the site with the client', 'Choose the photos for the website'],
  vikram: ['Go through the month’s site reports', 'Talk to the second carpenter about rates', 'Plan who covers the holidays'],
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
  ['File Manager', 'Window sizes on the plan do not match the site.'],
  ['MOM', 'Handover moved by a week, as agreed.'],
  ['File Manager', 'Looks good. Can we see it with the darker veneer?'],
  ['Quotation', 'Please split the false ceiling by room.'],
  ['File Manager', 'Revision 3 replaces this one.'],
  ['MOM', 'The client chose the brass handles.'],
  ['File Manager', 'Please mark the AC drain on this drawing.'],
  ['MOM', 'Noted: no drilling during the exams next week.'],
  ['Quotation', 'Client asks for the price without the island.'],
  ['File Manager', 'The swing of the study door is the wrong way.'],
  ['MOM', 'Lamp shop visit on Thursday at 4.'],
  ['File Manager', 'Approved by the client on the phone, mail follows.'],
  ['Quotation', 'Added the extra points, total is unchanged.'],
  ['MOM', 'Next visit with the client’s parents on Sunday.'],
];
