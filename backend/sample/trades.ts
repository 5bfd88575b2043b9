import type { QuotationItem } from '../../src/domain/quotations/types.ts';
import type { Kind } from './sites.ts';

/** `share` is the quantity that one unit of the work needs. */
type Material = [name: string, unit: string, share: number, price: number];

export type Work = {
  name: string;
  text: string;
  unit: string;
  /** The quantity in a home or office of the smallest size. */
  quantity: number;
  price: number;
  image?: string;
  /** An item that is priced together with this one: [name, description, unit, quantity, rate] */
  related?: [string, string, string, number, number];
  /** The materials that the firm buys for this work. Without any, the vendor does all of it. */
  materials?: Material[];
  more?: Partial<Pick<QuotationItem, 'newSize' | 'newFabric' | 'cI' | 'itemSpec'>>;
};

/** A category of a quotation; its vendor is one of `vendors`. */
export type Trade = { name: string; vendor: string; groups: Record<string, Work[]> };

const plywood: Material = ['Plywood, 18 mm, 8 × 4 ft', 'nos', 1 / 12, 3450];
const laminate: Material = ['Laminate, 1 mm, 8 × 4 ft', 'nos', 1 / 14, 1450];
const adhesive: Material = ['Tile adhesive, 20 kg', 'nos', 1 / 45, 390];

const flooring: Trade = {
  name: 'Flooring',
  vendor: 'Mysore Tile Depot',
  groups: {
    'Dry areas': [
      {
        name: 'Floor tiling',
        text: 'Vitrified tiles, 600 × 1200 mm, matt, laid on adhesive with 2 mm joints',
        unit: 'sqft',
        quantity: 620,
        price: 165,
        image: 'Floor tiles.png',
        related: ['Skirting', 'Same tile, 100 mm high, edge polished', 'rft', 210, 55],
        materials: [['Vitrified tile, 600 × 1200 mm', 'box(es)', 1 / 15, 1180], adhesive],
        more: { itemSpec: 'Slope of 10 mm a meter towards balcony drains. Joints filled after three days.' },
      },
    ],
    'Wet areas': [
      {
        name: 'Anti-skid tiling',
        text: 'Ceramic tiles, 300 × 300 mm, on floors of bathrooms and utility',
        unit: 'sqft',
        quantity: 130,
        price: 180,
        materials: [['Anti-skid tile, 300 × 300 mm', 'box(es)', 1 / 11, 760], adhesive],
      },
      {
        name: 'Waterproofing',
        text: 'Two coats of polymer membrane, turned up 300 mm at the walls, tested under water for 48 hours',
        unit: 'sqft',
        quantity: 180,
        price: 95,
        materials: [['Polymer membrane, 20 kg', 'nos', 1 / 110, 3900]],
        more: { cI: { notes: 'Photos of both coats go to the client.' } },
      },
    ],
  },
};

const electrical: Trade = {
  name: 'Electrical',
  vendor: 'Brightline Electricals',
  groups: {
    'Points and wiring': [
      {
        name: 'Light and fan points',
        text: 'Copper wire of 1.5 sq mm in conduits, with modular switch and plate',
        unit: 'nos',
        quantity: 64,
        price: 1150,
        image: 'Conduits in the wall.png',
        materials: [
          ['Copper wire, 1.5 sq mm, 90 m', 'nos', 1 / 6, 1850],
          ['Conduit, 25 mm, 3 m', 'length', 1.5, 95],
          ['Switch with plate', 'nos', 1, 140],
        ],
      },
      {
        name: 'Power points, 16 A',
        text: 'Copper wire of 2.5 sq mm in conduits, each with a line of its own',
        unit: 'nos',
        quantity: 22,
        price: 1650,
        materials: [
          ['Copper wire, 2.5 sq mm, 90 m', 'nos', 1 / 5, 2950],
          ['Socket, 16 A, with plate', 'nos', 1, 260],
        ],
      },
    ],
    Board: [
      {
        name: 'Distribution board',
        text: 'Twelve ways with earth leakage breaker, labelled and tested',
        unit: 'nos',
        quantity: 1,
        price: 18500,
      },
    ],
  },
};

const ceiling: Trade = {
  name: 'False ceiling',
  vendor: 'Gypcraft Ceilings',
  groups: {
    'All rooms': [
      {
        name: 'Gypsum ceiling',
        text: 'Boards of 12.5 mm on a metal frame, joints taped and primed, openings for lights cut',
        unit: 'sqft',
        quantity: 950,
        price: 98,
        image: 'Ceiling frame.png',
        related: ['Cove for light', 'Open on one side, 150 mm deep', 'rft', 120, 185],
        materials: [
          ['Gypsum board, 12.5 mm, 6 × 4 ft', 'nos', 1 / 24, 620],
          ['Ceiling channel, 3.6 m', 'length', 1 / 8, 240],
        ],
      },
    ],
  },
};

const painting: Trade = {
  name: 'Painting',
  vendor: 'Rangoli Coatings',
  groups: {
    'Walls and ceilings': [
      {
        name: 'Wall painting',
        text: 'Two coats of putty, primer and two coats of washable emulsion',
        unit: 'sqft',
        quantity: 3400,
        price: 34,
        image: 'First coat of paint.png',
        materials: [
          ['Wall putty, 40 kg', 'nos', 1 / 350, 920],
          ['Emulsion paint, 20 l', 'nos', 1 / 1100, 7400],
        ],
      },
    ],
  },
};

const kitchen: Trade = {
  name: 'Kitchen',
  vendor: 'Woodfern Joinery',
  groups: {
    Cabinets: [
      {
        name: 'Base cabinets',
        text: 'Water-proof plywood, laminate inside, matt shutters with soft-close hinges',
        unit: 'sqft',
        quantity: 68,
        price: 1750,
        image: 'Kitchen.png',
        materials: [plywood, laminate, ['Soft-close hinge', 'nos', 0.5, 165], ['Drawer runner, 450 mm', 'nos', 0.12, 950]],
        more: {
          newSize: { length: '2400 mm', width: '600 mm', height: '850 mm', topDiameter: '', cfr: '', notes: 'Plinth of 100 mm, set back' },
          itemSpec: 'Carcass is checked on site before the shutters are made.',
        },
      },
      {
        name: 'Wall cabinets',
        text: 'Plywood with lift-up shutters, light strip below',
        unit: 'sqft',
        quantity: 46,
        price: 1600,
        image: 'Kitchen island.png',
        materials: [plywood, laminate, ['Lift-up fitting', 'nos', 0.15, 1350]],
      },
    ],
    Counter: [
      {
        name: 'Quartz counter',
        text: 'Slab of 20 mm with polished edge and cut-outs for sink and hob',
        unit: 'sqft',
        quantity: 38,
        price: 820,
      },
    ],
  },
};

const wardrobes: Trade = {
  name: 'Wardrobes',
  vendor: 'Deccan Ply & Laminates',
  groups: {
    Bedrooms: [
      {
        name: 'Sliding wardrobe',
        text: 'Two shutters in matt laminate, shelves, drawers and a hanging rail inside',
        unit: 'sqft',
        quantity: 168,
        price: 1650,
        image: 'Bedroom.png',
        materials: [plywood, laminate, ['Sliding track, 2.4 m', 'nos', 1 / 28, 4200]],
        more: {
          newSize: { length: '2400 mm', width: '650 mm', height: '2100 mm', topDiameter: '', cfr: '', notes: 'Loft above it' },
          cI: { notes: 'Handles in brushed brass, as in the mood board' },
        },
      },
      {
        name: 'Loft',
        text: 'Storage above the wardrobes, hinged shutters in the same laminate',
        unit: 'sqft',
        quantity: 54,
        price: 1150,
        materials: [plywood, laminate],
      },
    ],
  },
};

const furniture: Trade = {
  name: 'Loose furniture',
  vendor: 'Loomcraft Furnishings',
  groups: {
    Living: [
      {
        name: 'Sofa, three seats',
        text: 'Hardwood frame, pocket springs, loose covers',
        unit: 'nos',
        quantity: 1,
        price: 74000,
        image: 'Living room.png',
        more: {
          newSize: { length: '2150 mm', width: '900 mm', height: '820 mm', topDiameter: '', cfr: '40 mm', notes: '' },
          newFabric: { name: 'Linen weave', color: 'Sage', measurement: '14 m', notes: 'Treated against stains' },
        },
      },
      {
        name: 'Media unit',
        text: 'Floating, 2.4 m, veneer with a slot for cables',
        unit: 'nos',
        quantity: 1,
        price: 68500,
        image: 'Family room.png',
      },
    ],
    Dining: [{ name: 'Dining table with six chairs', text: 'Solid ash, oiled', unit: 'nos', quantity: 1, price: 92000 }],
  },
};

const partitions: Trade = {
  name: 'Partitions',
  vendor: 'Clearview Glass Works',
  groups: {
    'Meeting rooms': [
      {
        name: 'Glass partition',
        text: 'Toughened glass of 12 mm in slim black profiles, doors with floor springs',
        unit: 'sqft',
        quantity: 420,
        price: 780,
        image: 'Meeting corner.png',
      },
    ],
    'Back rooms': [
      {
        name: 'Gypsum wall',
        text: 'Double boards on both sides, filled with mineral wool',
        unit: 'sqft',
        quantity: 520,
        price: 165,
        materials: [
          ['Gypsum board, 12.5 mm, 6 × 4 ft', 'nos', 1 / 6, 620],
          ['Mineral wool, 50 mm', 'sqft', 1, 22],
        ],
      },
    ],
  },
};

const workstations: Trade = {
  name: 'Workstations',
  vendor: 'Woodfern Joinery',
  groups: {
    'Open office': [
      {
        name: 'Workstation for four',
        text: 'Desks of 1400 × 700 mm with screens, cable tray and sockets',
        unit: 'nos',
        quantity: 9,
        price: 68000,
        image: 'Workstations.png',
      },
      { name: 'Storage unit', text: 'Lockable, 900 mm wide, laminate', unit: 'nos', quantity: 12, price: 18500 },
    ],
  },
};

const counter: Trade = {
  name: 'Counter',
  vendor: 'Woodfern Joinery',
  groups: {
    Front: [
      {
        name: 'Bar counter',
        text: 'Plywood body, fluted oak front, quartz top with brass edge',
        unit: 'rft',
        quantity: 22,
        price: 14500,
        image: 'Cafe bar.png',
        more: { itemSpec: 'Cut-outs as in the coffee machine’s data sheet.' },
      },
    ],
    Back: [
      {
        name: 'Back display',
        text: 'Open shelves with lights, lockable units below',
        unit: 'sqft',
        quantity: 96,
        price: 1850,
        image: 'Cafe counter.png',
        materials: [plywood, laminate, ['Light strip, 5 m', 'nos', 1 / 16, 1250]],
      },
    ],
  },
};

const seating: Trade = {
  name: 'Seating',
  vendor: 'Loomcraft Furnishings',
  groups: {
    'Guest area': [
      {
        name: 'Banquette',
        text: 'Upholstered bench along the wall, storage below',
        unit: 'rft',
        quantity: 36,
        price: 6800,
        more: { newFabric: { name: 'Bouclé', color: 'Terracotta', measurement: '32 m', notes: 'Removable covers' } },
      },
      { name: 'Chair', text: 'Bent ash, stackable', unit: 'nos', quantity: 32, price: 5200 },
      { name: 'Table', text: 'Terrazzo top, 700 mm, cast iron base', unit: 'nos', quantity: 14, price: 8900 },
    ],
  },
};

const plumbing: Trade = {
  name: 'Plumbing',
  vendor: 'Aquaflow Plumbing',
  groups: {
    Lines: [
      {
        name: 'Water and drain points',
        text: 'Hot and cold lines in the wall, pressure tested overnight',
        unit: 'nos',
        quantity: 12,
        price: 8600,
        materials: [
          ['Water pipe, 25 mm, 3 m', 'length', 4, 520],
          ['Drain pipe, 75 mm, 3 m', 'length', 2, 640],
        ],
      },
    ],
  },
};

const reception: Trade = {
  name: 'Reception',
  vendor: 'Deccan Ply & Laminates',
  groups: {
    Front: [
      {
        name: 'Reception desk',
        text: 'Curved front in laminate, lower part for wheelchair users',
        unit: 'nos',
        quantity: 1,
        price: 145000,
        image: 'Clinic reception.png',
      },
      {
        name: 'Storage wall',
        text: 'Full height, washable laminate, lockable',
        unit: 'sqft',
        quantity: 210,
        price: 1550,
        image: 'Waiting area.png',
        materials: [plywood, laminate, ['Lock with two keys', 'nos', 0.06, 420]],
      },
    ],
  },
};

/** The trades in each kind of project, in the order in which they work. */
export const trades: Record<Kind, Trade[]> = {
  home: [flooring, electrical, ceiling, kitchen, wardrobes, painting],
  office: [partitions, electrical, ceiling, workstations, painting],
  cafe: [plumbing, electrical, flooring, counter, seating, painting],
  clinic: [plumbing, electrical, partitions, ceiling, reception, painting],
};

/** What clients order after the first quotation. */
export const extras: Record<Kind, [name: string, trade: Trade]> = {
  home: ['Loose furniture', furniture],
  office: ['Second meeting room', partitions],
  cafe: ['Terrace seating', seating],
  clinic: ['Second consulting room', reception],
};
