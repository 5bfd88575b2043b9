import { randomUUID } from 'expo-crypto';
import { useState } from 'react';
import { createObservable } from './observable';

/** The save ids of requests that are running. What was sent under them may be stored, even if no answer comes. */
export const sendingIds = createObservable<readonly string[]>([]);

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

/** What was sent last without an answer, and its save id. */
export type Sent = { written: string; saveId: string };

/**
 * Returns the save id for a text: that of the last one if the user sends the same again. Any other text needs an id of its own, or it
 * would replace that one.
 */
export const sentAs = (written: string, last?: Sent): Sent => (last?.written === written ? last : { written, saveId: randomUUID() });

export const saveHeader = (saveId: string) => ({ 'Idempotency-Key': saveId });
