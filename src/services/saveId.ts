import { randomUUID } from 'expo-crypto';
import { useState } from 'react';

/**
 * Returns an id for a form, which the app sends with each save. If the user saves again after a lost answer, the services
 * store the form only once, as it was sent last.
 */
export const useSaveId = () => useState(randomUUID)[0];

/**
 * Returns a save id for a form that stays open, and a function that renews it. Call that after each save: under the same id,
 * the next save would replace the last one. `about` is the id of the record in the form, if it can change.
 */
export function useRenewedSaveId(about = ''): [saveId: string, renew: () => void] {
  const [saveId, setSaveId] = useState(randomUUID);
  return [`${saveId}${about}`, () => setSaveId(randomUUID())];
}

/** The most ids that a save id contains. */
const MOST = 20;

/**
 * Returns a save id for a form that has come back after a restart, or that another tab of the browser has open, too. It begins with
 * an id of its own: under `before`, the user's next record would replace the one that was sent. By the ids behind it, the services
 * recognise exactly the same record, and store it only once.
 */
export const reopened = (before: string) => [randomUUID(), ...before.split(',')].slice(0, MOST).join();

/** Returns the save id for a further request that a form sends under another `name`. */
export const furtherId = (saveId: string, name: string) =>
  saveId
    .split(',')
    .map((id) => `${id} ${name}`)
    .join();

/** What was sent last without an answer, and its save id. */
export type Sent = { written: string; saveId: string };

/**
 * Returns the save id for a text: that of the last one if the user sends the same again. Any other text needs an id of its own, or it
 * would replace that one.
 */
export const sentAs = (written: string, last?: Sent): Sent => (last?.written === written ? last : { written, saveId: randomUUID() });

export const saveHeader = (saveId: string) => ({ 'Idempotency-Key': saveId });
