import assert from 'node:assert/strict';
import { setTimeout as wait } from 'node:timers/promises';
import type { Page } from 'playwright-core';
import { join, journey, lookAway, press, see, signIn, type } from './journey.ts';

const QUOTATION = /^Loose furniture \/ Loose furniture/;

/** Opens the approval request from the notifications, and decides on the quotation. */
async function decide(page: Page, verdict: string, outcome: string) {
  await press(page, /^Notifications/);
  await press(page, /asks you to approve “Loose furniture/);
  await press(page, QUOTATION);
  await press(page, 'Next');
  await press(page, 'Submit');
  await press(page, verdict);
  await see(page, outcome);
}

journey('a corrected quotation passes two colleagues, and what it leaves to order is asked for on site', async (manager, app) => {
  await signIn(manager, 'meera@alderfinch.example');
  await press(manager, 'Tools');
  await press(manager, 'Quotation');
  await press(manager, /^Iyer Residence/);
  await press(manager, QUOTATION);
  await press(manager, 'Edit quotation');
  const price = manager.getByLabel('Price of Sofa, three seats', { exact: true });
  await price.click();
  await press(manager, 'All Items');
  // Each press into the field selects the old price, so that typing replaces it.
  await price.click();
  await manager.keyboard.type('80000.');
  await lookAway(manager);
  await manager.keyboard.type('5');
  await press(manager, 'Next');
  await press(manager, 'Submit');
  await press(manager, 'Single Approval');
  await press(manager, 'Hierarchy Approval');
  await press(manager, '+ Add Asha Menon');
  await press(manager, '+ Add Vikram Rao');
  await press(manager, 'Submit');
  await see(manager, '₹80,000.5');

  await decide(await join(manager, app, 'asha'), 'Approve', 'Quotation has been marked Approved');
  const second = await join(manager, app, 'vikram');
  await decide(second, 'Approve for execution', 'Quotation has been marked Approved for Execution');
  await press(second, 'WO Appoved');
  await see(second, '₹ 240,500.50');

  const site = await join(manager, app, 'arjun');
  await press(site, 'Create');
  await press(site, 'Material Request');
  await press(site, 'Iyer Residence');
  await type(site, 'Task Name', 'Sofa for the living room');
  await press(site, 'Assigned To');
  await press(site, 'Harpreet Gill');
  await press(site, 'Due Date');
  await press(site, 'OK');
  await press(site, 'From Quotation');
  await press(site, 'Sofa, three seats');
  await press(site, 'Next');
  await type(site, 'Quantity of Sofa, three seats', '2');
  await see(site, 'Quantity Exceeded!');
  await type(site, 'Quantity of Sofa, three seats', '1');
  await press(site, 'Submit');

  const buyer = await join(manager, app, 'harpreet');
  await press(buyer, /^Notifications/);
  await press(buyer, /asks you for material: “Sofa for the living room”/);
  await press(buyer, /Sofa for the living room/);
  await see(buyer, 'QTY: 1');
});

journey('an approved order goes to its vendor, and its goods into the store and out to the site', async (manager, app) => {
  await signIn(manager, 'meera@alderfinch.example');
  await press(manager, 'Tools');
  await press(manager, 'PO');
  await press(manager, /^Deshmukh Duplex/);
  await press(manager, /^PR 143-01/);
  await press(manager, 'Next');
  await press(manager, 'Approve');
  await type(manager, 'Email address', 'sales@mysoretile.example');
  await press(manager, 'Confirm');
  await manager.getByText('Do you want to share the PO with vendor?').waitFor({ state: 'hidden' });
  const { to, html } = app.lastMail()!;
  assert.deepEqual(to, ['sales@mysoretile.example']);
  const document = await fetch(/href="([^"]+)"/.exec(html)![1]);
  assert.match(await document.text(), /^%PDF/);

  const buyer = await join(manager, app, 'harpreet');
  await press(buyer, 'Projects');
  await press(buyer, /^Deshmukh Duplex/);
  await press(buyer, 'Inventory');
  await press(buyer, 'Issue, receive or request material');
  await press(buyer, 'Material Received');
  await press(buyer, 'Select Vendor');
  await press(buyer, 'Mysore Tile Depot');
  await press(buyer, 'Select PO');
  await press(buyer, 'PR 143-01');
  await buyer.keyboard.press('Escape');
  await press(buyer, 'Select Location');
  await press(buyer, 'Workshop');
  await type(buyer, 'Add Challan No.', 'CH-771');
  const picker = buyer.waitForEvent('filechooser');
  await press(buyer, 'Upload challan');
  // The second touch of a double tap, while the picker opens. Then the user looks for the file.
  await buyer.dispatchEvent('body', 'pointerdown');
  await wait(2500);
  await (await picker).setFiles('backend/sample/files/Delivery challan.pdf');
  await buyer.getByRole('button', { name: 'Remove challan' }).waitFor();
  await type(buyer, 'Received Qty of Vitrified tile, 600 × 1200 mm: Floor tiling', '100');
  await press(buyer, 'Update');

  await press(buyer, 'Issue, receive or request material');
  await press(buyer, 'Material Issue');
  await press(buyer, 'Select items');
  await press(buyer, /^Vitrified tile/);
  await press(buyer, 'Next');
  await press(buyer, 'Assign To');
  await press(buyer, 'Farhan Qureshi');
  await type(buyer, 'Issued Qty of Vitrified tile, 600 × 1200 mm: Floor tiling', '40');
  await press(buyer, 'Update');
  await see(buyer, '60');
  await press(buyer, /^Vitrified tile/);
  await see(buyer, 'Farhan Qureshi');
  await see(buyer, 'CH-771');
});
