import type { Database, Stored } from '../database.ts';
import type { StoredVendor } from '../orders/records.ts';
import { day } from './days.ts';
import { FIRM } from './people.ts';
import { seededRandom } from './random.ts';

/** [company, its short name, its terms, share of the payment at each step] */
const vendors: [companyName: string, name: string, terms: string[], payments: [string, number][]][] = [
  ['Mysore Tile Depot', 'Mysore Tiles', ['Breakage is replaced when it is reported within two days.', 'Tiles of one order come from one batch.'], [['With the order', 40], ['On delivery', 60]]],
  ['Brightline Electricals', 'Brightline', ['Wires and switches carry the maker’s guarantee.', 'Unopened boxes are taken back for 30 days.'], [['On delivery', 100]]],
  ['Gypcraft Ceilings', 'Gypcraft', ['Boards are unloaded on the ground floor.', 'Cracks along joints are mended for a year.'], [['With the order', 30], ['On delivery', 50], ['When the ceiling is closed', 20]]],
  ['Rangoli Coatings', 'Rangoli', ['Shades are mixed after the sample is signed.', 'Mixed paint can’t be taken back.'], [['With the order', 50], ['On delivery', 50]]],
  ['Woodfern Joinery', 'Woodfern', ['Sizes are taken on site before production starts.', 'Hinges and runners are adjusted free of charge for a year.', 'Scratches have to be noted on the challan.'], [['With the order', 40], ['Ready in the workshop', 40], ['After installation', 20]]],
  ['Deccan Ply & Laminates', 'Deccan Ply', ['Plywood is guaranteed against borers for 15 years.', 'Sheets are counted at the gate.'], [['With the order', 25], ['Within 15 days of delivery', 75]]],
  ['Loomcraft Furnishings', 'Loomcraft', ['Fabrics are cut after approval of the swatch.', 'Frames are guaranteed for five years.'], [['With the order', 50], ['Before dispatch', 50]]],
  ['Clearview Glass Works', 'Clearview Glass', ['Toughened glass can’t be cut afterwards.', 'Lifting above the third floor is charged.'], [['With the order', 50], ['After installation', 50]]],
  ['Aquaflow Plumbing', 'Aquaflow', ['Lines are tested under pressure for twelve hours.', 'Leaks are mended for a year.'], [['With the order', 30], ['After the pressure test', 70]]],
];

/** The payment terms of a vendor show amounts. These are computed for an order with this total. */
const USUAL_ORDER = 100_000;

const paymentTerms = (payments: [string, number][], total: number) => ({
  templateItems: payments.map(([particular, margin], index) => ({
    sNo: index + 1,
    particular,
    amount: Math.round((total * margin) / 100),
    margin,
  })),
});

export function addVendors(database: Database) {
  const added = vendors.map(([companyName, name, terms, payments], index) => {
    const random = seededRandom('vendor', companyName);
    const createdAt = day(-700 + index * 40);
    const text = `<p>For all orders from ${companyName.replace('&', '&amp;')}:</p><ol>${terms.map((term) => `<li>${term}</li>`).join('')}</ol>`;
    return database.add<StoredVendor>('vendors', FIRM, {
      _id: random.id(),
      createdAt,
      updatedAt: createdAt,
      name,
      companyName,
      email: `orders@${name.toLowerCase().replace(' ', '')}.example`,
      termsConditions: { name: `Terms of ${companyName}`, text },
      paymentTerms: paymentTerms(payments, USUAL_ORDER),
    });
  });
  return new Map(added.map((vendor) => [vendor.companyName, vendor]));
}

export type Vendors = Map<string, StoredVendor & Stored>;
